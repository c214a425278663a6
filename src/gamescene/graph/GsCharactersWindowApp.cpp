#include "app/Lists.h"
#include "engine/scene/ClassTable.h"
#include "gamescene/graph/GameSceneApp.h"
#include "units/touch/TapInteractionGenerator.h"

namespace Quillo::Games {

// A house in which everybody does the same in each game, since each has a room that shows it.
class GsCharactersWindowApp : public GameSceneApp {
public:
    std::vector<Verbs> verbs; // what is done behind each of the `unitHolders`

    void OnInitialiseGame() override {
        for (std::size_t window = 0; window < verbs.size(); ++window) {
            const Ref<SceneObject> holder = Utilities::ItemAt(unitHolders, window);
            const auto generator = holder ? holder->GetAbove<TapInteractionGenerator>() : nullptr;
            if (!generator)
                throw std::runtime_error(fmt::format("Can not find window for {}", Engine::NameOf(verbs[window])));
            generator->tapInteraction = AnswerFor(verbs[window]);
        }
        for (const auto& [interaction, units] : state->InteractionUnits()) {
            if (!HoldersOf(interaction).empty()) continue;
            throw std::runtime_error(fmt::format("Unexpected unit: {} has nothing that shows \"{}\"", Describe(),
                                                 units.front().UnitValue()));
        }
        GameSceneApp::OnInitialiseGame();
    }

private:
    TapInteraction AnswerFor(Verbs verb) const {
        for (const auto& [interaction, units] : state->InteractionUnits()) {
            const auto* answer = interaction.As<TapInteraction>();
            if (answer && std::ranges::find(units, Unit(Verb{verb})) != units.end()) return *answer;
        }
        return {.tapId = -1}; // nobody is asked for it
    }
};

COMPONENT(GsCharactersWindowApp, GameSceneApp, FIELDS(verbs))

} // namespace Quillo::Games
