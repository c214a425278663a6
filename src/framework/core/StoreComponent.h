#pragma once

#include "engine/scene/SceneObject.h"
#include "framework/core/GameStore.h"

namespace Quillo::Zorbel {

// A part of an activity that is no block, but needs the store as well.
class StoreComponent : public Engine::Component {
public:
    void Construct(GameStore& gameStore) { store = &gameStore; }

protected:
    Engine::Ref<GameStore> store;
};

} // namespace Quillo::Zorbel
