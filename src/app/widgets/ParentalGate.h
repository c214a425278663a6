#pragma once

#include <functional>

#include "app/UiAudioPlayerHandler.h"
#include "engine/draw/Label.h"
#include "engine/scene/SceneEvent.h"
#include "engine/scene/SceneObject.h"

namespace Quillo::Handlers {

// Keeps children from what is meant for their parents: whoever wants to go on must multiply. Each time it is shown it
// asks something else.
class ParentalGate : public Engine::Component {
public:
    using Callback = std::function<void()>;

    Engine::Ref<Engine::Label> btnFirstChoice;
    Engine::Ref<Engine::Label> btnSecondChoice;
    Engine::Ref<Engine::Label> btnThirdChoice;
    Engine::Ref<Engine::Label> btnFourthChoice;
    Engine::Ref<Engine::Label> btnFifthChoice;
    Engine::Ref<Engine::Label> equationFirstNumber;
    Engine::Ref<Engine::Label> equationSecondNumber;
    Engine::Ref<Engine::Label> equationAnswer;
    Engine::SceneEvent<> succeeded;
    Engine::SceneEvent<> failed;

    // Called after these events.
    Callback OnSuccess;
    Callback OnFailure;
    bool StayOnExit = false; // after an answer

    void Construct(UiAudioPlayerHandler& uiPlayer) { player = &uiPlayer; }

    void Activate();
    void Activate(Callback onSuccess, Callback onFailure);
    void OnClickCloseCanvas() { object->SetActive(false); }

    void ButtonOneClick() { Select(*btnFirstChoice); }
    void ButtonTwoClick() { Select(*btnSecondChoice); }
    void ButtonThreeClick() { Select(*btnThirdChoice); }
    void ButtonFourClick() { Select(*btnFourthChoice); }
    void ButtonFiveClick() { Select(*btnFifthChoice); }
    void Submit();

protected:
    void OnEnabled() override { Ask(); }

private:
    void Ask();
    void Select(const Engine::Label& choice);

    Engine::Ref<UiAudioPlayerHandler> player;
    std::string correctAnswer;
    std::string selectedAnswer;
};

} // namespace Quillo::Handlers
