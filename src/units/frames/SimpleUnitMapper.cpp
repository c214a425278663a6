/*
 * Finds the unit that an interaction stands for at a given step of the game. SimpleUnitMapper
 * searches the layer's pairs for the interaction and uses the pair's variable as an index into the
 * units of the current simple configuration, which gives a key. SimpleUnitMapperShim passes that
 * key to the UnitMappingShim to get the unit itself. Both need Construct to have run, since the
 * lookups go through the services stored there.
 */
#include "units/frames/SimpleUnitMapper.h"

#include <algorithm>
#include <stdexcept>

#include "engine/base/Log.h"
#include "engine/scene/ClassTable.h"

namespace Quillo {

using namespace Engine;

RECORD(InteractionWrapper, FIELDS(interactionMode, cube, tap, drop))
RECORD(VariableInteractionPair, FIELDS(variable, interaction))
RECORD(SimpleUnitMapper::Layer, FIELDS(mapping))

COMPONENT(SimpleUnitMapper, Component, FIELDS(layers))
COMPONENT(SimpleUnitMapperShim, Component, FIELDS(mapper))

Interaction InteractionWrapper::Chosen() const {
    switch (interactionMode) {
    case WrapperModes::Tap: return tap;
    case WrapperModes::Cube: return cube;
    case WrapperModes::Drop: return drop;
    }
    // The switch has no default, so this is reached only when the mode holds a value outside the
    // enumeration.
    throw std::logic_error("Interaction mode not supported");
}

void SimpleUnitMapper::Construct(GameLoading::GameLoadingConfigurationService& configurationService) {
    config = &configurationService;
}

std::string SimpleUnitMapper::GetMappingForInteraction(Interaction interaction, std::size_t layer) {
    if (layer >= layers.size()) {
        throw std::out_of_range(
            fmt::format("Tried to access layer {} but map only has {} layers", layer, layers.size()));
    }
    if (!interaction) throw std::invalid_argument("Interaction cannot be null");

    // The first matching pair wins. If layer 1 pairs variable 2 with the given tap, the result is
    // the third unit key of the configuration.
    for (const VariableInteractionPair& pair : layers[layer].mapping) {
        // A negative variable turns into a huge index here, so at() throws for it just as it does
        // for one past the end.
        if (pair.interaction.Chosen() == interaction) return UnitSet().at(static_cast<std::size_t>(pair.variable));
    }
    throw std::out_of_range("Could not find match for interaction in mappping. Interaction: \n" + interaction.Text());
}

// Asks the service until a simple configuration is found, then keeps it. The shared pointer keeps
// the returned reference valid.
const Curriculum::UnitKeys& SimpleUnitMapper::UnitSet() {
    if (!metadata) {
        if (const auto current = config->Current()) {
            metadata = std::dynamic_pointer_cast<const Curriculum::SimpleGameConfiguration>(current->metadata);
        }
        if (!metadata) throw std::logic_error("Non-simple game configuration not supported");
    }
    return metadata->units;
}

void SimpleUnitMapperShim::Construct(UnitMappingShim& mappingShim) { mapping = &mappingShim; }

Unit SimpleUnitMapperShim::GetUnitForInteraction(Interaction interaction, std::size_t layer) {
    const std::string key = mapper->GetMappingForInteraction(interaction, layer);
    Log::Info("{}", key);
    return mapping->MapUnit(key);
}

Units SimpleUnitMapperShim::BuildMap(const Interactions& availableInteractions, std::size_t layer) {
    Units units;
    // The units keep the order of the interactions, and one interaction without a match makes the
    // whole call throw.
    for (Interaction interaction : availableInteractions) {
        units.push_back(mapping->MapUnit(mapper->GetMappingForInteraction(interaction, layer)));
    }
    return units;
}

Phrase SimpleUnitMapperShim::GetUnitsPhrase(Unit unit) {
    if (const Noun* noun = unit.As<Noun>()) return NounPhrase{NounPhrases::Noun, *noun};
    if (const Verb* verb = unit.As<Verb>()) return VerbPhrase{VerbPhrases::Verb, *verb};
    if (const Adjective* word = unit.As<Adjective>()) return AdjectivePhrase{AdjectivePhrases::Adjective, *word};
    throw std::invalid_argument("Unit type not supported");
}

Phrase SimpleUnitMapperShim::GetEmptyPhrase(Unit unit) {
    // The word is dropped but its kind still decides which type of phrase comes back.
    if (unit.As<Noun>()) return NounPhrase{NounPhrases::Empty};
    if (unit.As<Verb>()) return VerbPhrase{VerbPhrases::Empty};
    if (unit.As<Adjective>()) return AdjectivePhrase{AdjectivePhrases::Empty};
    throw std::invalid_argument("Unit type not supported");
}

} // namespace Quillo
