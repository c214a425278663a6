#pragma once

#include <concepts>
#include <cstdint>
#include <deque>
#include <functional>
#include <limits>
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

// The mouse and all fingers, each of which points and presses for itself. Tells the objects that are touched.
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

    // Where that finger is, or the mouse, which did something last: for a listener, what it hears of.
    const ScreenPoint& Pointer() const { return acting.place; }
    // Tells the fingers apart.
    int Finger() const { return acting.id; }
    // Where the finger is that holds the object, or was when it let go.
    ScreenPoint PointerOn(const SceneObject& held) const;
    // The primary button or a finger went down in this frame.
    bool WentDown() const { return pressFrame == world.clock.Frame(); }
    // All fingers that are on the screen or left it in this frame.
    const std::vector<Touch>& Touches() const { return touches; }

    // Lifts them all, but no tap comes of it: nobody tells of fingers that leave while the app is hidden.
    void CancelTouches();

    // While this object exists, no finger points or presses: only `Touches` tells of them.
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
    // A finger, or the mouse.
    struct Pointing {
        int id;
        ScreenPoint place = {};
        Ref<SceneObject> hovered = nullptr;
        Ref<SceneObject> pressed = nullptr;
        bool isDown = false;
        glm::vec2 start{0};   // of the press, in pixels
        bool isGuest = false; // on an object that another one holds
    };
    static constexpr int mouse = std::numeric_limits<int>::min();

    void Advance(float);
    bool CanTake(const Event& event) const;
    void Take(const PointerChange& change);
    void Take(const Touch& touch);
    void Take(const TypedText& typed);

    Pointing& Get(int id);
    void Move(Pointing& finger, glm::vec2 pixels);
    void Press(Pointing& finger);
    void Release(Pointing& finger, bool canClick);
    // Finds out what lies under it now.
    void Hover(Pointing& finger);
    // The object that hears of a touch there.
    Ref<SceneObject> Touched(const ScreenPoint& place) const;
    void Tell(const Pointing& finger, const Ref<SceneObject>& object, void (IPointerListener::*what)());

    World& world;
    std::deque<Event> events;
    std::vector<Target> targets;

    std::vector<Pointing> pointings; // a mouse stays, a finger leaves
    Pointing acting{mouse};
    std::optional<std::uint64_t> pressFrame;

    std::vector<Touch> touches;
    std::vector<Presence> separators;
};

} // namespace Engine
