#include "engine/draw/Label.h"
#include "engine/scene/ClassTable.h"

namespace Quillo::UI {

// What the tutor says during a game.
class TutorInGamePopupController : public Engine::Component {
public:
    Engine::Ref<Engine::Label> tutorMessage;

    void SetTutorMessage(std::string message) { tutorMessage->text = std::move(message); }
};

COMPONENT(TutorInGamePopupController, Component, FIELDS(tutorMessage) OPERATIONS(SetTutorMessage))

} // namespace Quillo::UI
