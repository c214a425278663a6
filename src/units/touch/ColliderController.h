#pragma once

#include <string>
#include <vector>

#include "engine/physics/Collider.h"

namespace Quillo {

// Decides which of several areas can be touched.
class ColliderController : public Engine::Component {
public:
    struct ColliderItem {
        std::string id;
        Engine::Ref<Engine::Collider> collider;
    };
    std::vector<ColliderItem> colliders;

    // These fail for an unknown id.
    Engine::Ref<Engine::Collider> GetColliderWithId(const std::string& id) const;
    void Enable(const std::string& id) { GetColliderWithId(id)->SetEnabled(true); }
    void Disable(const std::string& id) { GetColliderWithId(id)->SetEnabled(false); }
    void SwitchTo(const std::string& id);

    void EnableAll() { SetAll(true); }
    void DisableAll() { SetAll(false); }

private:
    void SetAll(bool enabled);
};

} // namespace Quillo
