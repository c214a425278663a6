#pragma once

#include <vector>

#include "engine/scene/SceneObject.h"

namespace Quillo::Games {

// What every actor is written with.
using Engine::Component;
using Engine::NextFrame;
using Engine::Ref;
using Engine::Routine;
using Engine::SceneObject;
using Engine::Seconds;
using Engine::Until;

// When a move is over.
struct Arrival {
    bool exactly = false; // put the thing onto its target in the end
    float within = 0.5f;  // units
};

// Something in the scene of a game that acts. Its routines go on through a pause, so it has to hold still by itself.
class GameActor : public Component {
public:
    virtual void Pause();
    virtual void Resume();

protected:
    // Those that it pauses and resumes along with itself, in this order.
    virtual std::vector<Ref<GameActor>> Actors() const { return {}; }

    // Straight to the target, also when it moves; so many units a second. Ends at once when one of the two is missing.
    Routine MoveTowards(Ref<SceneObject> thing, Ref<SceneObject> target, float speed, Arrival arrival = {});

    bool paused = false;
};

} // namespace Quillo::Games
