#pragma once

#include <memory>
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

    // One frame is drawn from `Begin` to `Show`; a picture of it can be taken just before `Show`.
    Painter& Begin(Colour background);
    Pixels TakePicture();
    void Show();

    // Passes on what mouse and fingers have done since the last call. False when the window was closed.
    bool Poll(Input& input);

private:
    struct Area { // in pixels from the window's upper left corner
        int x, y, width, height;
    };
    Area Screen() const;
    // From parts of the window's width and height, counted from its upper left corner, to pixels of the screen.
    glm::vec2 ToScreen(glm::vec2 part) const;

    const std::shared_ptr<void> video;
    const std::shared_ptr<SDL_Window> window;
    const std::shared_ptr<SDL_Renderer> renderer;
    const float shape; // width by height
    Painter painter;
};

} // namespace Engine
