#include "units/answers/Judging.h"

namespace Quillo {

bool JudgeAnswer(Interaction answer, IInteractionCollection& collection, const Phrase& prompt,
                 Services::LessonActionsService& lessonActions) {
    const Interactions acceptable = ListOf(collection.AcceptableInteractions());
    const Interactions available = ListOf(collection.AvailableInteractions());
    const bool isRight = collection.IsAcceptable(answer);
    if (isRight) {
        lessonActions.AcceptedInteraction(answer, acceptable, available, prompt);
        collection.Accept(answer);
    } else {
        lessonActions.RejectedInteraction(answer, acceptable, available, prompt);
    }
    return isRight;
}

} // namespace Quillo
