#pragma once

#include "engine/scene/World.h"

namespace Quillo::Installers {

// What each game of the activity framework gets besides the services of the app.
void InstallFramework(Engine::World& world);

} // namespace Quillo::Installers
