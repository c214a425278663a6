#include <algorithm>

#include "animation/acting/Roles.h"
#include "animation/characters/NarratorActor.h"
#include "animation/characters/QuilloActor.h"
#include "animation/words/PWNounActor.h"
#include "app/scenes/SceneHelpers.h"
#include "engine/draw/Image.h"
#include "engine/scene/ClassTable.h"

// Somebody stands in front of a closed door, with a mascot. When the child calls it, the door opens, and the guest
// joins those who have come before.
namespace Quillo::Games {

class PeopleLabelSpotlightActor : public SpotlightRole {
public:
    Ref<QuilloActor> quilloActor;
    Ref<PWNounActor> nounActor; // the guests, each shown by a picture
    Ref<NarratorActor> narratorActor;

    void Set(const Interactions& acceptable, const Interactions& available, const Units& units) override {
        asked = acceptable.front();
        guest = WordOf(asked, available, units);
        // When answers come in layers, so do the guests.
        if (std::ranges::count(guests, guest) > 0) return;
        guests = units;
        nounActor->SetNounsToObjects(units);
    }

    Routine Highlight() override {
        co_await narratorActor->PlayOnSet(false);
        quilloActor->TurnOnQuilloOnly(asked);
        nounActor->TurnOnNounOnly(guest);
    }

    Routine ActivateInput() override {
        quilloActor->ToggleCanvasMaskFade(true);
        co_return;
    }

    Routine AnimateCorrect(Interaction, Unit) override {
        quilloActor->ToggleCanvasMaskFade(false);
        quilloActor->TurnOnAllQuillos(false);
        co_await narratorActor->PlayOnCorrect(true);
    }
    Routine AnimateIncorrect(Interaction, Unit) override { return narratorActor->PlayOnIncorrect(true); }
    Routine AnimateFinish() override { return narratorActor->PlayOnFinish(false, 2); }

protected:
    std::vector<Ref<GameActor>> Actors() const override { return {quilloActor, nounActor, narratorActor}; }

private:
    Interaction asked;
    Unit guest;
    Units guests;
};

class PeopleLabelAudienceActor : public AudienceRole {
public:
    Ref<PWNounActor> nounActor; // the same
    Ref<Engine::Animator> door; // with "Open" and "Close"
    Ref<AudioSource> doorPlayer;
    Recording doorOpeningClip;
    Recording doorClosingClip;
    std::vector<Ref<Engine::Animator>> places; // one for each guest, with "Join", the way there from the door
    Engine::OrderedMap<std::string, Engine::Asset<Engine::Sprite>> smiles; // how guests look when the door opens

    Routine Reset() override {
        if (!std::exchange(isOpen, false)) co_return;
        co_await ShowState(door, "Close");
        StartClip(*doorPlayer, doorClosingClip);
    }

    // The guest stays behind the door when that closes.
    Routine AnimateCorrect(Interaction, Unit) override {
        isOpen = true;
        StartClip(*doorPlayer, doorOpeningClip);
        co_await ShowState(door, "Open");
        const Ref<Engine::Animator> place = places.at(std::min(guests++, places.size() - 1));
        const Ref<SceneObject> guest = nounActor->currentNoun;
        Smile(guest);
        co_await nounActor->PlayNounClip(true);
        nounActor->SetNounSpriteToSticker();
        place->Show("Join", 0);
        co_await MoveTowards(guest, place->object, 5, {.exactly = true});
        nounActor->StayWith(place->object);
        Utilities::MoveToParentOrigin(*guest, place->object);
        co_await ShowState(place, "Join");
    }
    // The guest shakes his head.
    Routine AnimateIncorrect(Interaction, Unit) override {
        return ShowState(GetOn<Engine::Animator>(nounActor->currentNoun), "No");
    }
    Routine AnimateFinish() override { co_return; }

protected:
    std::vector<Ref<AudioSource>> Players() const override { return {doorPlayer}; }

private:
    void Smile(const Ref<SceneObject>& guest) const {
        const auto* const smile = smiles.Find(std::string(Engine::NameOf(nounActor->currentNounPackage->token)));
        if (const auto face = GetOn<Engine::Image>(guest); face && smile) face->sprite = *smile;
    }

    bool isOpen = false;
    std::size_t guests = 0;
};

COMPONENT(PeopleLabelSpotlightActor, SpotlightRole, FIELDS(quilloActor, nounActor, narratorActor))
COMPONENT(PeopleLabelAudienceActor, AudienceRole,
          FIELDS(nounActor, door, doorPlayer, doorOpeningClip, doorClosingClip, places, smiles))

} // namespace Quillo::Games
