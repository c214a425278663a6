#pragma once

#include <unordered_map>

#include "engine/scene/SceneObject.h"

namespace Engine {

// What stands for the objects and components of a tree in its copy.
class Counterparts {
public:
    void Add(const Object& original, Object& copy);
    // Nothing for what is not part of the tree.
    Object* Find(const Object* original) const;

private:
    std::unordered_map<const Object*, Object*> copies;
};

Object& CopyTreeOf(Object& original, const Ref<SceneObject>& parent, Container* services);

// Makes another object like this one, or like the one that this component is on, with all its children: names, places,
// active flags and the fields of components. References inside the tree point into the copy.
//
//     const Ref<ProgressDot> dot = Copy(templateDot, holder);
//
// The copy becomes the last child of the parent, or stands in the active scene. It receives the services of that scene
// unless others are given.
template <class T>
Ref<T> Copy(const Ref<T>& original, const Ref<SceneObject>& parent = nullptr, Container* services = nullptr) {
    return dynamic_cast<T*>(&CopyTreeOf(dynamic_cast<Object&>(*original), parent, services));
}

} // namespace Engine
