/*
 * Puts objects under a new parent and finds sorting layers by a loosely written name. The variants
 * build on MoveToParent, which resets the scale, and then set the position or the offsets
 * themselves.
 */
#include "app/scenes/SceneHelpers.h"

#include <algorithm>

#include "engine/base/Text.h"

namespace Quillo::Utilities {

namespace {

std::string Normalised(std::string_view name) {
    constexpr std::string_view spaces = " \t\r\n";
    const std::size_t start = std::min(name.find_first_not_of(spaces), name.size());
    // For " UI " the start is 1 and the last letter is at 2, so 2 + 1 - 1 = 2 characters stay.
    // With spaces alone the start is the size, where substr gives "" for any count.
    return Engine::LowerCase(name.substr(start, name.find_last_not_of(spaces) + 1 - start));
}

} // namespace

void MoveToParent(SceneObject& child, Ref<SceneObject> parent) {
    child.SetParent(parent);
    child.transform.SetLocalScale({1, 1, 1});
}

void MoveToParentOrigin(SceneObject& child, Ref<SceneObject> parent) {
    MoveToParent(child, parent);
    child.transform.SetLocalPosition({0, 0, 0});
}

void MoveToParentCenterPosition(Engine::Rectangle& child, Ref<SceneObject> parent) {
    MoveToParentOrigin(*child.object, parent);
    child.SetAnchoredPosition({0, 0});
}

void MoveToParentAndStretch(Engine::Rectangle& child, Ref<SceneObject> parent) {
    Engine::Transform& transform = child.object->transform;
    MoveToParent(*child.object, parent);
    // Only the depth is reset here; x and y pass through unchanged.
    transform.SetLocalPosition({transform.LocalPosition().x, transform.LocalPosition().y, 0});
    // With both offsets at zero the corners lie on the anchors.
    child.SetLowerOffset({0, 0});
    child.SetUpperOffset({0, 0});
}

std::string FindSortingLayer(const std::vector<std::string>& sortingLayers, std::string_view name) {
    for (const std::string& layer : sortingLayers) {
        // The first match wins and is returned as the list spells it: " ui" finds "UI".
        if (Normalised(layer) == Normalised(name)) return layer;
    }
    return "";
}

} // namespace Quillo::Utilities
