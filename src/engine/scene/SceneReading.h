#pragma once

#include <functional>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "engine/base/FieldType.h"
#include "engine/scene/SceneObject.h"

namespace Engine {

// The reading of a scene file, whose texts refer to objects of the scene.
class SceneReading : public Reading {
public:
    SceneReading() { refusesUnknownMembers = true; }

    // Objects are numbered in the order in which they are added. A parent comes before its children.
    static constexpr std::size_t none = static_cast<std::size_t>(-1);
    std::size_t Add(SceneObject& object, std::size_t parent);

    // The object whose components are being read, and which of them.
    std::size_t reader = none;
    const Component* component = nullptr;

    // Makes an object that is described where another is referred to. It is a template, outside of the scene.
    std::function<SceneObject&(const Json& definition)> makeTemplate;

    // What a name or a path can mean to the reader, the nearest first: itself and what it contains, then what its
    // parent contains, and so on. "." is the reader itself.
    std::vector<SceneObject*> Find(std::string_view path) const;
    std::vector<std::string_view> Names() const;

private:
    struct Node {
        SceneObject* object;
        std::size_t parent;
        std::size_t depth;
    };

    bool IsCalled(std::size_t node, std::string_view path) const;
    std::size_t CommonDepth(std::size_t one, std::size_t other) const;

    std::vector<Node> nodes;
    std::unordered_map<std::string_view, std::vector<std::size_t>> byName;
};

} // namespace Engine
