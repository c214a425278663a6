#pragma once

#include <gtest/gtest.h>

#include <sstream>
#include <string>

#include "animation/characters/NarratorActor.h"
#include "engine/scene/SceneFile.h"
#include "gamescene/GameStage.h"
#include "gamescene/turns/GameStateController.h"
#include "support/Sounds.h"
#include "units/words/UnitPackages.h"

namespace Quillo::Games {

// A game whose scene stands in this folder. All that it says are tones: a second for each clip of the narrator, half a
// second for a word.
class PanelGame : public GameStage {
public:
    // `names` are those of the objects that the test looks at.
    PanelGame(const std::string& scene, std::string names) : names(std::move(names)) {
        world.scenes.Define(scene, Engine::ReadSceneFile("tests/games/" + scene + ".json"));
        Load(scene);
        auto& narrator = Get<NarratorActor>();
        narrator.setAction = ToneClip(1, "set");
        narrator.correctAction = ToneClip(1, "correct");
        narrator.incorrectAction = ToneClip(1, "incorrect");
        narrator.finishedAction = ToneClip(1, "finished");
        for (const auto& word : world.FindAll<LocalisedNounPackage>()) word->wordClip = ToneClip(0.5, word->word);
    }

    // Which of the objects can be seen.
    std::string Shown() const {
        std::istringstream all(names);
        std::string shown, name;
        while (all >> name) {
            if (world.FindObject(name)) shown += (shown.empty() ? "" : " ") + name;
        }
        return shown;
    }

    void PlayUntilInput() {
        PlayUntil([this] { return Get<Controllers::GameStateController>().IsWaitingForInput(); });
    }
    void PlayUntilHeard(const std::string& clip) {
        PlayUntil([&] { return std::ranges::count(Playing(), clip) > 0; });
    }
    void PlayUntilExit() {
        PlayUntil([this] { return Get<Controllers::GameStateController>().IsFinished(); });
    }

private:
    const std::string names;
};

} // namespace Quillo::Games
