#include "framework/interactions/LayeredInteractionCollection.h"

#include <algorithm>
#include <stdexcept>

#include <fmt/core.h>

#include "engine/scene/ClassTable.h"

namespace Quillo::Zorbel {

COMPONENT(LayeredInteractionCollectionHumble, Component)

bool LayeredInteractionCollection::IsAvailable(const Interaction& interaction) const {
    return std::ranges::count(AvailableInteractions(), interaction) > 0;
}

bool LayeredInteractionCollection::IsAcceptable(const Interaction& interaction) const {
    return std::ranges::count(AcceptableInteractions(), interaction) > 0;
}

void LayeredInteractionCollection::Accept(const Interaction& interaction) {
    if (!IsAcceptable(interaction)) {
        throw std::invalid_argument(fmt::format("Interaction is not acceptable: {}", interaction.Text()));
    }
    OnAccepted(interaction);
}

void LayeredInteractionCollection::Reject(const Interaction& interaction) {
    if (IsAcceptable(interaction)) throw std::invalid_argument("Interaction is acceptable");
    if (!IsFinished()) OnRejected(interaction);
}

} // namespace Quillo::Zorbel
