#include "animation/movement/CurvyMovementController.h"
#include "animation/movement/SpineMovementController.h"
#include "framework/core/Block.h"

// Blocks that change what the next steps of an animation do. What has an operation for it, such as the skin or the
// sorting layer of a character, is told by an event.
namespace Quillo::Games {

using Zorbel::ChangeBlock;

// Gives a tween another aim, for when it is started next.
template <class Movement, class Value, Value Movement::* aim>
class SetTweenAim : public ChangeBlock {
public:
    Ref<Movement> tween;
    Value value{};

private:
    void Change() override {
        if (tween) (*tween).*aim = value;
    }
};
class SetTweenFadeToProperties : public SetTweenAim<TweenFadeTo, float, &TweenFadeTo::alpha> {};
class SetTweenRotateToProperties : public SetTweenAim<TweenRotateTo, glm::vec3, &TweenRotateTo::rotationValues> {};
class TweenChangeRotationValue : public SetTweenAim<TweenRotateTo, glm::vec3, &TweenRotateTo::rotationValues> {};
class TweenChangeScaleValue : public SetTweenAim<TweenScaleTo, glm::vec3, &TweenScaleTo::scaleValues> {};

COMPONENT(SetTweenFadeToProperties, ChangeBlock, FIELDS(tween = "tweenFadeToObject", value = "alpha"))
COMPONENT(SetTweenRotateToProperties, ChangeBlock, FIELDS(tween = "tweenRotateToObject", value = "rotationValues"))
COMPONENT(TweenChangeRotationValue, ChangeBlock, FIELDS(tween = "tweenRotateToObject", value = "rotationValue"))
COMPONENT(TweenChangeScaleValue, ChangeBlock, FIELDS(tween = "tweenScaleObject", value = "scaleValue"))

// Gives a tween another path. What is kept of the object's place is as it is now.
class SetTweenMoveToPath : public ChangeBlock {
public:
    Ref<SceneObject> tweenMoveToObject;
    std::string animationId; // of the tween; without it, the object's first one that moves it
    std::vector<glm::vec3> paths;
    bool keepXInTweenObject = false;
    bool keepYInTweenObject = false;
    bool keepZInTweenObject = false;
    bool setCurrentPositionAsFirstPosition = false; // in place of the first point

private:
    void Change() override {
        if (!tweenMoveToObject) return;
        const Ref<TweenMoveTo> tween = FindTween<TweenMoveTo>(*tweenMoveToObject, animationId);
        if (!tween) throw std::runtime_error("Animation not found on gameobject");
        const glm::vec3 place = tweenMoveToObject->transform.Position();
        std::vector<glm::vec3> points = paths;
        for (glm::vec3& point : points) {
            if (keepXInTweenObject) point.x = place.x;
            if (keepYInTweenObject) point.y = place.y;
            if (keepZInTweenObject) point.z = place.z;
        }
        if (setCurrentPositionAsFirstPosition && !points.empty()) points.front() = place;
        tween->ConfigurePaths(std::move(points));
    }
};

COMPONENT(SetTweenMoveToPath, ChangeBlock,
          FIELDS(tweenMoveToObject, animationId, paths, keepXInTweenObject, keepYInTweenObject, keepZInTweenObject,
                 setCurrentPositionAsFirstPosition))

class CurvySetSplinePath : public ChangeBlock {
public:
    Ref<CurvyMovementController> movementController;
    Ref<Engine::Spline> updatedSpline;

private:
    void Change() override { movementController->SetSpline(updatedSpline); }
};

COMPONENT(CurvySetSplinePath, ChangeBlock, FIELDS(movementController, updatedSpline))

class SetupSpineAnimations : public ChangeBlock {
public:
    Ref<SpineMovementController> movementController;
    std::vector<SpineAnimationProperties> spineAnimationProperties;

private:
    void Change() override { movementController->SetAnimations(spineAnimationProperties); }
};

COMPONENT(SetupSpineAnimations, ChangeBlock, FIELDS(movementController, spineAnimationProperties))

} // namespace Quillo::Games
