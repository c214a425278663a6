#include "games/painting/HoopQuilloActor.h"

#include "app/scenes/SceneHelpers.h"
#include "engine/scene/ClassTable.h"

namespace Quillo::Prefabs::Paintbox {

using Games::GameActor;

COMPONENT(HoopQuilloActor, GameActor, FIELDS(border, contentImage, quilloParent))

void HoopQuilloActor::SetQuillo(const Engine::Ref<Engine::SceneObject>& quillo) {
    if (!quillo) return;
    Utilities::MoveToParentAndStretch(*quillo->Get<Engine::Rectangle>(), quilloParent);
    Games::Show(quillo);
}

void HoopQuilloActor::HideAllBut(const Engine::Ref<Engine::SceneObject>& quillo) {
    for (const auto& other : quilloParent->Children()) {
        if (quillo && other != quillo) Games::Hide(other);
    }
}

} // namespace Quillo::Prefabs::Paintbox
