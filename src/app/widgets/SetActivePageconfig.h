#pragma once

#include "engine/draw/ColouringCanvas.h"
#include "engine/input/HitTarget.h"

namespace Quillo::UI {

// Opens a page to colour in when its object is tapped.
class SetActivePageconfig : public Engine::Component, public Engine::IPointerListener {
public:
    Engine::Ref<Engine::ColouringCanvas> canvas;
    Engine::Ref<Engine::ColouringPage> page;

    void OnPointerClicked() override { canvas->activePage = page; }
};

} // namespace Quillo::UI
