#include "units/touch/SpriteTriggers.h"

#include "engine/scene/ClassTable.h"

namespace Quillo {

using Engine::Component;

COMPONENT(SpriteClickTrigger, Component, FIELDS(onTrigger))
COMPONENT(SpriteHoverTrigger, Component, FIELDS(onHover))

void SpriteClickTrigger::OnPointerPressed() {
    Engine::Log::Info("On Mouse Down");
    onTrigger.Raise();
}

void SpriteHoverTrigger::OnPointerEntered() {
    Engine::Log::Info("On Enter");
    onHover.Raise();
}

} // namespace Quillo
