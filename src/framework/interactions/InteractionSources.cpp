#include "framework/interactions/InteractionSources.h"

#include <stdexcept>

#include <fmt/core.h>

namespace Quillo::Zorbel {

Interactions InteractionsOf(const InteractionCollectionController& controller, InteractionSources source) {
    switch (source) {
    case InteractionSources::LastInteraction:
        return controller.LastInteraction() ? Interactions{controller.LastInteraction()} : Interactions();
    case InteractionSources::Acceptable: return controller.Collection().AcceptableInteractions();
    case InteractionSources::Available: return controller.Collection().AvailableInteractions();
    case InteractionSources::Accepted: return controller.Collection().AcceptedInteractions();
    case InteractionSources::PreviousAcceptable: return controller.PreviousAcceptableInteractions();
    }
    return {};
}

Interaction InteractionOf(const InteractionCollectionController& controller, InteractionSources source, int index) {
    const Interactions all = InteractionsOf(controller, source);
    const int place = index < 0 ? index + static_cast<int>(all.size()) : index;
    if (place >= 0 && std::cmp_less(place, all.size())) return all[static_cast<std::size_t>(place)];
    throw std::out_of_range(fmt::format(
        "Fetching interaction threw exception [{} has {}, and no number {}]. Interaction for Option: {} is null. Scene "
        "{}",
        controller.Describe(), all.size(), index, Engine::NameOf(source), controller.object->InScene().name));
}

} // namespace Quillo::Zorbel
