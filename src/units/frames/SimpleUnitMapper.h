#pragma once

#include <cstddef>
#include <string>
#include <vector>

#include "app/lesson/GameLoading.h"
#include "engine/scene/Component.h"
#include "units/words/UnitMappingShim.h"
#include "vocabulary/Interactions.h"

namespace Quillo {

ENUMERATION(WrapperModes, Tap, Cube, Drop)

// An interaction of any kind, as a scene can set it.
struct InteractionWrapper {
    WrapperModes interactionMode = WrapperModes::Tap;
    QuilloInteraction cube;
    TapInteraction tap;
    DropInteraction drop;

    Interaction Chosen() const;
};

// The interaction stands for the unit at this place of the game's configuration.
struct VariableInteractionPair {
    int variable = 0;
    InteractionWrapper interaction;
};

// Says for each step of a game which units of its configuration the interactions stand for.
class SimpleUnitMapper : public Engine::Component {
public:
    struct Layer {
        std::vector<VariableInteractionPair> mapping;
    };

    std::vector<Layer> layers;

    void Construct(GameLoading::GameLoadingConfigurationService& configurationService);

    // The unit's key.
    std::string GetMappingForInteraction(Interaction interaction, std::size_t layer);

private:
    const Curriculum::UnitKeys& UnitSet();

    Engine::Ref<GameLoading::GameLoadingConfigurationService> config;
    std::shared_ptr<const Curriculum::SimpleGameConfiguration> metadata;
};

// Gives the units themselves. The layer is the number of answers accepted so far.
class SimpleUnitMapperShim : public Engine::Component {
public:
    Engine::Ref<SimpleUnitMapper> mapper;

    void Construct(UnitMappingShim& mappingShim);

    Unit GetUnitForInteraction(Interaction interaction, std::size_t layer);
    Units BuildMap(const Interactions& availableInteractions, std::size_t layer);

    // These fail for phonics.
    static Phrase GetUnitsPhrase(Unit unit);
    static Phrase GetEmptyPhrase(Unit unit);

private:
    Engine::Ref<UnitMappingShim> mapping;
};

} // namespace Quillo
