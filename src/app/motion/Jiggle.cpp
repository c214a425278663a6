#include "app/motion/Jiggle.h"

#include "engine/scene/ClassTable.h"
#include "engine/scene/World.h"

namespace Quillo::Functions {

using namespace Engine;

COMPONENT(Jiggle, Component, OPERATIONS(OnClick, Animate))
COMPONENT(Pulse, Component, OPERATIONS(Animate, Pause, Resume))

Routine Rock(Ref<SceneObject> object, int frames, float degreesPerSecond) {
    for (int i = 0; i < 4 * frames; ++i) {
        const bool isFirstWay = i < frames || i >= 3 * frames;
        object->transform.Turn((isFirstWay ? degreesPerSecond : -degreesPerSecond) *
                               object->world.clock.FrameSeconds());
        co_await NextFrame();
    }
    object->transform.SetRotation({0, 0, 0}); // frames differ in length
}

Routine Jiggle::Animate() {
    for (int i = 0; i < 3; ++i) co_await Rock(object, 5, 100);
}

} // namespace Quillo::Functions
