#pragma once

#include "engine/base/Enumeration.h"

namespace Engine {

// How a movement gathers and loses speed on its way.
ENUMERATION(Ease, Linear, In, Out, InOut, Bounce)

// From the part of the time that has passed to the part of the way; both go from 0 to 1.
float Apply(Ease ease, float part);

} // namespace Engine
