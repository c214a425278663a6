#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <variant>
#include <vector>

#include <glm/vec3.hpp>

#include "engine/base/Colour.h"
#include "engine/motion/Ease.h"
#include "engine/scene/Component.h"

namespace Engine {

ENUMERATION(LoopKind, None, Loop, PingPong)

// What changes an object bit by bit, from what it is to what it shall be.
struct Tween {
    struct Move {
        std::vector<glm::vec3> points;
        std::vector<Ref<SceneObject>> objects; // the path goes on to their places
    };
    struct Turn {
        glm::vec3 degrees;
    };
    struct Scale {
        glm::vec3 scale;
    };
    struct Fade {
        float alpha;
    };
    struct Tint {
        Colour colour;
    };
    using Aim = std::variant<Move, Turn, Scale, Fade, Tint>;

    Aim aim;
    std::string name;     // by which it can be stopped
    float delay = 0;      // seconds before the first pass
    float speed = 0;      // units a second; 0: each pass takes `time`
    float time = 0;       // seconds
    bool isLocal = false; // places and angles are relative to the parent
    Ease ease = Ease::Linear;
    LoopKind loop = LoopKind::None;
    std::string passEnded; // the movement's operation that is called after each pass
};

// Several tweens of an object run side by side. They go on while it is hidden, so that nobody waits for one in vain.
class Tweens : public Object {
public:
    explicit Tweens(World& world);

    // Changes the object of `movement`, a component that is told at the end of each pass. An older tween that it has
    // started ends unheard.
    void Start(Component& movement, Tween tween);

    // Whether what the movement has started goes on, or is held up.
    bool Has(const Component& movement) const;
    // Ends what the movement has started.
    void Stop(const Component& movement);
    void Stop(std::string_view name);
    void StopAll(const SceneObject& object);

    // Those that run now.
    void PauseAll();
    void ResumeAll();

private:
    struct Running;

    void Advance(float seconds);

    std::vector<std::shared_ptr<Running>> tweens;
};

} // namespace Engine
