#pragma once

#include "engine/draw/Label.h"

namespace Quillo::UI {

// What the tutor says during a game.
class TutorInGamePopupController : public Engine::Component {
public:
    Engine::Ref<Engine::Label> tutorMessage;

    void SetTutorMessage(std::string message) { tutorMessage->text = std::move(message); }
};

} // namespace Quillo::UI
