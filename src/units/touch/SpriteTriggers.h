#pragma once

#include "engine/input/HitTarget.h"
#include "engine/scene/Component.h"
#include "engine/scene/SceneEvent.h"

namespace Quillo {

// Lets the scene react to a press on its object.
class SpriteClickTrigger : public Engine::Component, public Engine::IPointerListener {
public:
    Engine::SceneEvent<> onTrigger;

    void OnPointerPressed() override;
};

// Lets the scene react when the pointer comes over its object.
class SpriteHoverTrigger : public Engine::Component, public Engine::IPointerListener {
public:
    Engine::SceneEvent<> onHover;

    void OnPointerEntered() override;
};

} // namespace Quillo
