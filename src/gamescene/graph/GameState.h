#pragma once

#include <memory>
#include <vector>

#include "animation/rewards/StickerActor.h"
#include "gamescene/graph/GameFrame.h"
#include "gamescene/graph/GameGraph.h"
#include "units/answers/InteractionCollections.h"
#include "units/words/PhraseAssetManagers.h"

namespace Quillo::Games {

// An answer that the child can give now, and its words.
struct InteractionUnit {
    Interaction interaction;
    Units units;
};

// All that is known of a running graph game. Its controller leads it and judges the answers here; gates, blocks and
// scenes ask, and take it as `const GameState&`. Games without a graph have a GameStateController instead.
class GameState : public Engine::Object {
public:
    // Until a game starts, nothing can be answered, and whoever asks for the words of an answer fails.
    GameState(Services::LessonActionsService& lessonActions, Services::InteractionToUnitMapperService& mapper);

    // What the game is played with.
    struct Setting {
        std::shared_ptr<IInteractionCollection> collection;
        std::shared_ptr<GameFrame> frame;
        Graphs::GameGraph graph;
        Ref<IUnitPackageController> unitAssets;
        std::vector<Ref<PhraseAssetManager>> phraseAssets;
        Ref<StickerActor> sticker; // may be absent
    };
    void StartGame(Setting setting);

    Graphs::GameGraph& Graph() { return game.graph; }
    // Judges an answer and tells the lesson. What can't be answered now does not count.
    void HandleInteraction(Interaction interaction);
    bool IsAnswered() const { return verdict != Verdict::None; }
    // The answer was wrong, and the graph says nothing about that.
    bool IsAskedAgain() const { return verdict == Verdict::Incorrect && !game.graph.HasWayAfterWrong(lastUnits); }
    // Goes on in the graph as the answer was judged. Fails when the game has no words for what comes next.
    void MoveOn();
    void ExitGame() { isExited = true; }
    void SetPaused(bool value) { isPaused = value; }

    bool IsPaused() const { return isPaused; }
    bool IsWaitingForInput() const { return game.graph.IsWaitingForInput() && !IsAnswered() && !IsAllAnswered(); }
    bool IsAllAnswered() const { return game.collection->IsFinished(); }
    bool IsFinished() const { return isExited && IsAllAnswered(); } // and the game has been left

    // What the child can answer, what of it is right, and what was not accepted yet. Nothing when all is answered.
    Interactions Available() const;
    Interactions Acceptable() const;
    Interactions Remaining() const;
    std::size_t CountAccepted() const { return game.collection->AcceptedInteractions().size(); }

    // The last answer, right or wrong, and its words when it was given.
    Interaction LastInteraction() const { return lastInteraction; }
    const Units& LastUnits() const { return lastUnits; }
    // The words of each accepted answer.
    const std::vector<Units>& SelectedUnits() const { return selectedUnits; }

    Units GetUnitsForInteraction(Interaction interaction) const;
    // In the order of the available answers.
    const std::vector<InteractionUnit>& InteractionUnits() const { return interactionUnits; }
    // Nothing when there is none.
    const InteractionUnit* GetInteractionUnitByUnitId(int unitId) const;

    bool WasUnitLastInteraction(const Unit& unit) const;
    bool IsUnitRemaining(const Unit& unit) const;
    bool IsCorrectUnit(const Unit& unit) const;
    // Whether it belongs to the available answer at this place.
    bool IsCorrectUnit(const Unit& unit, int interactionNumber) const;
    bool WasUnitCorrectInteraction(const Unit& unit, int interactionNumber) const;

    // None when there is nothing to say. The lesson is told.
    Phrase GeneratePromptPhrase();
    Phrase GenerateCorrectPhrase() const { return game.frame->Correct(lastInteraction); }
    Phrase GenerateIncorrectPhrase() const { return game.frame->Incorrect(lastInteraction, Acceptable()); }
    const Phrase& CurrentPrompt() const { return currentPrompt; }

    // What the game has of a phrase or a word.
    PackagedClipPtr GetClip(const Phrase& phrase) const;
    Ref<AtomicUnitPackage> GetPackage(const Unit& unit) const;
    const Ref<StickerActor>& Sticker() const { return game.sticker; }

private:
    void InitialiseMap();
    bool IsUnitOf(const Interactions& interactions, const Unit& unit) const;

    Services::LessonActionsService& lessonActions;
    Services::InteractionToUnitMapperService& mapper;
    Setting game;
    bool isPaused = false;
    bool isExited = false;
    enum class Verdict { None, Correct, Incorrect } verdict = Verdict::None; // on the answer to the present question
    std::vector<InteractionUnit> interactionUnits;
    Interaction lastInteraction;
    Units lastUnits;
    std::vector<Units> selectedUnits;
    Phrase currentPrompt;
};

} // namespace Quillo::Games
