#include "animation/QuilloEventGenerator.h"

#include "animation/QuilloTappingAnimation.h"
#include "engine/scene/ClassTable.h"

namespace Quillo::Games {

COMPONENT(QuilloEventGenerator, Component, FIELDS(marker, eventType) OPERATIONS(GenerateEvent))

void QuilloEventGenerator::OnStart() {
    if (const auto bounce = object->Get<QuilloTappingAnimation>()) {
        bounce->OnQuilloTappedAnimationCompletedEventHandler.Add(this, &QuilloEventGenerator::GenerateEvent);
    }
}

void QuilloEventGenerator::OnPointerPressed() {
    if (const auto bounce = object->Get<QuilloTappingAnimation>()) {
        StartRoutine(bounce->AnimateQuillo());
    } else {
        GenerateEvent();
    }
}

} // namespace Quillo::Games
