#pragma once

#include <string>
#include <vector>

#include "engine/base/OrderedMap.h"
#include "engine/motion/ObjectMotion.h"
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
    struct State {
        float seconds = 0; // none: it shows its end at once
        bool loop = false;
        std::vector<ObjectMotion> motions;

        void Show(float time) const;
    };
    std::vector<OrderedMap<std::string, State>> layers;
    float speed = 1; // 0 holds everything where it is, once it has begun

    // From the state's beginning, on the first layer that has it. Its first picture shows at once.
    void Play(const std::string& state);
    bool Has(const std::string& state) const { return Find(state) != nullptr; }
    // All objects stay where they are.
    void Stop() { playing.clear(); }

    // How often the first layer's state has been gone through: 0.5 is its middle, and a loop goes on past 1. It is 1
    // when there is nothing to wait for.
    float PassesShown() const;
    // The same for this state, on whatever layer it is.
    float PassesShown(const std::string& state) const;

    // For whoever has a clock of its own: how the objects are then, whatever the animator plays.
    void Show(const std::string& state, float time) const;
    float SecondsOf(const std::string& state) const;

protected:
    void OnWake() final;
    void OnEnabled() final; // what was to be played meanwhile shows at once

private:
    struct Playing {
        const State* state = nullptr;
        float time = 0;

        float Passes() const { return state && state->seconds > 0 ? time / state->seconds : 1; }
    };

    const State* Find(const std::string& state) const;
    void ReportMissing(const std::string& state) const;
    void Advance(float seconds);

    std::vector<Playing> playing; // one for each layer
};

} // namespace Engine
