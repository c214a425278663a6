#include "engine/scene/ClassTable.h"
#include "gamescene/graph/GameSceneApp.h"

namespace Quillo::Games {

// Eggs, out of each of which comes one word.
class GsEggHatchApp : public GameSceneApp {
public:
    void OnInitialiseGame() override {
        for (const InteractionUnit& answer : state->InteractionUnits()) {
            if (answer.units.size() != 1) throw std::runtime_error("Incorrect number of units for egg hatch");
        }
        GameSceneApp::OnInitialiseGame();
    }
};

COMPONENT(GsEggHatchApp, GameSceneApp)

} // namespace Quillo::Games
