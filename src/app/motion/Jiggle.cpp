#include "app/motion/Jiggle.h"

#include "engine/scene/ClassTable.h"
#include "engine/scene/World.h"

namespace Quillo::Functions {

using namespace Engine;

COMPONENT(Jiggle, Component, OPERATIONS(OnClick, Animate))
COMPONENT(Pulse, Component, OPERATIONS(Animate, Pause, Resume))

namespace {

// Sets an object straight in the end: frames differ in length, and it may be hidden meanwhile.
struct Straightening {
    const Ref<SceneObject> object;
    ~Straightening() {
        if (object) object->transform.SetLocalRotation({0, 0, 0});
    }
};

} // namespace

Routine Rock(Ref<SceneObject> object, int frames, float degreesPerSecond) {
    const Straightening end{object};
    for (int i = 0; i < 4 * frames; ++i) {
        const bool isFirstWay = i < frames || i >= 3 * frames;
        object->transform.Turn((isFirstWay ? degreesPerSecond : -degreesPerSecond) *
                               object->world.clock.FrameSeconds());
        co_await NextFrame();
    }
}

Routine Jiggle::Animate() {
    for (int i = 0; i < 3; ++i) co_await Rock(object, 5, 100);
}

} // namespace Quillo::Functions
