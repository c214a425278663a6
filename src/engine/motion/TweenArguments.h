#pragma once

#include <stdexcept>
#include <string>
#include <variant>
#include <vector>

#include <fmt/core.h>
#include <glm/vec3.hpp>

#include "engine/base/Colour.h"
#include "engine/base/OrderedMap.h"
#include "engine/motion/Ease.h"
#include "engine/scene/Ref.h"

namespace Engine {

class SceneObject;

ENUMERATION(LoopKind, None, Loop, PingPong)

// What a tween is to do:
//
// | Key                       | Value                                                            |
// |---------------------------|------------------------------------------------------------------|
// | "name"                    | text by which it can be stopped                                  |
// | "time" or "speed"         | float: seconds for each pass, or units a second                  |
// | "delay"                   | float: seconds before the first pass                             |
// | "islocal"                 | bool: path and rotation are relative to the parent               |
// | "easetype", "looptype"    | Ease, LoopKind                                                   |
// | "oncomplete"              | text: the movement's operation that is called after each pass    |
// | "path"                    | points, or objects at whose places they lie                      |
// | "rotation", "scale"       | vectors                                                          |
// | "alpha", "color"          | float, Colour                                                    |
class TweenArguments {
public:
    using Points = std::vector<glm::vec3>;
    using Objects = std::vector<Ref<SceneObject>>;
    using Value = std::variant<float, bool, std::string, Ease, LoopKind, glm::vec3, Colour, Points, Objects>;

    // Refuses a key that is there already.
    void Add(const std::string& key, Value value) {
        if (Find(key)) throw std::invalid_argument(fmt::format("The tween has \"{}\" already", key));
        values[key] = std::move(value);
    }
    const Value* Find(const std::string& key) const { return values.Find(key); }
    void Remove(const std::string& key) { values.Remove(key); }
    void Clear() { values.Clear(); }

    // The value of a key; what is missing, or of another kind, has its default.
    template <class T>
    T Get(const std::string& key) const {
        const Value* value = Find(key);
        const T* found = value ? std::get_if<T>(value) : nullptr;
        return found ? *found : T{};
    }

private:
    OrderedMap<std::string, Value> values;
};

} // namespace Engine
