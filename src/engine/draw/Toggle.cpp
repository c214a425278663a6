#include "engine/draw/Toggle.h"

#include "engine/scene/ClassTable.h"

namespace Engine {

COMPONENT(Toggle, Widget, FIELDS(isOn, mark, changed) OPERATIONS(Set))

void Toggle::Set(bool on) {
    if (std::exchange(isOn, on) != on) changed.Raise(on);
}

void Toggle::Show() {
    if (mark) mark->SetActive(isOn);
}

} // namespace Engine
