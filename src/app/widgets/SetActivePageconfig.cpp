#include "engine/draw/ColouringCanvas.h"
#include "engine/input/HitTarget.h"
#include "engine/scene/ClassTable.h"

namespace Quillo::UI {

// Opens a page to colour in when its object is tapped.
class SetActivePageconfig : public Engine::Component, public Engine::IPointerListener {
public:
    Engine::Ref<Engine::ColouringCanvas> canvas;
    Engine::Ref<Engine::ColouringPage> page;

    void OnPointerClicked() override { canvas->activePage = page; }
};

COMPONENT(SetActivePageconfig, Component, FIELDS(canvas, page))

} // namespace Quillo::UI
