#include "animation/words/VerbActor.h"
#include "app/Colors.h"
#include "engine/scene/ClassTable.h"
#include "framework/core/Block.h"
#include "gamescene/graph/GameScenes.h"

namespace Quillo::Games {

using Zorbel::VisualController;

// Changes to the first scene of the game that has a picture of the verb in the child's phrase, and lets Bob act it out
// there: with the noun, as the adjective tells.
class ShowDynamicScene : public VisualController {
public:
    void Construct(const GameState& gameState, GameScenes& gameScenes) {
        state = &gameState;
        scenes = &gameScenes;
    }

    Routine Activate() override {
        Units words;
        for (const Units& answer : state->SelectedUnits()) words.insert(words.end(), answer.begin(), answer.end());
        if (words.size() > 3) throw std::runtime_error("Too many units for dynamic scene");
        const Noun* noun = First<Noun>(words);
        const Adjective* adjective = First<Adjective>(words);
        const Verb* verb = First<Verb>(words);
        if (!noun || !adjective || !verb) throw std::runtime_error("Missing a unit for dynamic scene");

        if (!NounActor::CanBe(*adjective)) throw std::runtime_error("Other adjectives not supported yet");

        const Ref<VerbActor> actor = PictureOf(*verb);
        const auto package = state->GetPackage(*noun);
        const auto* thing = dynamic_cast<const NounPackage*>(package.Get());
        if (!thing) throw std::runtime_error("Missing unit package for noun");
        const auto nounActors = actor->object->InScene().GetBelow<NounActor>(SceneObject::Which::All);
        if (nounActors.empty()) throw std::runtime_error(fmt::format("{} has no noun to act with", actor->Describe()));
        Ref<NounActor> nounActor = nounActors.front();
        if (Colors::GetColor(adjective->token)) {
            nounActor = ActorOf(*thing, nounActor);
        } else {
            nounActor->LookLike(*thing);
        }
        actor->AcceptObject(nounActor);
        nounActor->AdjustForAdjective(*adjective);
        Show(actor->object);

        scenes->Show(actor->object->InScene().name); // which ends this, where it stands in a scene that is hidden now
        co_return;
    }

private:
    template <class Word>
    static const Word* First(const Units& words) {
        for (const Unit& word : words) {
            if (const Word* found = word.As<Word>()) return found;
        }
        return nullptr;
    }

    Ref<VerbActor> PictureOf(const Verb& verb) const {
        for (const auto& scene : scenes->All()) {
            for (const auto& package : scene->object->InScene().GetBelow<VerbPackage>(SceneObject::Which::All)) {
                const auto actor = package->token == verb.token ? GetOn<VerbActor>(package->actor) : nullptr;
                if (actor) return actor;
            }
        }
        throw std::runtime_error(fmt::format("Dynamic scenes do not support: {}", Engine::NameOf(verb.token)));
    }

    Ref<const GameState> state;
    Ref<GameScenes> scenes;
};

COMPONENT(ShowDynamicScene, VisualController)

// The words of the answers, when they have changed with the last one.
class ShowWords : public VisualController {
public:
    Routine Activate() override {
        object->GetAbove<GameSceneApp>()->OnInitialiseGame();
        co_return;
    }
};

COMPONENT(ShowWords, VisualController)

} // namespace Quillo::Games
