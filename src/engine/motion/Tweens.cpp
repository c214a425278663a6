/*
 * Moves, turns, scales and colours objects over time. Start queues a tween, and Advance,
 * registered with the world for the tweens step, adds the seconds to each. Once the delay is over,
 * Begin turns the aim into a Way: a length, and a function that sets the object to a given part of
 * it. Each pass feeds that function with the eased time and ends with a call of the movement's
 * operation. Stopping only marks a tween as ended; it leaves the list at the end of Advance, so
 * operations may stop and start tweens while the list is being walked.
 */
#include "engine/motion/Tweens.h"

#include <algorithm>
#include <cmath>
#include <functional>
#include <utility>

#include <glm/common.hpp>
#include <glm/geometric.hpp>
#include <glm/vec4.hpp>

#include "engine/base/Log.h"
#include "engine/draw/Visual.h"
#include "engine/scene/ClassTable.h"
#include "engine/scene/World.h"

namespace Engine {

namespace {

// In seconds. A shorter pass takes no time: else a loop on the spot would end a million times a frame.
constexpr double shortestPass = 0.001;

// From the present state, at 0, to the target, at 1.
struct Way {
    // In units of what is changed, be it distance, degrees, scale or colour, so that a speed can
    // be turned into a duration.
    float length = 0;
    std::function<void(float part)> go;
};

template <class T>
Way Straight(T from, T to, std::function<void(T)> set) {
    return {glm::length(to - from), [=](float part) { set(glm::mix(from, to, part)); }};
}

Way MakeWay(const Tween::Move& path, SceneObject& moved, bool isLocal) {
    Transform& transform = moved.transform;
    const auto place = [=](const Transform& of) { return isLocal ? of.LocalPosition() : of.Position(); };

    std::vector<glm::vec3> points{place(transform)};
    points.insert(points.end(), path.points.begin(), path.points.end());
    for (const Ref<SceneObject>& object : path.objects) {
        if (object) points.push_back(place(object->transform));
    }
    // The way walked up to each point. Stretches of 3 and 4 give 0, 3, 7; half of that is 3.5,
    // which lies in the second stretch at (3.5 - 3) / 4 = 0.125. So the pace does not depend on
    // how the points are spaced.
    std::vector<float> distances{0};
    for (std::size_t i = 1; i < points.size(); ++i) {
        distances.push_back(distances.back() + glm::distance(points[i - 1], points[i]));
    }

    return {distances.back(), [=, &transform](float part) {
                const float distance = part * distances.back();
                const auto found =
                    std::find_if(distances.begin() + 1, distances.end(), [=](float d) { return d >= distance; });
                // So it is when the path names no place to go to: only the start is there, and the
                // object stays.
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
Way MakeWay(const Tween::Turn& turn, SceneObject& object, bool isLocal) {
    Transform& transform = object.transform;
    const glm::vec3 from = isLocal ? transform.LocalRotation() : transform.Rotation();
    glm::vec3 to = turn.degrees;
    // From 350 to 10 the remainder of -340 is 20, so the angle goes on to 370 and not back. From 0
    // to 730 it is 10, and two full turns add 720.
    for (int i = 0; i < 3; ++i)
        to[i] = from[i] + std::remainder(to[i] - from[i], 360.0f) + std::trunc(to[i] / 360) * 360;
    return Straight<glm::vec3>(from, to, [=, &transform](glm::vec3 degrees) {
        isLocal ? transform.SetLocalRotation(degrees) : transform.SetRotation(degrees);
    });
}

Way MakeWay(const Tween::Scale& aim, SceneObject& object, bool) {
    Transform& transform = object.transform;
    return Straight<glm::vec3>(transform.LocalScale(), aim.scale,
                               [&transform](glm::vec3 scale) { transform.SetLocalScale(scale); });
}

glm::vec4 Parts(Colour colour) { return {colour.red, colour.green, colour.blue, colour.alpha}; }

// Of all that shows the object. A fade leaves the rest of the colour to others.
Way ChangeColour(SceneObject& object, Colour target, bool fades) {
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
                    // A fade starts from the colour the visual has now, not from the one at the
                    // beginning, or it would undo what others changed meanwhile.
                    visual->colour = fades ? visual->colour.WithAlpha(now.a) : Colour{now.r, now.g, now.b, now.a};
                }
            }};
}

Way MakeWay(const Tween::Fade& aim, SceneObject& object, bool) {
    return ChangeColour(object, {.alpha = aim.alpha}, true);
}

Way MakeWay(const Tween::Tint& aim, SceneObject& object, bool) { return ChangeColour(object, aim.colour, false); }

// Of the movement itself, or else of another component of its object.
void CallOperation(Component& component, const std::string& name) {
    std::vector<Ref<Component>> owners = component.object->GetAll<Component>();
    // In front, so that its own operation wins over one of the same name elsewhere.
    owners.insert(owners.begin(), &component);
    for (const Ref<Component>& owner : owners) {
        for (const Operation& operation : ClassTable::Of(*owner).operations) {
            if (operation.name == name && operation.parameters.empty()) {
                operation.call(owner.Get(), nullptr);
                return;
            }
        }
    }
    Log::Error("{} has no operation \"{}\" for the end of its tween", component.Describe(), name);
}

} // namespace

struct Tweens::Running {
    Ref<Component> movement;
    Tween tween;
    double time; // of this pass; below 0 it waits
    double duration = 0;
    Way way{};
    bool goesBack = false;
    bool isPaused = false;
    bool hasEnded = false;

