#include <algorithm>

#include "engine/draw/Image.h"
#include "engine/draw/Label.h"
#include "engine/scene/ClassTable.h"

namespace Quillo::Handlers {

using namespace Engine;

// A place in the row at the bottom of the screen, with a badge that counts what is new there.
class BottomNavItem : public Component {
public:
    Ref<Image> background;
    Ref<Image> iconInactive;
    Ref<Image> iconActive;
    Ref<SceneObject> badgeHolder;
    Ref<SceneObject> badgePlus; // after a 9: there is more
    Ref<Label> badgeText;

    void SetBadgeNumber(int number) {
        badgeHolder->SetActive(number > 0);
        badgePlus->SetActive(number > 9);
        badgeText->text = std::to_string(std::min(number, 9));
    }
    void SetActive(bool active) {
        background->SetEnabled(active);
        iconActive->SetEnabled(active);
        iconInactive->SetEnabled(!active);
    }

protected:
    void OnWake() override {
        SetBadgeNumber(0);
        SetActive(false);
    }
};

COMPONENT(BottomNavItem, Component,
          FIELDS(background, iconInactive, iconActive, badgeHolder, badgePlus, badgeText)
              OPERATIONS(SetBadgeNumber, SetActive))

} // namespace Quillo::Handlers
