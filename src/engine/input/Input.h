#pragma once

#include <concepts>
#include <cstdint>
#include <deque>
#include <functional>
#include <optional>
#include <string>
#include <variant>
#include <vector>

#include "engine/input/HitTarget.h"
#include "engine/scene/World.h"

namespace Engine {

struct Touch {
    enum class Phase { Began, Moved, Stationary, Ended, Cancelled };

    int finger;
    Phase phase;
    glm::vec2 position; // in pixels from the lower left corner of the screen
};

struct PointerChange {
    enum class Kind { Moved, Pressed, Released };

    Kind kind;
    glm::vec2 position; // as above
};

// Letters from a keyboard; "\b" takes the last one back.
struct TypedText {
    std::string text;
};

// A component that takes what is typed, once it is the typist of `Input`.
class ITypist {
public:
    virtual ~ITypist() = default;
    virtual void OnTyped(const std::string& text) = 0;
};

// The pointer (a mouse, a pen or the first finger) and all fingers. Tells the objects that are touched.
class Input : public Object {
public:
    explicit Input(World& world);

    // What the window or a test reports takes effect in the next frame. A finger is reported as such, not as a
    // pointer too.
    void Add(const PointerChange& change) { events.emplace_back(change); }
    void Add(const Touch& touch) { events.emplace_back(touch); }

    void Add(TypedText typed) { events.emplace_back(std::move(typed)); }

    // What is typed goes there.
    Ref<ITypist> typist;

    const ScreenPoint& Pointer() const { return pointer; }
    // The primary button or the first finger went down in this frame.
    bool WentDown() const { return pressFrame == world.clock.Frame(); }
    // What the pointer last went down on, so also what a widget's event is about.
    const Ref<SceneObject>& LastPressed() const { return lastPressed; }
    // All fingers that are on the screen or left it in this frame.
    const std::vector<Touch>& Touches() const { return touches; }

    // While this object exists, the first finger doesn't act as the pointer.
    void SeparateFingers(const Object& whileThere) { separators.emplace_back(&whileThere); }

    // What can be touched adds itself when it is enabled, and removes itself when it is disabled.
    template <std::derived_from<IHitTarget> T>
    void AddTarget(T& target) {
        targets.push_back({&target, &target});
    }
    void RemoveTarget(const Component& target);

    // From pixels to what the main camera shows there.
    std::function<glm::vec2(glm::vec2 pixels)> toWorld = [](glm::vec2 pixels) { return pixels; };

private:
    using Event = std::variant<PointerChange, Touch, TypedText>;
    struct Target {
        const Component* component;
        const IHitTarget* area;
    };

    void Advance(float);
    bool CanTake(const Event& event) const;
    void Take(const PointerChange& change);
    void Take(const Touch& touch);
    void Take(const TypedText& typed);

    void Move(glm::vec2 pixels);
    void Press();
    void Release(bool canClick);
    // Finds out what lies under the pointer now.
    void Hover();
    // The object that hears of a touch where the pointer is.
    Ref<SceneObject> Touched() const;
    static void Tell(const Ref<SceneObject>& object, void (IPointerListener::*what)());

    World& world;
    std::deque<Event> events;
    std::vector<Target> targets;

    ScreenPoint pointer;
    bool isPointing = false; // a mouse stays, a finger leaves
    bool isDown = false;
    std::optional<std::uint64_t> pressFrame;
    Ref<SceneObject> pressed;
    Ref<SceneObject> lastPressed;
    Ref<SceneObject> hovered;

    std::vector<Touch> touches;
    std::optional<int> pointingFinger;
    std::vector<Presence> separators;
};

} // namespace Engine
