/*
 * Enters the controller in the class table, with the three exits that its scene's buttons can
 * call.
 */
#include "app/modules/ChallengeModule.h"

#include "engine/scene/ClassTable.h"

namespace Quillo::Modules {

COMPONENT(ChallengeModuleController, Component,
          OPERATIONS(ExitToParentSection, ExitToChallengeFeedback, ExitToRecordVideo))

} // namespace Quillo::Modules
