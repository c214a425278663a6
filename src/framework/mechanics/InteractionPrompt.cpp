#include "app/lesson/PauseService.h"
#include "engine/scene/World.h"
#include "framework/core/Block.h"

// The hand that shows the child what to do.
namespace Quillo::Zorbel {

// It presses, moves to something to press it, or drags it somewhere. Then it is hidden again, where it was.
class InteractionPromptController : public Component {
public:
    Ref<SceneObject> prompt;         // hidden until it shows something
    Ref<SceneObject> spriteToShrink; // what is squashed when it presses
    Ref<SceneObject> dragIndicator;  // shown while it drags; may be left out
    Ref<SceneObject> target;
    Ref<SceneObject> dropTarget;
    float moveSpeed = 4; // units a second
    float dragSpeed = 4;
    float pressSeconds = 0.3f;
    float restSeconds = 1; // after it has let go
    float shrinkFactor = 0.9f;

    void Construct(PauseService& pause) { isPaused.Follow(pause); }

    void Press() { Begin(Act(nullptr, nullptr)); }
    void MoveToTarget() { Begin(Act(Given(target, "target"), nullptr)); }
    void Drag() { Begin(Act(Given(target, "target"), Given(dropTarget, "dropTarget"))); }
    void Cancel() {
        StopAllRoutines();
        if (isShowing) Reset();
    }

    void SetTarget(Ref<Engine::Object> place) { target = Place(place); } // also at the end of a chain
    void SetDropTarget(Ref<Engine::Object> place) { dropTarget = Place(place); }

private:
    Ref<SceneObject> Given(const Ref<SceneObject>& place, const char* field) const {
        if (place) return place;
        Fail("{} has no {}", Describe(), field);
    }
    static Ref<SceneObject> Place(const Ref<Engine::Object>& object) {
        if (auto* place = dynamic_cast<SceneObject*>(object.Get())) return place;
        throw std::runtime_error("Cannot set Move Target to null transform, only to an object of the scene");
    }

    void Begin(Routine routine) {
        Cancel();
        restingPlace = prompt->transform.Position();
        restingScale = spriteToShrink->transform.LocalScale();
        isShowing = true;
        prompt->SetActive(true);
        StartRoutine(std::move(routine));
    }
    void Reset() {
        spriteToShrink->transform.SetLocalScale(restingScale);
        prompt->transform.SetPosition(restingPlace);
        if (dragIndicator) dragIndicator->SetActive(false);
        prompt->SetActive(false);
        isShowing = false;
    }

    Routine Act(Ref<SceneObject> pressed, Ref<SceneObject> drop) {
        if (pressed) co_await Travel(pressed, moveSpeed);
        spriteToShrink->transform.SetLocalScale(restingScale * glm::vec3(1, shrinkFactor, 1));
        co_await Wait(pressSeconds);
        if (drop) {
            if (dragIndicator) dragIndicator->SetActive(true);
            co_await Travel(drop, dragSpeed);
        }
        spriteToShrink->transform.SetLocalScale(restingScale);
        co_await Wait(restSeconds);
        Reset();
    }

    // Lands also on a place that moves, in the time that the way takes at the start.
    Routine Travel(Ref<SceneObject> to, float speed) {
        const auto distance = [&] { return glm::distance(prompt->transform.Position(), to->transform.Position()); };
        const glm::vec3 start = prompt->transform.Position();
        const float way = distance();
        for (float covered = 0; to && distance() >= 0.05f;) {
            co_await Engine::NextFrame();
            if (isPaused || !to) continue;
            covered += speed * world.clock.FrameSeconds();
            prompt->transform.SetPosition(Engine::Blend(start, to->transform.Position(), covered / way));
        }
        if (to) prompt->transform.SetPosition(to->transform.Position());
    }
    Routine Wait(float seconds) {
        for (float waited = 0; waited < seconds;) {
            co_await Engine::NextFrame();
            if (!isPaused) waited += world.clock.FrameSeconds();
        }
    }

    bool isShowing = false;
    glm::vec3 restingPlace{0}; // these two while it is showing something
    glm::vec3 restingScale{1};
    PauseFlag isPaused;
};

COMPONENT(InteractionPromptController, Component,
          FIELDS(prompt, spriteToShrink, dragIndicator, target, dropTarget, moveSpeed, dragSpeed, pressSeconds,
                 restSeconds, shrinkFactor) OPERATIONS(Press, MoveToTarget, Drag, Cancel, SetTarget, SetDropTarget))

} // namespace Quillo::Zorbel
