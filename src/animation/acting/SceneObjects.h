#pragma once

#include <ranges>
#include <type_traits>
#include <vector>

#include "engine/scene/SceneObject.h"

// What actors do with objects of their scene. What is destroyed or was never there is passed over.
namespace Quillo::Games {

using Engine::Ref;
using Engine::SceneObject;
using SceneObjects = std::vector<Ref<SceneObject>>;

// Those that are still there: for (SceneObject& holder : Present(holders)) …
inline auto Present(const SceneObjects& objects) {
    return objects | std::views::filter([](const Ref<SceneObject>& object) { return static_cast<bool>(object); }) |
           std::views::transform([](const Ref<SceneObject>& object) -> SceneObject& { return *object; });
}

inline void Show(const Ref<SceneObject>& object, bool shown = true) {
    if (object) object->SetActive(shown);
}
inline void Hide(const Ref<SceneObject>& object) { Show(object, false); }
inline void Show(const SceneObjects& objects, bool shown = true) {
    for (SceneObject& object : Present(objects)) object.SetActive(shown);
}
inline void Hide(const SceneObjects& objects) { Show(objects, false); }

// One after the other, to places in the world.
void PutAt(const SceneObjects& objects, const std::vector<glm::vec3>& positions);

template <class T>
Ref<T> GetOn(const Ref<SceneObject>& object) {
    return object ? object->Get<T>() : nullptr;
}

// FindTagged(places, &SingleNoun::noun, Nouns::Dog) is the first place of the dog, or none.
template <class Tag, class Value>
Ref<SceneObject> FindTagged(const SceneObjects& objects, Value Tag::* field, const std::type_identity_t<Value>& value) {
    for (SceneObject& object : Present(objects)) {
        const Ref<Tag> tag = object.Get<Tag>();
        if (tag && (*tag).*field == value) return &object;
    }
    return nullptr;
}

} // namespace Quillo::Games
