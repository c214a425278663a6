#include "animation/acting/Clips.h"
#include "engine/draw/Image.h"
#include "engine/scene/ClassTable.h"
#include "gamescene/panels/MachineActor.h"
#include "gamescene/panels/MascotPanelActor.h"

// The child gives the guardian something to wear, and he looks at himself in the mirror.
namespace Quillo::Games {

// It fits whoever it is made for.
void PutOn(SceneObject& item, const Ref<SceneObject>& place) {
    if (!place) return;
    item.transform.SetPosition(place->transform.Position());
    item.transform.SetLocalScale(place->transform.LocalScale());
}

class MirrorActor : public GameActor {
public:
    Ref<SceneObject> mirrorCanvas; // the reflection
    Ref<Engine::Animator> playing; // what the reflection does: a state for the colour of each mascot; may be left out
    Ref<Engine::Image> itemHolder; // what he wears there
    SceneObjects wornAt;           // tagged with their nouns

    void Reflect(const Engine::Image& worn, Nouns noun) {
        itemHolder->sprite = worn.sprite;
        itemHolder->colour = worn.colour;
        PutOn(*itemHolder->object, FindTagged(wornAt, &SingleNoun::noun, noun));
        Show(mirrorCanvas);
    }
    Routine Play(QuilloColors colour) { return ShowState(playing, std::string(Engine::NameOf(colour))); }
    void Close() { Hide(mirrorCanvas); }
};

// For a game about several clothes. The set clip invites the child once.
class Clothes2CheckControlPanelActor : public MascotPanelActor {
    void TidyUp() override {
        if (isFirstQuestion) StartSetClip();
    }
};

// For a game about one word. Each mascot brings another thing of this kind: the first object on it.
class DressUpControlPanelActor : public MascotPanelActor {
public:
    Routine AnimateCorrect(Interaction interaction, Unit unit) override {
        co_await ControlPanelActor::AnimateCorrect(interaction, unit);
        quilloActor->TurnOnQuilloOnly(interaction);
    }

private:
    void Deal(const Interactions& available, const Units&) override { PlaceMascots(available); }

    Routine ShowAnswer(Interaction interaction, Unit unit) override {
        co_await MascotPanelActor::ShowAnswer(interaction, unit);
        nounActor->SaveNounPackage(unit);
        nounActor->currentNoun = quilloActor->InteractionToQuillo(interaction)->Children().front();
    }
};

class MirrorMachineActor : public MachineActor {
public:
    Ref<QuilloActor> quilloActor;
    Ref<PWNounActor> nounActor;
    Ref<MirrorActor> mirrorActor;
    SceneObjects wornAt;            // on the guardian, tagged with their nouns
    Ref<Engine::Animator> guardian; // with "Cheer"; may be left out
    Recording landingClip;
    Recording yayClip;

    // He takes it off before the next question.
    Routine Reset() override {
        if (std::exchange(isDressed, false)) {
            co_await Seconds(0.5f);
            mirrorActor->Close();
            nounActor->RemoveCurrentNoun();
            quilloActor->RemoveCurrentQuilloHolder();
        }
        co_await NextFrame();
    }

    Routine AnimateCorrect(Interaction, Unit) override {
        isDressed = true;
        quilloActor->ToggleQuilloImage(false);
        co_await nounActor->PlayNounClip(true);
        const Ref<SceneObject> item = nounActor->currentNoun;
        if (!item) throw std::runtime_error("Could not find the 'current noun' game object");
        const auto image = item->Get<Engine::Image>();
        const Nouns noun = nounActor->currentNounPackage->token;
        nounActor->currentNounPackage->sticker = image->sprite; // the reward shows the chosen one
        nounActor->currentNounPackage->color = image->colour;

        const Ref<SceneObject> place = FindTagged(wornAt, &SingleNoun::noun, noun);
        co_await MoveTowards(item, place, 9);
        PutOn(*item, place);
        nounActor->nounPlayer->PlayOnTop(landingClip);
        if (guardian) co_await Cheer(item);
        mirrorActor->Reflect(*image, noun);
        co_await mirrorActor->Play(quilloActor->GetCubeColor());
    }

protected:
    std::vector<Ref<GameActor>> Actors() const override { return {quilloActor, nounActor, mirrorActor}; }

private:
    // What he wears goes up and down with him.
    Routine Cheer(Ref<SceneObject> item) {
        item->SetParent(guardian->object);
        nounActor->nounPlayer->PlayOnTop(yayClip);
        return ShowState(guardian, "Cheer");
    }

    bool isDressed = false;
};

COMPONENT(MirrorActor, GameActor, FIELDS(mirrorCanvas, playing, itemHolder, wornAt))
COMPONENT(Clothes2CheckControlPanelActor, MascotPanelActor)
COMPONENT(DressUpControlPanelActor, MascotPanelActor)
COMPONENT(MirrorMachineActor, MachineActor,
          FIELDS(quilloActor, nounActor, mirrorActor, wornAt, guardian, landingClip, yayClip))

} // namespace Quillo::Games
