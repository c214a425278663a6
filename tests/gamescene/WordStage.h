#pragma once

#include "framework/core/GameStore.h"
#include "gamescene/GraphStage.h"
#include "units/frames/Humbles.h"

namespace Quillo::Games {

// A running game about a dog (red) and a cat (blue), two things that can show words, and an object with a block.
class WordStage : public GraphStage {
public:
    explicit WordStage(const std::string& block) {
        world.services->Bind<Zorbel::GameStore>();
        Load(
            R"({"templates": {"word": {"name": "{noun}", "LocalisedNounPackage": {"associatedNounClip": "sounds/things/{picture}.ogg"},
                "NounPackage": {"token": "{noun}", "firstLanguage": ".", "nounImage": "pictures/words/{picture}.svg"}}},
            "objects": [
                {"name": "Game", "QuilloInteractionListHumble": {"interactions": [{"color": "Red"}, {"color": "Blue"}]},
                 "NounsListUIFHumble": {"nouns": ["Dog", "Cat"]}, "NounAssetManager": {},
                 "AtomicUnitAssetManager": {"nounAssets": "."}, "AudioSource": {}, "CuratedAudioSource": {"source": "."},
                 "children": [{"template": "word", "each": {"noun": ["Dog", "Cat"], "picture": ["dog", "cat"]}}]},
                {"name": "First", "SpriteRenderer": {}}, {"name": "Second", "SpriteRenderer": {}}, {"name": "Block", )" +
            block + "}]}");
        const auto collection = Get<InteractionCollectionHumble>().Collection();
        world.services->Get<GameState>().StartGame({.collection = collection,
                                                    .frame = GameFrame::On((*this)["Game"]),
                                                    .graph = Graphs::GameGraph("S = s  (a) Input[correct: (a)]"),
                                                    .unitAssets = &Get<AtomicUnitAssetManager>()});
        world.services->Get<GameAudioSource>().RegisterAudioSource(Get<CuratedAudioSource>());
    }
    void Accept(QuilloColors mascot) {
        auto& state = world.services->Get<GameState>();
        state.HandleInteraction(QuilloInteraction{QuilloEvents::Found, mascot});
        state.MoveOn();
    }
};

} // namespace Quillo::Games
