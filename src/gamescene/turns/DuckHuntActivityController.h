#pragma once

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
    Routine OnNextInputState() override;
    Routine OnAcceptedState(Interaction interaction) override;
    Routine OnRejectedState(Interaction interaction) override;
    Routine OnFinishedState() override;
    std::vector<Ref<GameActor>> Actors() const override { return {sticker, canvas, spotlight}; }
};

// The same, where the performer offers only what is right.
class BasketballActivityController : public DuckHuntActivityController {
protected:
    Interactions Offered() const override { return Acceptable(); }
};

} // namespace Quillo::Games::Controllers
