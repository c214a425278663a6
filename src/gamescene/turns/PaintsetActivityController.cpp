#include "engine/scene/ClassTable.h"
#include "gamescene/turns/GameStateController.h"

namespace Quillo::Games::Controllers {

// The child builds a sentence: each choice adds a word to it, and to a picture. In the end the picture acts it out.
class PaintsetActivityController : public GameStateController {
public:
    Ref<PhraseUIFHumble> uifHumble;
    Ref<AtomicUnitAssetManager> unitAssets;
    Ref<CanvasRole> canvas;
    Ref<SwatchesRole> swatches;
    Ref<AudioSource> celebration; // may be left out

protected:
    Routine OnStartState() override {
        canvas->Reset();
        co_return;
    }
    Routine OnNextInputState() override {
        if (swatches->NumberOfOptions() < std::ssize(Available())) {
            throw std::logic_error("Not enough options in the swatch to full the interactions");
        }
        const Question question = NextQuestion(uifHumble->UIF());
        swatches->UpdateOptions(question.available, question.units);
        co_return;
    }
    Routine OnAcceptedState(Interaction interaction) override {
        PhraseUIF& phrase = uifHumble->UIF();
        phrase.SetSelected(interaction);
        const Unit unit = phrase.GetUnitForInteraction(interaction);
        swatches->PickOption(interaction, unit);
        co_await Try([&] { return canvas->UpdateCanvas(interaction, unit); });
        if (const auto package = unitAssets->GetPackage(unit)) co_await audioPlayer->PlayNowAndWait(package->Clip());
        co_await Until([this] { return !paused; });
        if (sticker) co_await Try([&] { return sticker->Animate(unit, false); });
    }
    Routine OnFinishedState() override {
        const Phrase phrase = uifHumble->UIF().BuildPhrase();
        co_await Try([&] { return canvas->UpdateCanvas(phrase); });
        co_await Say(phrase);
        co_await CountStar();
        if (!celebration) co_return;
        co_await Rest(breath);
        celebration->Play();
        co_await Seconds(2);
    }
    std::vector<Ref<AudioSource>> Players() const override { return {celebration}; }
    std::vector<Ref<GameActor>> Actors() const override { return {sticker, canvas, swatches}; }
};

COMPONENT(PaintsetActivityController, GameStateController, FIELDS(uifHumble, unitAssets, canvas, swatches, celebration))

} // namespace Quillo::Games::Controllers