    void Begin();
    void Advance(double seconds);
};

Tweens::Tweens(World& world) { world.Every(Step::Tweens, this, &Tweens::Advance); }

void Tweens::Start(Component& movement, Tween tween) {
    Stop(movement);
    const double delay = std::max(tween.delay, 0.0f);
    // The delay is a time below 0: half a second starts at -0.5, and what a frame has left over
    // past 0 counts for the first pass.
    tweens.push_back(std::make_shared<Running>(Running{&movement, std::move(tween), -delay}));
}

bool Tweens::Has(const Component& movement) const {
    return std::ranges::any_of(
        tweens, [&](const auto& tween) { return tween->movement.Get() == &movement && !tween->hasEnded; });
}

void Tweens::Stop(const Component& movement) {
    for (const auto& tween : tweens) {
        if (tween->movement.Get() == &movement) tween->hasEnded = true;
    }
}

void Tweens::Stop(std::string_view name) {
    for (const auto& tween : tweens) {
        if (tween->tween.name == name) tween->hasEnded = true;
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

void Tweens::ResumeAll() {
    for (const auto& tween : tweens) tween->isPaused = false;
}

// Each entry is held by a copy of its pointer, as Start, called by an operation, may make the list
// grow and move while the entry still runs. Erasing waits for the end of the loop, so that the
// indexes stay right.
void Tweens::Advance(float seconds) {
    // Those who are told may start others: these begin in the next frame.
    for (std::size_t i = 0, count = tweens.size(); i < count; ++i) std::shared_ptr(tweens[i])->Advance(seconds);
    std::erase_if(tweens, [](const auto& tween) { return tween->hasEnded; });
}

void Tweens::Running::Begin() {
    way = std::visit([&](const auto& aim) { return MakeWay(aim, *movement->object, tween.isLocal); }, tween.aim);
    // A way of 10 at speed 5 takes 2 seconds. Without a speed the length does not matter.
    duration = tween.speed > 0 ? way.length / tween.speed : tween.time;
    if (duration < shortestPass) duration = 0;
}

void Tweens::Running::Advance(double seconds) {
    if (!movement) hasEnded = true;
    if (hasEnded || isPaused) return;
    time += seconds;
    if (time < -Clock::tolerance) return;
    // Done once, after the delay: the way starts from the state the object has by then, and each
    // further pass uses the same way.
    if (!way.go) Begin();
    for (bool again = true; again;) {
        // With a duration of 0 this is true at once, so the division below is not reached.
        const bool isThere = time >= duration - Clock::tolerance;
        const float part = isThere ? 1 : Apply(tween.ease, static_cast<float>(time / duration));
        way.go(goesBack ? 1 - part : part);
        if (!isThere) return;

        // Set before the operation is called, so that Has no longer counts this tween when the
        // operation asks.
        if (tween.loop == LoopKind::None) hasEnded = true;
        if (tween.loop == LoopKind::PingPong) goesBack = !goesBack;
        // The rest is kept, so that loops do not fall behind. A loop of 0.25 that gets 0.6 seconds
        // at its start has 0.35 and then 0.1 left: two passes end, and the third stands at 0.4
        // before easing.
        time = duration > 0 ? time - duration : 0; // at most one pass a frame when it takes no time
        movement->Run([this] { CallOperation(*movement, tween.passEnded); });
        // The operation may have stopped or paused this tween, or destroyed the movement, so all
        // of it is looked up afresh.
        again = time > Clock::tolerance && !hasEnded && !isPaused && movement;
    }
}

} // namespace Engine
