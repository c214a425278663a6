#pragma once

#include "app/scenes/MainCameraService.h"
#include "gamescene/graph/GameState.h"

namespace Quillo::Games {

// Stands on a root object of each game scene, and plays there what happens in the game.
//
// Whatever child of it has an event's name, such as "Correct", holds the blocks for that event; gates may stand before
// them (`GameGates.cpp`). What the child has touched can have an `Animator` with states "Correct" and "Incorrect",
// which then show what came of it. A scene that needs more derives a class from this one and plays some of the events
// itself:
//
//     Routine Play(GameEvents event) override {
//         return event == GameEvents::Correct ? Hatch() : GameSceneApp::Play(event);
//     }
class GameSceneApp : public GameActor {
public:
    using GameEvents = Graphs::GameEvents;

    // Show the words of the answers. Each belongs to the answer that a touch on it or on what it lies in gives, or else
    // to the one at its place in the list.
    std::vector<Ref<SceneObject>> unitHolders;
    // Take the colour that the word of their answer names, and the picture of such a word isn't shown.
    std::vector<Ref<Engine::Visual>> painted;
    Ref<Engine::Camera> uiCamera; // the main camera while the scene is shown

    void Construct(GameState& gameState, Services::MainCameraService& mainCameraService);

    // Once the scenes are open and the words are known.
    virtual void OnInitialiseGame();
    virtual Routine Play(GameEvents event);

protected:
    void OnEnabled() override { mainCamera->SetAsMainCamera(uiCamera); }
    void OnDisabled() override { mainCamera->Remove(uiCamera); }

    // That of the answer's first word, or none.
    Ref<AtomicUnitPackage> PackageOf(const Interaction& answer) const;
    SceneObjects HoldersOf(const Interaction& answer) const;
    Ref<SceneObject> HolderOf(const Interaction& answer) const; // the first one

    Ref<GameState> state;

private:
    void HideWhatIsAnswered();
    void ShowAnswer(GameEvents event);
    void Paint(Engine::Visual& thing);

    SceneObjects hidden; // as long as nobody can answer with it
    Ref<Services::MainCameraService> mainCamera;
};

} // namespace Quillo::Games
