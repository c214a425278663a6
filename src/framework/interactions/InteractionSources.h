#pragma once

#include "framework/interactions/InteractionCollectionController.h"

namespace Quillo::Zorbel {

// Where a controller has interactions. Before an answer is judged, what would have been right is kept as "previous".
ENUMERATION(InteractionSources, LastInteraction, Acceptable, Available, Accepted, PreviousAcceptable)

Interactions InteractionsOf(const InteractionCollectionController& controller, InteractionSources source);

// One of them; -1 is the last. Fails when there is none.
Interaction InteractionOf(const InteractionCollectionController& controller, InteractionSources source, int index);

} // namespace Quillo::Zorbel
