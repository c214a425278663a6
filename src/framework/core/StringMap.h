#pragma once

#include <string>

#include "engine/base/OrderedMap.h"
#include "engine/scene/Object.h"

namespace Quillo::Zorbel {

// Texts by texts, to lie in the store: such as the names of variables, each with the key of what was loaded for it.
class StringMap : public Engine::Object, public Engine::OrderedMap<std::string, std::string> {};

} // namespace Quillo::Zorbel
