/*
 * Switches the parts of the prompt between listening, speaking and processing. ResetUI must run
 * before SetupUI, as it hides the speaking image chosen last time, which SetupUI then replaces.
 */
#include "speech/SpeechPrompterUI.h"

#include <cmath>

#include "animation/acting/SceneObjects.h"
#include "engine/scene/ClassTable.h"
#include "engine/scene/World.h"

namespace Quillo::Speech {

using namespace Engine;
using Games::Hide;
using Games::Show;

// A second. Each costs a whole picture.
constexpr float barSteps = 10;

COMPONENT(SpeechPrompterUI, Component,
          FIELDS(speakNowBarFill, speakNowImage, speakNowDisabledImage, listenNowImage, processingImage,
                 micDisabledTextBox, recordIcon) OPERATIONS(CloseUI))

void SpeechPrompterUI::ResetUI() {
    Hide(speakImageToUse);
    Hide(processingImage);
    Show(listenNowImage);
    speakNowBarFill->fill = 1;
}

void SpeechPrompterUI::SetupUI(bool recordAudio) {
    speakImageToUse = recordAudio ? speakNowImage : speakNowDisabledImage;
    Show(micDisabledTextBox, !recordAudio);
    Show(recordIcon, recordAudio);
    Show(object);
}

Routine SpeechPrompterUI::Animate(float seconds) {
    Hide(listenNowImage);
    Show(speakImageToUse);
    for (float elapsed = 0; elapsed < seconds; elapsed += world.clock.FrameSeconds()) {
        // Moves in tenths of a second, so that the fill changes at most ten times a second. With 5
        // seconds in all and 1.26 gone, 12.6 rounds to 13, and the fill is 1 - 1.3 / 5 = 0.74.
        speakNowBarFill->fill = 1 - std::round(elapsed * barSteps) / barSteps / seconds;
        co_await NextFrame();
    }
}

void SpeechPrompterUI::ShowProcessing() {
    Hide(listenNowImage);
    Hide(speakImageToUse);
    Show(processingImage);
}

void SpeechPrompterUI::CloseUI() { Hide(object); }

} // namespace Quillo::Speech
