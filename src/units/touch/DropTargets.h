#pragma once

#include <utility>
#include <vector>

#include "engine/physics/Contact.h"
#include "engine/scene/SceneObject.h"

namespace Quillo {

bool LiesOn(const Engine::SceneObject& dragged, const Engine::Ref<Engine::Collider>& area);

// What a dragged thing lies on. Nobody tells it of targets that it leaves while it is switched off or hidden, so this
// looks again when it is asked.
template <class Target>
class DropTargets {
public:
    // Absent when the contact is with something else.
    static Engine::Ref<Target> In(const Engine::Contact& contact) {
        return contact.object ? contact.object->template Get<Target>() : nullptr;
    }

    void Enter(const Engine::Contact& contact) {
        Leave(In(contact));
        entered.emplace_back(In(contact), contact.collider);
    }
    void Leave(const Engine::Ref<Target>& target) {
        std::erase_if(entered, [&](const auto& each) { return each.first == target; });
    }
    void Clear() { entered.clear(); }

    // The one that it entered last, or none.
    Engine::Ref<Target> Under(const Engine::SceneObject& dragged) const {
        for (auto each = entered.rbegin(); each != entered.rend(); ++each) {
            if (each->first && LiesOn(dragged, each->second)) return each->first;
        }
        return nullptr;
    }

private:
    std::vector<std::pair<Engine::Ref<Target>, Engine::Ref<Engine::Collider>>> entered;
};

} // namespace Quillo
