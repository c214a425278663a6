#pragma once

#include <string>

#include "engine/base/OrderedMap.h"
#include "engine/scene/Object.h"

namespace Engine {

class World;

// Small settings by name, kept on the device from run to run.
class Preferences : public Object {
public:
    explicit Preferences(World& world);

    // Nothing when it was never set.
    const std::string* Find(const std::string& name) const { return values.Find(name); }
    void Set(const std::string& name, std::string value);
    void DeleteAll();

private:
    void Save() const;

    OrderedMap<std::string, std::string> values;
};

} // namespace Engine
