/*
 * Makes a fixed number of inactive copies for each tag at the start and hands them out in turn.
 * The input component turns a press of the pointer into a place in the world and asks the pooler
 * for a copy there.
 */
#include "app/scenes/ObjectPooler.h"

#include <algorithm>
#include <stdexcept>

#include "engine/input/Input.h"
#include "engine/scene/ClassTable.h"
#include "engine/scene/Copy.h"
#include "engine/scene/World.h"

namespace Quillo {

using namespace Engine;

RECORD(ObjectPooler::Pool, FIELDS(tag, objectToPool, size))
COMPONENT(ObjectPooler, Component, FIELDS(pools))
COMPONENT(SpawnPooledObjectFromInputPosition, Component, FIELDS(camera, objectPool) OPERATIONS(SpawnFromPool))

void ObjectPooler::OnStart() {
    for (const Pool& pool : pools) {
        std::vector<Ref<SceneObject>> ready;
        for (int i = 0; i < pool.size; ++i) {
            ready.push_back(Copy(pool.objectToPool, object));
            ready.back()->SetActive(false);
        }
        // emplace keeps the entry that is there and reports false, so a repeated tag throws
        // instead of replacing the first pool.
        if (!copies.emplace(pool.tag, std::move(ready)).second) {
            throw std::invalid_argument(fmt::format("There are two pools with the tag \"{}\"", pool.tag));
        }
    }
}

void ObjectPooler::SpawnFromPool(const std::string& tag, glm::vec3 position) {
    const auto found = copies.find(tag);
    // A pool of size 0 is stored as an empty list, and front() below needs an element.
    if (found == copies.end() || found->second.empty()) {
        return Log::Warning("ObjectPooler does not contain pool with tag : {}", tag);
    }
    auto& pool = found->second;
    pool.front()->SetActive(true);
    pool.front()->transform.SetPosition(position);
    // The copy just used goes to the back: A, B, C becomes B, C, A, so the fourth call takes A
    // again, even if it still shows.
    std::ranges::rotate(pool, pool.begin() + 1);
}

void SpawnPooledObjectFromInputPosition::SpawnFromPool(const std::string& objectTag) {
    const Input& input = world.System<Input>();
    if (!input.WentDown()) return;
    const glm::vec3 place = camera->ToWorld(input.Pointer().pixels);
    // The camera's depth is dropped, so the copy lands in the plane z = 0.
    objectPool->SpawnFromPool(objectTag, {place.x, place.y, 0});
}

} // namespace Quillo
