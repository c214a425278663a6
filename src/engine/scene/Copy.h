#pragma once

#include "engine/scene/SceneObject.h"

namespace Engine {

Object& CopyTreeOf(Object& original, SceneObject* parent, Container* services);

// Makes another object like this one, or like the one that this component is on, with all its children: names, places,
// active flags and the fields of components. References inside the tree point into the copy.
//
//     const Ref<ProgressDot> dot = Copy(templateDot, holder);
//
// The copy becomes the last child of the parent, or stands in the active scene if none is asked for. It receives the
// services of that scene unless others are given.
template <class T>
Ref<T> Copy(const Ref<T>& original, const Ref<SceneObject>& parent, Container* services = nullptr) {
    return dynamic_cast<T*>(&CopyTreeOf(dynamic_cast<Object&>(*original), &*parent, services));
}
template <class T>
Ref<T> Copy(const Ref<T>& original) {
    return dynamic_cast<T*>(&CopyTreeOf(dynamic_cast<Object&>(*original), nullptr, nullptr));
}

} // namespace Engine
