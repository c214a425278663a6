#include "engine/input/HitTarget.h"

#include <algorithm>

#include "engine/scene/World.h"

namespace Engine {

namespace {

// The place of an object in its scene, from the root down.
std::vector<std::size_t> PathOf(const SceneObject& object) {
    std::vector<std::size_t> path;
    for (const SceneObject* each = &object; each; each = each->Parent().Get()) path.push_back(each->SiblingIndex());
    std::ranges::reverse(path);
    return path;
}

// What is in no scene comes last.
std::size_t SceneIndex(const SceneObject& object) {
    const auto scenes = object.world.scenes.All();
    return static_cast<std::size_t>(std::ranges::find(scenes, &object.InScene(), &Ref<Scene>::Get) - scenes.begin());
}

} // namespace

DrawingOrder DrawingOrderOf(const SceneObject& object) {
    if (const Ref<IDrawn> own = object.Get<IDrawn>()) return own->Order();
    if (const auto below = object.GetBelow<IDrawn>(); !below.empty()) return below.front()->Order();
    if (const Ref<IDrawn> above = object.GetAbove<IDrawn>()) return above->Order();
    return {};
}

bool IsInFront(const SceneObject& first, const SceneObject& second) {
    const DrawingOrder one = DrawingOrderOf(first);
    const DrawingOrder other = DrawingOrderOf(second);
    if (one != other) return one > other;
    const std::size_t scene = SceneIndex(first);
    const std::size_t otherScene = SceneIndex(second);
    return scene != otherScene ? scene > otherScene : PathOf(first) > PathOf(second);
}

} // namespace Engine
