#pragma once

#include "engine/draw/Image.h"
#include "engine/scene/SceneObject.h"

namespace Quillo::Speech {

// Shows the child when to listen, when to speak, and for how long. Parts that a scene lacks are passed over.
class SpeechPrompterUI final : public Engine::Component {
public:
    using Part = Engine::Ref<Engine::SceneObject>;

    Engine::Ref<Engine::Image> speakNowBarFill; // empties while the child speaks
    Part speakNowImage;
    Part speakNowDisabledImage; // in its place when nothing is recorded
    Part listenNowImage;
    Part processingImage;
    Part micDisabledTextBox;
    Part recordIcon;

    void ResetUI();
    void SetupUI(bool recordAudio);
    Engine::Routine Animate(float seconds);
    void ShowProcessing();
    void CloseUI();

private:
    Part speakImageToUse;
};

} // namespace Quillo::Speech
