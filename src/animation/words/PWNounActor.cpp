/*
 * Assigns nouns to a set of picture objects, then shows, moves, scales and voices one of them.
 * SetNounsToObjects or SetNounPackageNounsToObjects tags the pictures with their nouns; SaveNoun
 * then finds the tagged picture and keeps it as currentNoun, with currentNounPackage beside it.
 * Later calls work on these two: StayWith and ScaleNoun do nothing without the picture,
 * PlayNounClip nothing without the package. The animating flag links MoveNounToPosition to those
 * who wait in NounIsAnimating.
 */
#include "animation/words/PWNounActor.h"

#include <algorithm>

#include "animation/acting/Clips.h"
#include "app/Colors.h"
#include "engine/base/FlagGuard.h"
#include "engine/draw/Image.h"
#include "engine/scene/ClassTable.h"

namespace Quillo::Games {

using namespace Engine;

COMPONENT(PWNounActor, GameActor,
          FIELDS(nounAssetManager, nouns, nounPlayer, nounCanvas, movementSpeed, toExactPosition))

Ref<NounPackage> PWNounActor::GetPackage(const Unit& unit) const {
    const Ref<NounPackage> package = nounAssetManager->GetPackage(unit);
    if (!package) TellOnce(fmt::format("no package for the noun \"{}\"", unit.UnitValue()));
    return package;
}

// A noun is known without its package, too.
Nouns PWNounActor::GetNounFromUnit(const Unit& unit) const {
    if (const auto* noun = unit.As<Noun>()) return noun->token;
    TellOnce(fmt::format("\"{}\" is no noun", unit.UnitValue()));
    // The value zero, which a caller cannot tell from a noun that has this value.
    return {};
}

Ref<SceneObject> PWNounActor::FindPicture(const Ref<NounPackage>& package) const {
    return package ? FindTagged(nouns, &SingleNoun::noun, package->token) : nullptr;
}

Ref<NounPackage> PWNounActor::TagPicture(std::size_t place, const Unit& unit) {
    const Ref<NounPackage> package = GetPackage(unit);
    const auto tag = GetOn<SingleNoun>(nouns[place]);
    // Without a package the picture keeps its former tag.
    if (package && tag) tag->noun = package->token;
    return package;
}

void PWNounActor::SetNounsToObjects(const Units& units) {
    // Four pictures and three units fill the first three; the fourth stays as it was.
    for (std::size_t i = 0; i < std::min(nouns.size(), units.size()); ++i) {
        if (!units[i]) continue;
        const Ref<NounPackage> package = TagPicture(i, units[i]);
        const auto image = GetOn<Image>(nouns[i]);
        if (!package || !image) continue;
        image->sprite = package->sticker;
        image->SetEnabled(true);
    }
}

void PWNounActor::SetNounPackageNounsToObjects(const Units& units) {
    currentNounPackages.clear();
    for (std::size_t i = 0; i < std::min(nouns.size(), units.size()); ++i) {
        // A missing package goes in as null, so that index i still means picture i.
        currentNounPackages.push_back(TagPicture(i, units[i]));
    }
}

void PWNounActor::SaveNoun(const Unit& unit) {
    SaveNounPackage(unit);
    if (!currentNounPackage) return;
    for (SceneObject& picture : Present(nouns)) {
        const auto tag = picture.Get<SingleNoun>();
        // The search goes on after a match, so among pictures with the same noun the last one
        // wins. Without a match currentNoun is left as it was.
        if (tag && tag->noun == currentNounPackage->token) currentNoun = &picture;
    }
}

void PWNounActor::TurnOnNounOnly(const Unit& unit) {
    SaveNoun(unit);
    // All off first, since the other order would hide the chosen one again.
    TurnOnAllNouns(false);
    TurnOnNoun(true);
}

void PWNounActor::ActivateNoun(const Unit& unit) {
    SaveNoun(unit);
    TurnOnNoun(true);
}

void PWNounActor::TurnOnNounImage(bool turnOn) {
    if (const auto image = GetOn<Image>(currentNoun)) image->SetEnabled(turnOn);
}

void PWNounActor::StayWith(const Ref<SceneObject>& owner) {
    if (!currentNoun || !owner) return;
    currentNoun->SetParent(owner);
    // Must come while currentNoun still points to the picture. From then on FindPicture and
    // SaveNoun pass it over.
    std::erase(nouns, currentNoun);
    currentNoun = nullptr;
}

void PWNounActor::SetNounSpriteToSticker() {
    const auto image = GetOn<Image>(currentNoun);
    if (image && currentNounPackage) image->sprite = currentNounPackage->sticker;
}

void PWNounActor::ShowStickerOn(const Ref<SceneObject>& picture) {
    currentNoun = picture;
    SetNounSpriteToSticker();
    TurnOnNoun(true);
}

void PWNounActor::SetNounToColor(const Ref<SceneObject>& picture, QuilloColors cubeColor) {
    if (const auto image = GetOn<Image>(picture)) image->colour = Colors::GetColor(cubeColor);
}

void PWNounActor::SaveNounPosition() {
    if (const auto positions = GetOn<NounPositions>(currentNoun))
        positions->SetInitialPosition(currentNoun->transform.LocalPosition());
}

void PWNounActor::ResetNounPosition() {
    if (const auto positions = GetOn<NounPositions>(currentNoun))
        currentNoun->transform.SetLocalPosition(positions->initialPosition);
}

Routine PWNounActor::MoveNounToPosition(Ref<SceneObject> nounHolder) {
    const FlagGuard moving(animating);
    // The holder moves, but the goal is read from currentNoun, which has to be saved first.
    co_await MoveTowards(nounHolder, EndPositionOf(currentNoun), SpeedOrUsual(movementSpeed),
                         {.exactly = toExactPosition});
}

Routine PWNounActor::NounIsAnimating() {
    co_await Until([this] { return !animating; });
}

Routine PWNounActor::ScaleNoun(bool /*scaleUp*/, float scalingFactor, float finalScaleValue) {
    // A copy, since currentNoun may change during the frames this takes.
    const Ref<SceneObject> picture = currentNoun;
    if (!picture) co_return;
    // From 1 to 1.5 by 0.2 it sets 1, 1.2 and 1.4, and ends at 1.6 without setting it. During a
    // pause, continue still waits a frame. scalingFactor must be above 0, or a loop once begun
    // does not reach its end.
    for (float scale = picture->transform.LocalScale().x; picture && scale < finalScaleValue; co_await NextFrame()) {
        if (paused) continue;
        picture->transform.SetLocalScale(glm::vec3(scale));
        scale += scalingFactor;
    }
}

Routine PWNounActor::PlayNounClip(bool toWait) {
    if (currentNounPackage) co_await PlayClip(currentNounPackage->AudioClip(), toWait);
}

Routine PWNounActor::PlayNounAssociatedClip(bool toWait) {
    if (!currentNounPackage || !currentNounPackage->AssociatedNounClip()) co_return; // few things have a sound
    co_await PlayClip(currentNounPackage->AssociatedNounClip(), toWait);
}

Routine PWNounActor::PlayClip(Recording clip, bool toWait) {
    co_await PlayForItsLength(*nounPlayer, clip, toWait);
    // Comes even when toWait is false, so a caller goes on a frame later at the earliest.
    co_await NextFrame();
}

} // namespace Quillo::Games
