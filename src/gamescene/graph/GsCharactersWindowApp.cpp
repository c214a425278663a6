#include "engine/scene/ClassTable.h"
#include "gamescene/graph/GameSceneApp.h"
#include "units/touch/TapInteractionGenerator.h"

namespace Quillo::Games {

// A house in which everybody does the same in each game: whoever sleeps is always found at the same window.
class GsCharactersWindowApp : public GameSceneApp {
public:
    std::vector<Verbs> verbs; // what is done behind each of the `unitHolders`

    void OnInitialiseGame() override {
        verbs.resize(std::min(verbs.size(), unitHolders.size()));
        for (std::size_t window = 0; window < verbs.size(); ++window) {
            const auto generator = unitHolders[window]->GetAbove<TapInteractionGenerator>();
            if (generator) generator->tapInteraction = AnswerFor(verbs[window]);
        }
        for (const InteractionUnit& answer : state->InteractionUnits()) {
            if (std::ranges::none_of(verbs, [&](Verbs verb) { return IsFor(verb, answer); })) {
                throw std::runtime_error(fmt::format("No window is for \"{}\"", answer.units.at(0).UnitValue()));
            }
        }
        GameSceneApp::OnInitialiseGame();
    }

private:
    static bool IsFor(Verbs verb, const InteractionUnit& answer) {
        return std::ranges::find(answer.units, Unit(Verb{verb})) != answer.units.end();
    }

    TapInteraction AnswerFor(Verbs verb) const {
        for (const InteractionUnit& answer : state->InteractionUnits()) {
            const auto* touch = answer.interaction.As<TapInteraction>();
            if (touch && IsFor(verb, answer)) return *touch;
        }
        return {.tapId = -1}; // nobody is asked for it
    }
};

COMPONENT(GsCharactersWindowApp, GameSceneApp, FIELDS(verbs))

} // namespace Quillo::Games
