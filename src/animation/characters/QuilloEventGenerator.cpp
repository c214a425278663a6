/*
 * Turns a tap on a mascot into its answer, at once or by way of its bounce.
 */
#include "animation/characters/QuilloEventGenerator.h"

#include "animation/characters/QuilloTappingAnimation.h"
#include "engine/scene/ClassTable.h"

namespace Quillo::Games {

COMPONENT(QuilloEventGenerator, AnswerGenerator, FIELDS(marker, eventType))

void QuilloEventGenerator::OnStart() {
    if (const auto bounce = object->Get<QuilloTappingAnimation>()) {
        bounce->OnQuilloTappedAnimationCompletedEventHandler.Add(this, &QuilloEventGenerator::GenerateEvent);
    }
}

void QuilloEventGenerator::OnPointerPressed() {
    if (const auto bounce = object->Get<QuilloTappingAnimation>()) {
        // No answer is given here: the handler added in OnStart gives it when the bounce is done,
        // and a call here would make it two.
        StartRoutine(bounce->AnimateQuillo());
    } else {
        GenerateEvent();
    }
}

} // namespace Quillo::Games
