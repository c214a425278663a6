#pragma once

#include "app/modules/ModuleRouter.h"

namespace Quillo::Modules {

// A challenge that a teacher has set.
class ChallengeModule final : public Module {
public:
    enum Exits { ParentSectionExit, ChallengeFeedbackExit, RecordVideoExit };

    explicit ChallengeModule(ModuleServices& services)
        : Module("module_challenge", Engine::ScreenOrientation::Portrait, services) {}

    void ExitToParentSection() { services.router.Exit(true); }
    void ExitToChallengeFeedback() { services.router.Exit(true); }
    void ExitToRecordVideo() { services.router.Exit(true); }
};

} // namespace Quillo::Modules
