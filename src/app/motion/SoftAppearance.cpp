#include "app/motion/SoftAppearance.h"

#include "engine/draw/Graphic.h"
#include "engine/scene/ClassTable.h"
#include "engine/scene/World.h"

namespace Quillo::Functions {

using namespace Engine;

COMPONENT(SoftAppearance, Component, FIELDS(seconds, shownWith))

void SoftAppearance::OnEnabled() {
    if (hiddenIn == world.clock.Frame()) return;
    Fade(0, 0);
    isShown = !shownWith;
    if (isShown) Fade(1, seconds);
}

void SoftAppearance::OnDisabled() { hiddenIn = world.clock.Frame(); }

void SoftAppearance::OnFrame() {
    if (!shownWith || shownWith->IsActiveInScene() == isShown) return;
    isShown = !isShown;
    Fade(isShown ? 1 : 0, seconds);
}

void SoftAppearance::Fade(float alpha, float duration) const {
    for (const auto& each : object->GetBelow<Graphic>(SceneObject::Which::All)) each->FadeTo(alpha, duration);
}

} // namespace Quillo::Functions
