#pragma once

#include <memory>
#include <optional>
#include <string>

#include <glm/vec2.hpp>

#include "engine/base/Colour.h"
#include "engine/device/Device.h"
#include "engine/draw/Painter.h"
#include "engine/draw/Pixels.h"

struct SDL_Window;

namespace Engine {

class Input;

// The window and its screen: the part that is drawn on. The screen keeps its shape when the window is resized, and is
// turned when the game asks for it.
class Window {
public:
    struct Options {
        std::string title;
        glm::ivec2 size{1280, 800};
        bool visible = true; // otherwise it needs no display, and is there to take pictures of
    };

    explicit Window(const Options& options);

    ScreenOrientation orientation = ScreenOrientation::Automatic;

    // In pixels.
    glm::vec2 ScreenSize() const;

    // One frame is drawn after `Begin`. Then it is shown, or a picture of it is taken.
    Painter& Begin(Colour background);
    Pixels TakePicture();
    // False when the window shows the same already.
    bool Show();
    // Whether there has been anything to see yet.
    bool HasDrawn() const { return painter->IsOpen(); }

    // Passes on what mouse, fingers and keys have done since the last call.
    void Poll(Input& input);
    bool IsOpen() const { return isOpen; }
    // Nobody sees it: it is minimised, or another app is in front.
    bool IsHidden() const;
    // Until there is something to poll.
    void Wait() const;

    // Makes everything on the graphics card anew, which may lose it while the app is in the background.
    void Restore();

private:
    Frame::Area Screen() const;
    // From parts of the window's width and height, counted from its upper left corner, to pixels of the screen.
    glm::vec2 ToScreen(glm::vec2 part) const;

    const std::shared_ptr<void> video;
    const std::shared_ptr<SDL_Window> window;
    const float shape; // width by height
    std::optional<Painter> painter;
    bool isOpen = true;
    bool isInBackground = false;
};

} // namespace Engine
