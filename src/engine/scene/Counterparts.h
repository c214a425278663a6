#pragma once

#include <unordered_map>

#include "engine/scene/Object.h"

namespace Engine {

// What stands for the objects and components of a tree in its copy.
class Counterparts {
public:
    void Add(const Object& original, Object& copy) { copies[&original] = &copy; }
    // Nothing for what is not part of the tree.
    Object* Find(const Object* original) const {
        const auto found = copies.find(original);
        return found == copies.end() ? nullptr : found->second;
    }

private:
    std::unordered_map<const Object*, Object*> copies;
};

} // namespace Engine
