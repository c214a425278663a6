// Precompiled for all folders above the engine: nearly every source there describes what stands in a scene.
#pragma once

#include "common.h"
#include "engine/scene/ClassTable.h"
#include "engine/scene/SceneObject.h"
