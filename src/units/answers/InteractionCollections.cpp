#include "units/answers/InteractionCollections.h"

#include <algorithm>
#include <stdexcept>

#include <fmt/core.h>

#include "app/Lists.h"
#include "engine/base/Log.h"

namespace Quillo {

namespace {

bool Contains(const InteractionsPtr& list, Interaction interaction) {
    return list && std::ranges::find(*list, interaction) != list->end();
}

[[noreturn]] void ThrowUnacceptable() { throw std::invalid_argument("Interaction is not acceptable"); }

[[noreturn]] void ThrowUnacceptable(Interaction interaction) {
    throw std::invalid_argument(fmt::format("Interaction is not acceptable: {}", interaction.Text()));
}

} // namespace

bool IInteractionCollection::IsAcceptable(Interaction interaction) const {
    return Contains(AcceptableInteractions(), interaction);
}

bool IInteractionCollection::IsAvailable(Interaction interaction) const {
    return Contains(AvailableInteractions(), interaction);
}

InteractionList::InteractionList(const Interactions& interactions, bool randomize,
                                 Services::InteractionToUnitMapperService& mapper)
    : interactions(std::make_shared<Interactions>(mapper.InitialiseInteractionsList(interactions, randomize))) {}

InteractionsPtr InteractionList::AvailableInteractions() const { return IsFinished() ? nullptr : interactions; }

InteractionsPtr InteractionList::AcceptableInteractions() const {
    if (IsFinished()) return nullptr;
    return std::make_shared<Interactions>(1, (*interactions)[index]);
}

Interactions InteractionList::AcceptedInteractions() const {
    return Interactions(interactions->begin(), interactions->begin() + static_cast<std::ptrdiff_t>(index));
}

bool InteractionList::IsAvailable(Interaction interaction) const { return Contains(interactions, interaction); }

void InteractionList::Accept(Interaction interaction) {
    if (!IsAcceptable(interaction)) ThrowUnacceptable();
    ++index;
}

InteractionSet::InteractionSet(const Interactions& interactions, bool randomize,
                               Services::InteractionToUnitMapperService& mapper)
    : available(std::make_shared<Interactions>(mapper.InitialiseInteractionsList(interactions, randomize))) {}

InteractionsPtr InteractionSet::AvailableInteractions() const { return IsFinished() ? nullptr : available; }

void InteractionSet::Accept(Interaction interaction) {
    const auto found = std::ranges::find(*available, interaction);
    if (found == available->end()) ThrowUnacceptable();
    archived.push_back(*found);
    available->erase(found);
}

InteractionMultiSet::InteractionMultiSet(const std::vector<Interactions>& layers) {
    for (const Interactions& layer : layers) {
        if (!layer.empty()) this->layers.push_back(std::make_shared<Interactions>(layer));
    }
}

void InteractionMultiSet::Accept(Interaction interaction) {
    if (!IsAcceptable(interaction)) ThrowUnacceptable(interaction);
    ++layerIndex;
    acceptedInteractions.push_back(interaction);
}

namespace {

// Gives the words of all layers their order, too.
std::vector<Interactions> Arrange(std::vector<Interactions> layers, bool randomize,
                                  Services::InteractionToUnitMapperService& mapper) {
    Interactions all;
    for (Interactions& layer : layers) {
        if (randomize) Utilities::Shuffle(layer);
        all.insert(all.end(), layer.begin(), layer.end());
    }
    mapper.InitialiseInteractionsList(all, false);
    return layers;
}

} // namespace

InteractionMultiBag::InteractionMultiBag(std::vector<Interactions> layers, bool randomize,
                                         Services::InteractionToUnitMapperService& mapper)
    : InteractionMultiSet(Arrange(std::move(layers), randomize, mapper)) {}

InteractionsPtr InteractionMultiBag::AcceptableInteractions() const {
    const InteractionsPtr layer = AvailableInteractions();
    return layer ? std::make_shared<Interactions>(1, layer->front()) : nullptr;
}

void InteractionMultiBag::Accept(Interaction interaction) {
    InteractionMultiSet::Accept(interaction);
    Engine::Log::Info("LAYER INDEX: {}", AcceptedInteractions().size());
}

InteractionMultiCollection::InteractionMultiCollection(Collections collections) : collections(std::move(collections)) {
    std::erase_if(this->collections, [](const auto& collection) { return collection->RemainingCount() == 0; });
}

bool InteractionMultiCollection::IsFinished() const {
    return collectionIndex == collections.size() ||
           (collectionIndex + 1 == collections.size() && collections.back()->IsFinished());
}

int InteractionMultiCollection::RemainingCount() const {
    int count = 0;
    for (const auto& collection : collections) count += collection->RemainingCount();
    return count;
}

InteractionsPtr InteractionMultiCollection::AvailableInteractions() const {
    return IsFinished() ? nullptr : collections[collectionIndex]->AvailableInteractions();
}

InteractionsPtr InteractionMultiCollection::AcceptableInteractions() const {
    return IsFinished() ? nullptr : collections[collectionIndex]->AcceptableInteractions();
}

void InteractionMultiCollection::Accept(Interaction interaction) {
    if (!IsAcceptable(interaction)) ThrowUnacceptable(interaction);
    collections[collectionIndex]->Accept(interaction);
    if (collections[collectionIndex]->IsFinished()) ++collectionIndex;
    acceptedInteractions.push_back(interaction);
}

} // namespace Quillo
