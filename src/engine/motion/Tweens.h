#pragma once

#include <functional>
#include <memory>
#include <string_view>
#include <vector>

#include "engine/motion/TweenArguments.h"
#include "engine/scene/Component.h"

namespace Engine {

enum class TweenKind { Move, Rotate, Scale, Fade, Tint };

// Changes objects bit by bit, from what they are to what they shall be. Several tweens of an object run side by side.
// They go on while it is hidden, so that nobody waits for one in vain.
class Tweens : public Object {
public:
    explicit Tweens(World& world);

    // Changes the object of `movement`, a component that is told at the end of each pass. An older tween that it has
    // started ends unheard.
    void Start(Component& movement, TweenKind kind, const TweenArguments& arguments);

    // Ends what the movement has started.
    void Stop(const Component& movement);
    void Stop(std::string_view name);
    void StopAll(const SceneObject& object);

    // Those that run now.
    void PauseAll();
    void PauseAll(TweenKind kind);
    void ResumeAll();

private:
    struct Tween;

    void Advance(float seconds);

    std::vector<std::shared_ptr<Tween>> tweens;
};

} // namespace Engine
