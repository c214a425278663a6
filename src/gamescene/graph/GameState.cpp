#include "gamescene/graph/GameState.h"

#include <algorithm>

#include "units/answers/Judging.h"

namespace Quillo::Games {

namespace {

template <class List, class Item>
bool Contains(const List& list, const Item& item) {
    return std::ranges::find(list, item) != list.end();
}

// Its answers change with each one accepted.
bool HasLayers(const IInteractionCollection& collection) {
    return dynamic_cast<const InteractionMultiSet*>(&collection) != nullptr;
}

// In an activity, or before the game begins.
class NoFrame : public GameFrame {
    [[noreturn]] static void Fail() {
        throw std::logic_error(
            "Must have either Units Uif or Phrase Uif defined: no graph game with words has started");
    }

    std::vector<Units> BuildMap(const Interactions&, std::size_t) override { Fail(); }
    Units UnitsOf(Interaction, std::size_t) override { Fail(); }
    Phrase Correct(Interaction) override { Fail(); }
    Phrase Incorrect(Interaction, const Interactions&) override { Fail(); }
};

} // namespace

GameState::GameState(Services::LessonActionsService& lessonActions, Services::InteractionToUnitMapperService& mapper)
    : lessonActions(lessonActions), mapper(mapper) {
    game.collection = std::make_shared<InteractionMultiSet>(std::vector<Interactions>());
    game.frame = std::make_shared<NoFrame>();
}

void GameState::StartGame(Setting setting) {
    game = std::move(setting);
    verdict = Verdict::None;
    isExited = false;
    lastInteraction = {};
    lastUnits.clear();
    selectedUnits.clear();
    currentPrompt = {};
    InitialiseMap();
}

void GameState::InitialiseMap() {
    const Interactions available = Available();
    const std::vector<Units> units = game.frame->BuildMap(available, CountAccepted());
    if (units.size() != available.size()) {
        throw std::logic_error("Mismatch: should have equal number of interactions and units");
    }
    lessonActions.MappedUnits(units, available);
    interactionUnits.clear();
    for (std::size_t i = 0; i < units.size(); ++i) {
        if (std::ranges::count(available, available[i]) > 1) {
            throw std::invalid_argument("An answer is listed twice: " + available[i].Text());
        }
        interactionUnits.push_back({available[i], units[i]});
    }
}

void GameState::HandleInteraction(Interaction interaction) {
    if (isPaused || !IsWaitingForInput() || !game.collection->IsAvailable(interaction)) return;
    lastInteraction = interaction;
    lastUnits = GetUnitsForInteraction(interaction);
    const bool isCorrect = JudgeAnswer(interaction, *game.collection, currentPrompt, lessonActions);
    verdict = isCorrect ? Verdict::Correct : Verdict::Incorrect;
    if (!isCorrect) return;
    selectedUnits.push_back(lastUnits);
    if (HasLayers(*game.collection)) game.frame->SetSelected(interaction);
}

void GameState::MoveOn() {
    const bool isCorrect = verdict == Verdict::Correct;
    if (isCorrect && HasLayers(*game.collection) && !IsAllAnswered()) InitialiseMap();
    verdict = Verdict::None;
    isCorrect ? game.graph.MoveNextCorrect(lastUnits) : game.graph.MoveNextIncorrect(lastUnits);
}

Interactions GameState::Available() const { return ListOf(game.collection->AvailableInteractions()); }

Interactions GameState::Acceptable() const { return ListOf(game.collection->AcceptableInteractions()); }

Interactions GameState::Remaining() const {
    Interactions remaining = Available();
    const Interactions accepted = game.collection->AcceptedInteractions();
    std::erase_if(remaining, [&](const Interaction& interaction) { return Contains(accepted, interaction); });
    return remaining;
}

Units GameState::GetUnitsForInteraction(Interaction interaction) const {
    return game.frame->UnitsOf(interaction, CountAccepted());
}

const InteractionUnit* GameState::GetInteractionUnitByUnitId(int unitId) const {
    if (unitId < 0 || unitId >= std::ssize(interactionUnits)) return nullptr;
    return &interactionUnits.at(static_cast<std::size_t>(mapper.GetUnitID(unitId)));
}

bool GameState::WasUnitLastInteraction(const Unit& unit) const { return Contains(lastUnits, unit); }

bool GameState::IsUnitOf(const Interactions& interactions, const Unit& unit) const {
    return std::ranges::any_of(interactions, [&](const Interaction& interaction) {
        return Contains(GetUnitsForInteraction(interaction), unit);
    });
}

bool GameState::IsUnitRemaining(const Unit& unit) const { return IsUnitOf(Remaining(), unit); }

bool GameState::IsCorrectUnit(const Unit& unit) const { return IsUnitOf(Acceptable(), unit); }

bool GameState::IsCorrectUnit(const Unit& unit, int interactionNumber) const {
    const Interactions available = Available();
    return interactionNumber >= 0 && interactionNumber < std::ssize(available) &&
           Contains(GetUnitsForInteraction(available[static_cast<std::size_t>(interactionNumber)]), unit);
}

bool GameState::WasUnitCorrectInteraction(const Unit& unit, int interactionNumber) const {
    return interactionNumber >= 0 && interactionNumber < std::ssize(selectedUnits) &&
           Contains(selectedUnits[static_cast<std::size_t>(interactionNumber)], unit);
}

Phrase GameState::GeneratePromptPhrase() { return currentPrompt = game.frame->Prompt(Acceptable()); }

PackagedClipPtr GameState::GetClip(const Phrase& phrase) const {
    if (!phrase) return nullptr;
    for (const auto& assets : game.phraseAssets) {
        if (!assets) continue;
        if (PackagedClipPtr clip = assets->GetClip(phrase)) return clip;
    }
    return nullptr;
}

Ref<AtomicUnitPackage> GameState::GetPackage(const Unit& unit) const { return game.unitAssets->GetPackage(unit); }

} // namespace Quillo::Games
