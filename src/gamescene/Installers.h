#pragma once

#include "engine/scene/World.h"

namespace Quillo::Installers {

// What the scenes of a graph game share. The app must be installed before.
void InstallGameScenes(Engine::World& world);

} // namespace Quillo::Installers
