/*
 * Opens the challenge scene in portrait and leads back out of it. A button calls the controller,
 * the controller passes the call to the module, and the module asks the router to exit. Whichever
 * exit is taken, the host is told that the module was completed.
 */
#pragma once

#include "app/Directories.h"
#include "app/modules/ModuleRouter.h"

namespace Quillo::Modules {

// A challenge that a teacher has set.
class ChallengeModule final : public Module {
public:
    explicit ChallengeModule(ModuleServices& services)
        : Module(Directories::ModuleSceneDirectory::ChallengeModule, Engine::ScreenOrientation::Portrait, services) {}

    void ExitToParentSection() { services.router.Exit(true); }
    void ExitToChallengeFeedback() { services.router.Exit(true); }
    void ExitToRecordVideo() { services.router.Exit(true); }
};

// Stands in the module's scene, for its buttons.
class ChallengeModuleController final : public Engine::Component {
public:
    // Has to come before any button is pressed, as the exits use the module without a check.
    void Construct(ChallengeModule& challenge) { module = &challenge; }

    void ExitToParentSection() { module->ExitToParentSection(); }
    void ExitToChallengeFeedback() { module->ExitToChallengeFeedback(); }
    void ExitToRecordVideo() { module->ExitToRecordVideo(); }

private:
    Engine::Ref<ChallengeModule> module;
};

} // namespace Quillo::Modules
