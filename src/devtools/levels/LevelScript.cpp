/*
 * Gathers the names of active objects over all scenes, and sets how far a sprite is seen. The
 * searches share one walk from each scene's roots and differ only in their test. They return
 * names, not references, so callers look each object up again when they need it.
 */
#include "devtools/levels/LevelScript.h"

#include "engine/scene/Scene.h"

namespace Quillo::Levels {

namespace {

template <class Test>
Names NamesOf(const Engine::World& world, const Test& test) {
    Names names;
    for (const auto& scene : world.scenes.All()) {
        for (const auto& root : scene->Roots()) {
            root->VisitActive([&](const SceneObject& each) {
                if (test(each)) names.push_back(each.name);
                // False after a match too, as all matches are wanted and not just the first.
                return false;
            });
        }
    }
    return names;
}

} // namespace

void SetOpacity(const Ref<SceneObject>& object, float alpha) {
    // Callers hand over what Named found without checking it, so a missing object or sprite has to
    // be harmless here.
    const auto sprite = object ? object->Get<Engine::SpriteRenderer>() : nullptr;
    if (sprite) sprite->colour = Engine::Colour{1, 1, 1, alpha};
}

Names NamesOfSprites(const Engine::World& world) {
    return NamesOf(world, [](const SceneObject& each) { return bool(each.Get<Engine::SpriteRenderer>()); });
}

Names NamesBeginningWith(const Engine::World& world, std::string_view beginning) {
    return NamesOf(world, [&](const SceneObject& each) { return each.name.starts_with(beginning); });
}

Names NamesWith(const Engine::World& world, std::string_view text) {
    return NamesOf(world, [&](const SceneObject& each) { return each.name.find(text) != std::string::npos; });
}

} // namespace Quillo::Levels
