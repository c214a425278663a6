#include "engine/motion/Tweens.h"

#include <algorithm>
#include <cmath>

#include <glm/common.hpp>
#include <glm/geometric.hpp>
#include <glm/vec4.hpp>

#include "engine/base/Log.h"
#include "engine/draw/Visual.h"
#include "engine/scene/ClassTable.h"
#include "engine/scene/World.h"

namespace Engine {

namespace {

using Points = TweenArguments::Points;
using Objects = TweenArguments::Objects;

// From the present state, at 0, to the target, at 1.
struct Way {
    float length = 0;
    std::function<void(float part)> go;
};

template <class T>
Way Straight(T from, T to, std::function<void(T)> set) {
    return {glm::length(to - from), [=](float part) { set(glm::mix(from, to, part)); }};
}

Way MoveAlong(Transform& transform, const TweenArguments& arguments) {
    const bool isLocal = arguments.Get<bool>("islocal");
    const auto place = [=](const Transform& of) { return isLocal ? of.LocalPosition() : of.Position(); };

    Points points{place(transform)};
    for (const glm::vec3 point : arguments.Get<Points>("path")) points.push_back(point);
    for (const Ref<SceneObject>& object : arguments.Get<Objects>("path")) {
        if (object) points.push_back(place(object->transform));
    }
    std::vector<float> distances{0};
    for (std::size_t i = 1; i < points.size(); ++i) {
        distances.push_back(distances.back() + glm::distance(points[i - 1], points[i]));
    }

    return {distances.back(), [=, &transform](float part) {
                const float distance = part * distances.back();
                const auto found =
                    std::find_if(distances.begin() + 1, distances.end(), [=](float d) { return d >= distance; });
                if (found == distances.end()) return;
                const std::size_t next = found - distances.begin();
                const float stretch = distances[next] - distances[next - 1];
                const glm::vec3 point =
                    stretch > 0 ? glm::mix(points[next - 1], points[next], (distance - distances[next - 1]) / stretch)
                                : points[next];
                isLocal ? transform.SetLocalPosition(point) : transform.SetPosition(point);
            }};
}

// Each angle goes the short way to its target, and once more round for every full turn in it.
Way Turn(Transform& transform, const TweenArguments& arguments) {
    const bool isLocal = arguments.Get<bool>("islocal");
    const glm::vec3 from = isLocal ? transform.LocalRotation() : transform.Rotation();
    glm::vec3 to = arguments.Get<glm::vec3>("rotation");
    for (int i = 0; i < 3; ++i)
        to[i] = from[i] + std::remainder(to[i] - from[i], 360.0f) + std::trunc(to[i] / 360) * 360;
    return Straight<glm::vec3>(from, to, [=, &transform](glm::vec3 degrees) {
        isLocal ? transform.SetLocalRotation(degrees) : transform.SetRotation(degrees);
    });
}

glm::vec4 Parts(Colour colour) { return {colour.red, colour.green, colour.blue, colour.alpha}; }

// Of all that shows the object. A fade leaves the rest of the colour to others.
Way Tint(SceneObject& object, Colour target, bool fades) {
    std::vector<std::pair<Ref<Visual>, Colour>> visuals;
    float length = 0;
    for (const Ref<Visual>& visual : object.GetAll<Visual>()) {
        const Colour from = visual->colour;
        visuals.emplace_back(visual, from);
        if (fades) target = from.WithAlpha(target.alpha);
        length = std::max(length, glm::distance(Parts(from), Parts(target)));
    }
    return {length, [=](float part) {
                for (const auto& [visual, from] : visuals) {
                    if (!visual) continue;
                    const glm::vec4 now = glm::mix(Parts(from), Parts(target), part);
                    visual->colour = fades ? visual->colour.WithAlpha(now.a) : Colour{now.r, now.g, now.b, now.a};
                }
            }};
}

Way MakeWay(SceneObject& object, TweenKind kind, const TweenArguments& arguments) {
    Transform& transform = object.transform;
    switch (kind) {
    case TweenKind::Move: return MoveAlong(transform, arguments);
    case TweenKind::Rotate: return Turn(transform, arguments);
    case TweenKind::Scale:
        return Straight<glm::vec3>(transform.LocalScale(), arguments.Get<glm::vec3>("scale"),
                                   [&transform](glm::vec3 scale) { transform.SetLocalScale(scale); });
    case TweenKind::Fade: return Tint(object, {.alpha = arguments.Get<float>("alpha")}, true);
    case TweenKind::Tint: return Tint(object, arguments.Get<Colour>("color"), false);
    }
    return {};
}

void CallOperation(Component& component, const std::string& name) {
    for (const Operation& operation : ClassTable::Of(component).operations) {
        if (operation.name == name && operation.parameters.empty()) {
            operation.call(&component, nullptr);
            return;
        }
    }
    Log::Error("{} has no operation \"{}\" for the end of its tween", component.Describe(), name);
}

} // namespace

struct Tweens::Tween {
    Ref<Component> movement;
    TweenKind kind;
    TweenArguments arguments;
    double time; // of this pass; below 0 it waits
    double duration = 0;
    Way way{};
    bool goesBack = false;
    bool isPaused = false;
    bool hasEnded = false;

