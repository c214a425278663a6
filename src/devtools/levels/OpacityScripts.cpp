/*
 * Sets how far things are seen, when they start, are touched, entered or pressed. All but
 * objectOpacityN go through SetOpacity, which makes the sprite white and passes over whatever is
 * missing. The values are alpha, so 0 can't be seen and 1 is fully visible, whatever the class
 * names suggest. Scripts that call IsFirst act once for each object; the others set their value
 * again each time.
 */
#include "devtools/levels/LevelScript.h"
#include "engine/base/Log.h"
#include "engine/draw/Image.h"
#include "engine/input/HitTarget.h"

// They make things transparent, or visible again.
namespace Quillo::Levels {

class completeOpaqueness : public LevelScript {
    // It can't be seen but stays active, so searches by name still find it.
    void OnStart() override { SetOpacity(Self(), 0); }
};

class createOpaqueObject : public LevelScript {
    void OnStart() override { SetOpacity(Self(), 0.5f); }
};

class objectOpacityN : public LevelScript {
public:
    float opacityLevel = 0;

private:
    void OnStart() override {
        // SetOpacity looks only for a SpriteRenderer and would miss an Image, so the colour is set
        // here, to white as well.
        if (const auto image = object->Get<Engine::Image>()) image->colour = Engine::Colour{1, 1, 1, opacityLevel};
    }
};

class objectOpaqueness : public LevelScript {
    void Touched(Ref<SceneObject>) override {
        // Only the first touch fades it: if turnOffOpaqueness makes it visible again, later
        // touches leave it so.
        if (IsFirst()) SetOpacity(Self(), 0.5f);
    }
};

class collidedObjectOpaqueness : public LevelScript {
    // There is no IsFirst, so everything that touches this object is dimmed, one after the other.
    void Touched(Ref<SceneObject> other) override { SetOpacity(other, 0.5f); }
};

class turnOffOpaqueness : public LevelScript {
    void Touched(Ref<SceneObject>) override { SetOpacity(Self(), 1); }
};

class halfSecondCompleteOpaqueness : public LevelScript {
    void Touched(Ref<SceneObject>) override {
        // A touch during the half second, or after it, starts no second wait.
        if (IsFirst()) StartRoutine(TurnOpaque());
    }
    Routine TurnOpaque() {
        co_await Seconds(0.5f);
        SetOpacity(Self(), 0);
    }
};

// It stands out among all whose names begin with "object".
class otherObjectOpaqueness : public LevelScript {
    // The names are kept from the start, so objects that appear later won't fade; those gone by
    // then are passed over.
    void OnStart() override { objects = NamesBeginningWith(world, "object"); }
    void Touched(Ref<SceneObject>) override {
        if (!IsFirst()) return;
        SetOpacity(Self(), 1);
        for (const std::string& name : objects) {
            // Names are compared, not objects, so another with the same name as this one isn't
            // faded.
            if (name != object->name) SetOpacity(Named(name), 0.5f);
        }
    }

    Names objects;
};

// A press fades all but those with a word in their names.
class objectSpecificOtherOpaqueness : public LevelScript, public Engine::IPointerListener {
public:
    std::string subWordObject;

    void OnPointerPressed() override {
        for (const auto& sprite : world.FindAll<Engine::SpriteRenderer>()) {
            // The word may stand anywhere: "cube" spares "red_cube_2" as well as "cubey".
            const bool isMeant = sprite->object->name.find(subWordObject) != std::string::npos;
            // Inactive objects keep their colour, so they look as before when they are shown
            // later.
            if (!isMeant && sprite->object->IsActiveInScene()) SetOpacity(sprite->object, 0.2f);
        }
    }
};

class onTriggerChangeChildObjOpaqueness : public LevelScript {
public:
    float opaquenessLevel = 0;

private:
    void Entered(Ref<SceneObject> other) override {
        // Only the first child fades, not the object itself. The count is tested first, as
        // Child(0) needs a child to be there.
        if (other && other->ChildCount() > 0) SetOpacity(other->Child(0), opaquenessLevel);
    }
};

class onTriggerChangeOpaqueness : public LevelScript {
public:
    float opaqueValue = 0;
    std::string gameObjectName;

private:
    void Entered(Ref<SceneObject>) override {
        SetOpacity(Named(gameObjectName), opaqueValue);
        Engine::Log::Info("reached");
    }
};

class setObjectOpacityAndName : public LevelScript {
public:
    float opacity = 0;
    std::string objectName;
    bool found = false; // holds it back

private:
    void Entered(Ref<SceneObject>) override {
        // The first entry sets found, and later ones do nothing. A scene that sets it beforehand
        // keeps the fade from happening, and clearing it allows one more.
        if (!std::exchange(found, true)) SetOpacity(Named(objectName), opacity);
    }
};

COMPONENT(completeOpaqueness, Component)
COMPONENT(createOpaqueObject, Component)
COMPONENT(objectOpacityN, Component, FIELDS(opacityLevel))
COMPONENT(objectOpaqueness, Component)
COMPONENT(collidedObjectOpaqueness, Component)
COMPONENT(turnOffOpaqueness, Component)
COMPONENT(halfSecondCompleteOpaqueness, Component)
COMPONENT(otherObjectOpaqueness, Component)
COMPONENT(objectSpecificOtherOpaqueness, Component, FIELDS(subWordObject))
COMPONENT(onTriggerChangeChildObjOpaqueness, Component, FIELDS(opaquenessLevel))
COMPONENT(onTriggerChangeOpaqueness, Component, FIELDS(opaqueValue, gameObjectName))
COMPONENT(setObjectOpacityAndName, Component, FIELDS(opacity, objectName, found))

} // namespace Quillo::Levels
