#include "games/painting/HoopQuilloActor.h"

#include "app/scenes/SceneHelpers.h"
#include "engine/scene/ClassTable.h"

namespace Quillo::Prefabs::Paintbox {

using Games::GameActor;

COMPONENT(HoopQuilloActor, GameActor, FIELDS(border, contentImage, quilloParent))

void HoopQuilloActor::SetQuillo(const Engine::Ref<Engine::SceneObject>& quillo) {
    if (!quillo) return;
    for (const auto& other : quilloParent->Children()) {
        if (other != quillo) Games::Hide(other); // until it gets a hoop again
    }
    Utilities::MoveToParentAndStretch(*quillo->Get<Engine::Rectangle>(), quilloParent);
    Games::Show(quillo);
}

} // namespace Quillo::Prefabs::Paintbox
