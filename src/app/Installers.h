#pragma once

#include "engine/scene/World.h"

namespace Quillo::Installers {

// The services of the app: those that live for the whole run, and those that each game gets anew.
void InstallApp(Engine::World& world);

} // namespace Quillo::Installers
