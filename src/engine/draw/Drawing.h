#pragma once

#include <deque>
#include <functional>
#include <string>
#include <vector>

#include <glm/vec2.hpp>

#include "engine/base/Colour.h"
#include "engine/input/HitTarget.h"
#include "engine/scene/Event.h"
#include "engine/scene/Object.h"
#include "engine/scene/Ref.h"
#include "engine/scene/Transform.h"

namespace Engine {

class Camera;
class Painter;
class Scene;
class SceneObject;
class Visual;
class Window;
class World;

// Draws all that is active and enabled, back to front: by sorting layer, then order, then hierarchy.
class Drawing : public Object {
public:
    explicit Drawing(World& world);

    // Every frame that differs from the last is shown there. Without a window nothing is drawn, and all else is the
    // same.
    Window* window = nullptr;
    glm::vec2 screenSize{1280, 800}; // in pixels; with a window, that of its screen

    // Draws the world as it is now; the window then shows it or gives a picture of it.
    void Draw(Window& target);
    // Whether pictures of the present frame are still being made, or scenes still come. The window shows the frame
    // before until they are there.
    bool LacksPictures() const { return lacksPictures; }
    // Whether the present frame looks like the one before, so that nothing had to be drawn.
    bool IsAtRest() const { return isAtRest; }

    // Every other frame is enough, and costs half as much, as long as this holds.
    std::function<bool()> isCalm;

    // Raised in each frame that a window shows, before it does: a picture can be taken.
    Event<Window&> frameDrawn;

    // The one enabled last. Without any, what lies around the world's middle is shown.
    Ref<Camera> MainCamera() const { return cameras.empty() ? nullptr : cameras.back(); }
    Placement MainView() const;
    // The middle of an object, in pixels from the lower left corner of the screen.
    glm::vec2 ToScreen(const SceneObject& object) const;

    Colour background{1, 1, 1};
    std::vector<std::string> sortingLayers{"Default", "UI"}; // from back to front
    DrawingOrder OrderIn(std::string_view sortingLayer, int order) const;

    std::string language; // of texts, such as "ja"

private:
    friend class Camera;

    void FollowWindow(float);
    void ShowFrame(float);
    void DrawAll(Painter& painter);
    void DrawMasks(Painter& painter);
    static void DrawOne(Visual& visual, Painter& painter);
    void PrepareNext(Painter& painter);

    World& world;
    bool lacksPictures = false;
    bool isAtRest = false;
    std::vector<Ref<Camera>> cameras; // that are on
    std::vector<Ref<Scene>> shownScenes;
    std::deque<Ref<Visual>> toPrepare;
};

} // namespace Engine
