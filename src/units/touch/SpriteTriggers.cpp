#include "engine/input/HitTarget.h"
#include "engine/scene/ClassTable.h"

namespace Quillo {

// Lets the scene react to a press on its object.
class SpriteClickTrigger : public Engine::Component, public Engine::IPointerListener {
public:
    Engine::SceneEvent<> onTrigger;

    void OnPointerPressed() override {
        Engine::Log::Info("On Mouse Down");
        onTrigger.Raise();
    }
};

// Lets the scene react when the pointer comes over its object.
class SpriteHoverTrigger : public Engine::Component, public Engine::IPointerListener {
public:
    Engine::SceneEvent<> onHover;

    void OnPointerEntered() override {
        Engine::Log::Info("On Enter");
        onHover.Raise();
    }
};

COMPONENT(SpriteClickTrigger, Component, FIELDS(onTrigger))
COMPONENT(SpriteHoverTrigger, Component, FIELDS(onHover))

} // namespace Quillo
