#pragma once

#include <string>

#include "engine/base/OrderedMap.h"
#include "engine/scene/Object.h"
#include "vocabulary/Interactions.h"

namespace Quillo::Zorbel {

// What the interactions of an activity are about, in the designer's words: mostly the keys of units. It lies in the
// store.
class TargetMap : public Engine::Object, public Engine::OrderedMap<Interaction, std::string> {};

} // namespace Quillo::Zorbel
