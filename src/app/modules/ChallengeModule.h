#pragma once

#include "app/Directories.h"
#include "app/modules/Module.h"

namespace Quillo::Modules {

// A challenge that a teacher has set.
class ChallengeModule final : public Module {
public:
    explicit ChallengeModule(ModuleServices& services)
        : Module(Directories::ModuleSceneDirectory::ChallengeModule, Engine::ScreenOrientation::Portrait, services) {}
};

} // namespace Quillo::Modules
