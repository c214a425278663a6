#pragma once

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
    Routine OnStartState() override;
    Routine OnNextInputState() override;
    Routine OnAcceptedState(Interaction interaction) override;
    Routine OnFinishedState() override;
    std::vector<Ref<AudioSource>> Players() const override { return {celebration}; }
    std::vector<Ref<GameActor>> Actors() const override { return {sticker, canvas, swatches}; }
};

} // namespace Quillo::Games::Controllers
