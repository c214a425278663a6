#include "engine/scene/ClassTable.h"
#include "gamescene/turns/GameStateController.h"

namespace Quillo::Games::Controllers {

// The child builds a sentence: a performer offers the words, and says the one that was right. In the end the canvas
// shows the whole.
class DuckHuntActivityController : public GameStateController {
public:
    Ref<PhraseUIFHumble> uifHumble;
    Ref<AtomicUnitAssetManager> unitAssets;
    Ref<SpotlightRole> spotlight;
    Ref<CanvasRole> canvas;
    Ref<AudioSource> celebration; // may be left out

protected:
    Routine OnNextInputState() override {
        const Question question = NextQuestion(uifHumble->UIF());
        spotlight->Set(question.acceptable, question.available, question.units); // without it, nothing can be answered
        co_await Try([&] { return spotlight->Highlight(); });
    }
    Routine OnAcceptedState(Interaction interaction) override {
        PhraseUIF& phrase = uifHumble->UIF();
        const Unit unit = phrase.GetUnitForInteraction(interaction);
        phrase.SetSelected(interaction);
        co_await Try([&] { return spotlight->AnimateCorrect(interaction, unit); });
        if (const auto package = unitAssets->GetPackage(unit)) co_await audioPlayer->PlayNowAndWait(package->Clip());
        co_await Reward(unit);
    }
    Routine OnRejectedState(Interaction interaction) override {
        const Unit unit = uifHumble->UIF().GetUnitForInteraction(interaction);
        co_await Try([&] { return spotlight->AnimateIncorrect(interaction, unit); });
    }
    Routine OnFinishedState() override {
        co_await Try([&] { return spotlight->AnimateFinish(); });
        const Phrase phrase = uifHumble->UIF().BuildPhrase();
        co_await Try([&] { return canvas->UpdateCanvas(phrase); });
        co_await Say(phrase);
        if (!celebration) co_return;
        co_await Rest(breath);
        celebration->Play();
        co_await Seconds(1.5);
    }
    std::vector<Ref<GameActor>> Actors() const override { return {sticker, canvas, spotlight}; }
};

// The same, where the performer offers only what is right.
class BasketballActivityController : public DuckHuntActivityController {
protected:
    Interactions Offered() const override { return Acceptable(); }
};

COMPONENT(DuckHuntActivityController, GameStateController,
          FIELDS(uifHumble, unitAssets, spotlight, canvas, celebration))
COMPONENT(BasketballActivityController, DuckHuntActivityController)

} // namespace Quillo::Games::Controllers