    void Advance(double seconds);
};

Tweens::Tweens(World& world) { world.Every(Step::Tweens, this, &Tweens::Advance); }

void Tweens::Start(Component& movement, TweenKind kind, const TweenArguments& arguments) {
    Stop(movement);
    const double delay = std::max(arguments.Get<float>("delay"), 0.0f);
    tweens.push_back(std::make_shared<Tween>(Tween{&movement, kind, arguments, -delay}));
}

void Tweens::Stop(const Component& movement) {
    for (const auto& tween : tweens) {
        if (tween->movement.Get() == &movement) tween->hasEnded = true;
    }
}

void Tweens::Stop(std::string_view name) {
    for (const auto& tween : tweens) {
        if (tween->arguments.Get<std::string>("name") == name) tween->hasEnded = true;
    }
}

void Tweens::StopAll(const SceneObject& object) {
    for (const auto& tween : tweens) {
        if (tween->movement && tween->movement->object.Get() == &object) tween->hasEnded = true;
    }
}

void Tweens::PauseAll() {
    for (const auto& tween : tweens) tween->isPaused = true;
}

void Tweens::PauseAll(TweenKind kind) {
    for (const auto& tween : tweens) {
        if (tween->kind == kind) tween->isPaused = true;
    }
}

void Tweens::ResumeAll() {
    for (const auto& tween : tweens) tween->isPaused = false;
}

void Tweens::Advance(float seconds) {
    // Those who are told may start others: these begin in the next frame.
    for (std::size_t i = 0, count = tweens.size(); i < count; ++i) std::shared_ptr(tweens[i])->Advance(seconds);
    std::erase_if(tweens, [](const auto& tween) { return tween->hasEnded; });
}

void Tweens::Tween::Advance(double seconds) {
    if (!movement) hasEnded = true;
    if (hasEnded || isPaused) return;
    time += seconds;
    if (time < -Clock::tolerance) return;
    if (!way.go) {
        way = MakeWay(*movement->object, kind, arguments);
        const float speed = arguments.Get<float>("speed");
        duration = speed > 0 ? way.length / speed : arguments.Get<float>("time");
    }
    const LoopKind loop = arguments.Get<LoopKind>("looptype");
    for (bool again = true; again;) {
        const bool isThere = time >= duration - Clock::tolerance;
        const float part = isThere ? 1 : Apply(arguments.Get<Ease>("easetype"), static_cast<float>(time / duration));
        way.go(goesBack ? 1 - part : part);
        if (!isThere) return;

        if (loop == LoopKind::None) hasEnded = true;
        if (loop == LoopKind::PingPong) goesBack = !goesBack;
        time = duration > 0 ? time - duration : 0; // at most one pass a frame when it takes no time
        movement->Run([this] { CallOperation(*movement, arguments.Get<std::string>("oncomplete")); });
        again = time > Clock::tolerance && !hasEnded && !isPaused && movement;
    }
}

} // namespace Engine
