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
    Ref<Engine::Image> itemHolder; // what he wears there
    SceneObjects wornAt;           // tagged with their nouns

    void Reflect(const Engine::Image& worn, Nouns noun) {
        itemHolder->sprite = worn.sprite;
        itemHolder->colour = worn.colour;
        PutOn(*itemHolder->object, FindTagged(wornAt, &SingleNoun::noun, noun));
        Show(mirrorCanvas);
    }
    void Close() { Hide(mirrorCanvas); }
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
    SceneObjects wornAt; // on the guardian, tagged with their nouns
    Recording landingClip;

    // He takes it off before the next question.
    Routine Reset() override {
        if (std::exchange(isDressed, false)) {
            co_await Seconds(0.5f);
            mirrorActor->Close();
            quilloActor->RemoveCurrentQuilloHolder();
        }
        co_await NextFrame();
    }

    Routine AnimateCorrect(Interaction, Unit) override {
        isDressed = true;
        quilloActor->ToggleQuilloImage(false);
        co_await nounActor->PlayNounClip(true);
        const Ref<SceneObject> item = nounActor->currentNoun;
        const Nouns noun = nounActor->currentNounPackage->token;
        const Ref<SceneObject> place = FindTagged(wornAt, &SingleNoun::noun, noun);
        co_await MoveTowards(item, place, 9);
        PutOn(*item, place);
        co_await nounActor->PlayClip(landingClip, false);
        mirrorActor->Reflect(*item->Get<Engine::Image>(), noun);
        co_await Seconds(1.5f);
    }

protected:
    std::vector<Ref<GameActor>> Actors() const override { return {quilloActor, nounActor, mirrorActor}; }

private:
    bool isDressed = false;
};

COMPONENT(MirrorActor, GameActor, FIELDS(mirrorCanvas, itemHolder, wornAt))
COMPONENT(DressUpControlPanelActor, MascotPanelActor)
COMPONENT(MirrorMachineActor, MachineActor, FIELDS(quilloActor, nounActor, mirrorActor, wornAt, landingClip))

} // namespace Quillo::Games
