#pragma once

#include "engine/draw/Image.h"
#include "engine/draw/Label.h"

namespace Quillo::Handlers {

// A place in the row at the bottom of the screen, with a badge that counts what is new there.
class BottomNavItem : public Engine::Component {
public:
    Engine::Ref<Engine::Image> background;
    Engine::Ref<Engine::Image> iconInactive;
    Engine::Ref<Engine::Image> iconActive;
    Engine::Ref<Engine::SceneObject> badgeHolder;
    Engine::Ref<Engine::SceneObject> badgePlus; // after a 9: there is more
    Engine::Ref<Engine::Label> badgeText;

    void SetBadgeNumber(int number);
    void SetActive(bool active);

protected:
    void OnWake() override;
};

} // namespace Quillo::Handlers
