#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/draw/Rectangle.h"
#include "engine/scene/SceneObject.h"

// What the games do with objects of a scene.
namespace Quillo::Utilities {

using Engine::Ref;
using Engine::SceneObject;

// These make the child one of its new parent, in its size.
void MoveToParent(SceneObject& child, Ref<SceneObject> parent); // it stays at its place
void MoveToParentOrigin(SceneObject& child, Ref<SceneObject> parent);
void MoveToParentCenterPosition(Engine::Rectangle& child, Ref<SceneObject> parent);
void MoveToParentAndStretch(Engine::Rectangle& child, Ref<SceneObject> parent); // fills the parent if its anchors do

// The sorting layer that is meant, whatever the letter case and the spaces around the name; "" if there is none.
std::string FindSortingLayer(const std::vector<std::string>& sortingLayers, std::string_view name);

} // namespace Quillo::Utilities
