#include "games/letters/LetterActor.h"

#include "animation/acting/Clips.h"
#include "animation/acting/Roles.h"
#include "app/Lists.h"
#include "engine/physics/Collider.h"
#include "engine/scene/ClassTable.h"
#include "units/touch/TapInteractionGenerator.h"

namespace Quillo::Games {

COMPONENT(LetterActor, GameActor, FIELDS(phonicAssetManager, letters, letterPlayer, movementSpeed))

void LetterActor::MovePhonicsToHolder(const Units& units, const Interactions& available) {
    // By chance, or the order of the questions could be read off the tiles.
    const Interactions dealt = Utilities::Randomise(available);
    if (dealt.size() > letters.size()) {
        TellOnce(fmt::format("{} letters can't be dealt to {} places", dealt.size(), letters.size()));
    }
    for (std::size_t i = 0; i < letters.size(); ++i) {
        const auto tile = letters[i]->object->GetAbove<TapInteractionGenerator>();
        Show(tile->object, i < dealt.size());
        if (i >= dealt.size()) continue;
        tiles.push_back(tile->object);
        if (const auto* tap = dealt[i].As<TapInteraction>()) tile->tapInteraction = *tap;
        ShowOn(letters[i], WordOf(dealt[i], available, units));
    }
}

Ref<SceneObject> LetterActor::TileOf(const Interaction& interaction) const {
    for (SceneObject& tile : Present(tiles)) {
        if (tile.Get<AnswerGenerator>()->Answer() == interaction) return &tile;
    }
    return nullptr;
}

Ref<PhonicPackage> LetterActor::UnitToPhonicPackage(const Unit& unit) const {
    const Ref<PhonicPackage> package = phonicAssetManager->GetPackage(unit);
    if (!package) TellOnce(fmt::format("no package for the letter \"{}\"", unit.UnitValue()));
    return package;
}

void LetterActor::ShowOn(const Ref<Engine::Image>& image, const Unit& unit) const {
    if (const auto package = UnitToPhonicPackage(unit)) image->sprite = package->sticker;
}

void LetterActor::ShowOnly(const Interaction& wanted) {
    for (SceneObject& tile : Present(tiles)) {
        tile.SetActive(!wanted || tile.Get<AnswerGenerator>()->Answer() == wanted);
    }
}

void LetterActor::React(const Interaction& interaction, bool isCorrect) {
    const Ref<SceneObject> tile = TileOf(interaction);
    if (!tile) return;
    for (const auto& look : tile->GetBelow<Engine::Animator>()) {
        StartRoutine(ShowState(look, isCorrect ? "Correct" : "Incorrect"));
    }
}

void LetterActor::Retire(const Interaction& interaction) {
    if (const auto collider = GetOn<Engine::Collider>(TileOf(interaction))) collider->SetEnabled(false);
}

Routine LetterActor::PlayCurrentLetter(Unit unit, bool toWait) {
    if (const auto package = UnitToPhonicPackage(unit)) co_await PlayOn(*letterPlayer, package->AudioClip(), toWait);
}

} // namespace Quillo::Games
