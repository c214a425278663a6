#pragma once

#include "framework/resources/AnyObject.h"

namespace Quillo::Zorbel {

// Things that belong together, by keys: such as the picture, the shadow and the name of an answer. So the same key
// finds each of them in whichever group is meant.
class TransformRoot : public Engine::Component {
public:
    Engine::OrderedMap<std::string, AnyObject> map;

    // Fails when there is none.
    const Engine::Ref<Engine::Object>& Get(const std::string& key) const;
};

} // namespace Quillo::Zorbel
