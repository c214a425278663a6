#pragma once

#include "engine/scene/World.h"

namespace Quillo::Installers {

// The services that find units, pair them with interactions and say them. The app must be installed before.
void InstallUnits(Engine::World& world);

} // namespace Quillo::Installers
