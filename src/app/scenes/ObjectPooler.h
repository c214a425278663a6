#pragma once

#include <map>
#include <string>
#include <vector>

#include "engine/draw/Camera.h"
#include "engine/scene/SceneObject.h"

namespace Quillo {

// Keeps copies of objects ready, so that many can appear without delay. When all are in use, the oldest moves on.
class ObjectPooler : public Engine::Component {
public:
    struct Pool {
        std::string tag;
        Engine::Ref<Engine::SceneObject> objectToPool;
        int size = 0;
    };
    std::vector<Pool> pools; // each with a tag of its own

    void SpawnFromPool(const std::string& tag, glm::vec3 position);

protected:
    void OnStart() override;

private:
    std::map<std::string, std::vector<Engine::Ref<Engine::SceneObject>>> copies; // of a tag, the next one first
};

// Has a copy appear where the child touches the screen.
class SpawnPooledObjectFromInputPosition : public Engine::Component {
public:
    Engine::Ref<Engine::Camera> camera;
    Engine::Ref<ObjectPooler> objectPool;

    // Only in the frame in which the touch begins.
    void SpawnFromPool(const std::string& objectTag);
};

} // namespace Quillo
