#include "gamescene/graph/GameSceneApp.h"

#include "app/Colors.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/motion/Animator.h"
#include "engine/scene/ClassTable.h"
#include "framework/core/Block.h"
#include "framework/core/BlockProcessing.h"
#include "units/touch/AnswerGenerator.h"

namespace Quillo::Games {

using namespace Engine;

COMPONENT(GameSceneApp, GameActor, FIELDS(unitHolders, painted, uiCamera))

void GameSceneApp::Construct(GameState& gameState, Services::MainCameraService& mainCameraService) {
    state = &gameState;
    mainCamera = &mainCameraService;
}

void GameSceneApp::OnInitialiseGame() {
    for (const InteractionUnit& answer : state->InteractionUnits()) {
        const Ref<AtomicUnitPackage> package = PackageOf(answer.interaction);
        if (!package) continue;
        const SceneObjects holders = HoldersOf(answer.interaction);
        for (SceneObject& holder : Present(holders)) {
            if (const auto image = holder.Get<Image>()) image->sprite = package->sticker;
            if (const auto sprite = holder.Get<SpriteRenderer>()) sprite->sprite = package->sticker;
        }
    }
    for (const auto& thing : painted) {
        if (thing) Paint(*thing);
    }
    for (const Ref<SceneObject>& child : object->Children()) {
        if (child && child->Get<Zorbel::Block>() && !Parse<GameEvents>(child->name)) {
            Log::Warning("{} never plays the blocks of \"{}\": there is no such event", Describe(), child->name);
        }
    }
}

void GameSceneApp::Paint(Visual& thing) {
    const Ref<AnswerGenerator> generator = thing.object->GetAbove<AnswerGenerator>();
    const Units units = generator ? state->GetUnitsForInteraction(generator->Answer()) : Units();
    const auto* adjective = units.empty() ? nullptr : units.front().As<Adjective>();
    const auto colour = adjective ? Colors::GetColor(adjective->token) : std::nullopt;
    if (!colour) return;
    thing.colour = colour->WithAlpha(thing.colour.alpha);
    Hide(HolderOf(generator->Answer()));
}

Routine GameSceneApp::Play(GameEvents event) {
    // Also after the last answer: what has gone to another scene isn't there again when the game comes back.
    if (event == GameEvents::OnNext || event == GameEvents::Reset) HideWhatIsAnswered();
    ShowAnswer(event);
    for (const Ref<SceneObject>& child : object->Children()) {
        if (child && child->name == NameOf(event)) co_await Zorbel::BlockProcessing::Process(child);
    }
}

// What a later layer of answers needs comes back with that.
void GameSceneApp::HideWhatIsAnswered() {
    const Interactions available = state->Available();
    for (SceneObject& holder : Present(unitHolders)) {
        const Ref<AnswerGenerator> generator = holder.GetAbove<AnswerGenerator>();
        if (!generator) continue;
        const Ref<SceneObject>& thing = generator->object;
        if (std::ranges::count(available, generator->Answer()) > 0) {
            if (std::erase(hidden, thing) > 0) Show(thing);
        } else if (thing->IsActive()) {
            Hide(thing);
            hidden.push_back(thing);
        }
    }
}

void GameSceneApp::ShowAnswer(GameEvents event) {
    if (event != GameEvents::Correct && event != GameEvents::Incorrect) return;
    const Ref<SceneObject> holder = HolderOf(state->LastInteraction());
    const Ref<Animator> animator = holder ? holder->GetAbove<Animator>() : nullptr;
    const std::string name(NameOf(event));
    if (animator && animator->Has(name)) animator->Play(name);
}

Ref<AtomicUnitPackage> GameSceneApp::PackageOf(const Interaction& answer) const {
    const Units units = state->GetUnitsForInteraction(answer);
    return units.empty() ? nullptr : state->GetPackage(units.front());
}

SceneObjects GameSceneApp::HoldersOf(const Interaction& answer) const {
    SceneObjects holders;
    for (SceneObject& holder : Present(unitHolders)) {
        const Ref<AnswerGenerator> generator = holder.GetAbove<AnswerGenerator>();
        if (generator && generator->Answer() == answer) holders.push_back(&holder);
    }
    if (!holders.empty()) return holders;
    const auto& answers = state->InteractionUnits();
    for (std::size_t place = 0; place < std::min(answers.size(), unitHolders.size()); ++place) {
        const bool isForAnother = unitHolders[place] && unitHolders[place]->GetAbove<AnswerGenerator>();
        if (answers[place].interaction == answer && !isForAnother) return {unitHolders[place]};
    }
    return {};
}

Ref<SceneObject> GameSceneApp::HolderOf(const Interaction& answer) const {
    const SceneObjects holders = HoldersOf(answer);
    return holders.empty() ? nullptr : holders.front();
}

} // namespace Quillo::Games
