#include "app/widgets/TutorInGamePopupController.h"

#include "engine/scene/ClassTable.h"

namespace Quillo::UI {

COMPONENT(TutorInGamePopupController, Component, FIELDS(tutorMessage) OPERATIONS(SetTutorMessage))

} // namespace Quillo::UI
