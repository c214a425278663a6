#pragma once

#include "engine/scene/ClassTable.h"

namespace Quillo::Zorbel {

// Objects that belong together, by keys: such as the picture, the shadow and the label of an answer. So the same key
// finds each of them in whichever group is meant.
class TransformRoot : public Engine::Component {
public:
    Engine::OrderedMap<std::string, Engine::Ref<Engine::Object>> map;

    // Fails when there is none.
    const Engine::Ref<Engine::Object>& Get(const std::string& key) const;
};

} // namespace Quillo::Zorbel
