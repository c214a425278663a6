#include "app/widgets/BottomNavItem.h"

#include <algorithm>

#include "engine/scene/ClassTable.h"

namespace Quillo::Handlers {

using namespace Engine;

COMPONENT(BottomNavItem, Component,
          FIELDS(background, iconInactive, iconActive, badgeHolder, badgePlus, badgeText)
              OPERATIONS(SetBadgeNumber, SetActive))

void BottomNavItem::OnWake() {
    SetBadgeNumber(0);
    SetActive(false);
}

void BottomNavItem::SetBadgeNumber(int number) {
    badgeHolder->SetActive(number > 0);
    badgePlus->SetActive(number > 9);
    badgeText->text = std::to_string(std::min(number, 9));
}

void BottomNavItem::SetActive(bool active) {
    background->SetEnabled(active);
    iconActive->SetEnabled(active);
    iconInactive->SetEnabled(!active);
}

} // namespace Quillo::Handlers
