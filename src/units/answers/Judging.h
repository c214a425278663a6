#pragma once

#include "app/log/LessonActionsService.h"
#include "units/answers/InteractionCollections.h"

namespace Quillo {

// Judges an answer that is on offer: accepts it when it is right, and tells the lesson either way.
bool JudgeAnswer(Interaction answer, IInteractionCollection& collection, const Phrase& prompt,
                 Services::LessonActionsService& lessonActions);

// Empty where there is no list.
inline Interactions ListOf(const InteractionsPtr& list) { return list ? *list : Interactions(); }

} // namespace Quillo
