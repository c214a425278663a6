/*
 * Passes a press on to the mascots below `holder`, beside a bounce of its own that it doesn't wait
 * for.
 */
#include "animation/characters/MascotButton.h"

#include "animation/characters/QuilloEventGenerator.h"
#include "animation/characters/QuilloTappingAnimation.h"
#include "engine/scene/ClassTable.h"

namespace Quillo::Games {

COMPONENT(MascotButton, Component, FIELDS(holder))

void MascotButton::OnPointerPressed() {
    if (const auto bounce = object->Get<QuilloTappingAnimation>()) StartRoutine(bounce->AnimateQuillo());
    if (!holder) return;
    for (const auto& mascot : holder->GetBelow<QuilloEventGenerator>()) {
        // The mascot's OnStart ties its answer to the end of its bounce; without it, it would
        // bounce and not answer.
        mascot->object->EnsureStarted(); // it may have appeared just now
        mascot->OnPointerPressed();
    }
}

} // namespace Quillo::Games
