#pragma once

#include "animation/acting/Clips.h"
#include "animation/acting/GameActor.h"

namespace Quillo::Games {

// The voice of a scene: it tells what the turn is about, praises, comforts and says goodbye.
class NarratorActor : public GameActor {
public:
    Ref<AudioSource> narratorPlayer;
    Recording setAction;
    Recording correctAction;
    Recording incorrectAction;
    Recording finishedAction;

    Routine PlayOnSet(bool toWait) { return AttachClipAndPlay(setAction, toWait); }
    Routine PlayOnCorrect(bool toWait) { return AttachClipAndPlay(correctAction, toWait); }
    Routine PlayOnIncorrect(bool toWait) { return AttachClipAndPlay(incorrectAction, toWait); }
    Routine PlayOnFinish(bool toWait, float secondsToWait); // on top of the clip
    float FinishedClipTime() const { return LengthOf(finishedAction); }

protected:
    std::vector<Ref<AudioSource>> Players() const override { return {narratorPlayer}; }

private:
    Routine AttachClipAndPlay(Recording clip, bool toWait);
};

} // namespace Quillo::Games
