#pragma once

#include <string>
#include <vector>

#include "engine/base/OrderedMap.h"
#include "engine/motion/Motion.h"
#include "engine/scene/Component.h"

namespace Engine {

// Moves objects by named states that its scene describes:
//
//     "Animator": { "layers": [ { "Down": { "seconds": 0.5, "motions": [
//         { "object": "Blind", "position": [[0, 0, 10], [0.5, 0, 0]] } ] } } ] }
//
// The motions start from the places that the objects had in the scene. Each layer shows one state at a time, and stays
// at its end.
class Animator : public Component {
public:
    struct ObjectMotion : Motion {
        Ref<SceneObject> object;
        Pose start;

        void Show(float time) const;
    };
    struct State {
        float seconds = 0;
        std::vector<ObjectMotion> motions;
    };
    std::vector<OrderedMap<std::string, State>> layers;

    // From the state's beginning, on the first layer that has it. It shows from the next frame on.
    void Play(const std::string& state);
    bool Has(const std::string& state) const;

protected:
    void OnWake() final;

private:
    struct Playing {
        const State* state = nullptr;
        float time = 0;
    };

    void Advance(float seconds);

    std::vector<Playing> playing; // one for each layer
};

} // namespace Engine
