#include "games/home/CircleActor.h"

#include <cmath>
#include <numbers>

#include <glm/geometric.hpp>

#include "engine/scene/ClassTable.h"
#include "engine/scene/World.h"

namespace Quillo::Games {

COMPONENT(CircleActor, GameActor, FIELDS(width, height, speed, z))

Routine CircleActor::SpinQuillo(Ref<SceneObject> quillo, Ref<SceneObject> endPosition) {
    if (!Has(quillo) || !Has(endPosition)) co_return;
    float angle = std::numbers::pi_v<float> / 2;
    co_await Expect("an end near its circle", [&] {
        if (!quillo || !endPosition) return true;
        if (!paused) {
            angle -= world.clock.FrameSeconds() * speed;
            quillo->transform.SetLocalPosition({std::cos(angle) * width, std::sin(angle) * height, z});
        }
        return glm::distance(endPosition->transform.LocalPosition(), quillo->transform.LocalPosition()) < 50;
    });
}

} // namespace Quillo::Games
