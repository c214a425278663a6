#include "engine/draw/Window.h"

#include <algorithm>
#include <cmath>
#include <stdexcept>

#include <SDL.h>
#include <fmt/core.h>

#include "engine/input/Input.h"

namespace Engine {

namespace {

[[noreturn]] void Fail(const char* what) {
    throw std::runtime_error(fmt::format("Can't open {}: {}", what, SDL_GetError()));
}

std::shared_ptr<void> StartVideo(bool visible) {
    if (!visible) {
        SDL_SetHint(SDL_HINT_VIDEODRIVER, "offscreen");
        SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1"); // nobody asks this window whether it was closed
    }
    SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0"); // a finger is no mouse as well
    if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0) Fail("a display");
    const bool isBlind = std::string_view(SDL_GetCurrentVideoDriver()) == "offscreen" && !SDL_getenv("SDL_VIDEODRIVER");
    if (visible && isBlind) throw std::runtime_error("Can't open a window: there is no display");
    return {nullptr, [](void*) { SDL_QuitSubSystem(SDL_INIT_VIDEO); }};
}

std::shared_ptr<SDL_Window> OpenWindow(const Window::Options& options) {
    SDL_Window* window =
        SDL_CreateWindow(options.title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, options.size.x,
                         options.size.y, SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI);
    if (!window) Fail("a window");
    return {window, SDL_DestroyWindow};
}

std::shared_ptr<SDL_Renderer> OpenRenderer(SDL_Window* window) {
    SDL_Renderer* renderer = SDL_CreateRenderer(window, -1, 0);
    if (!renderer) Fail("a renderer");
    return {renderer, SDL_DestroyRenderer};
}

} // namespace

Window::Window(const Options& options)
    : video(StartVideo(options.visible)),
      window(OpenWindow(options)),
      renderer(OpenRenderer(window.get())),
      shape(static_cast<float>(options.size.x) / static_cast<float>(options.size.y)),
      painter(renderer) {}

Window::Area Window::Screen() const {
    int width = 0, height = 0;
    SDL_GetRendererOutputSize(renderer.get(), &width, &height);
    const float tall = std::min(shape, 1 / shape);
    const float wanted = orientation == ScreenOrientation::Automatic  ? shape
                         : orientation == ScreenOrientation::Portrait ? tall
                                                                      : 1 / tall;
    const int fittingWidth = std::min(width, static_cast<int>(std::lround(height * wanted)));
    const int fittingHeight = std::min(height, static_cast<int>(std::lround(width / wanted)));
    return {(width - fittingWidth) / 2, (height - fittingHeight) / 2, fittingWidth, fittingHeight};
}

glm::vec2 Window::ScreenSize() const {
    const Area screen = Screen();
    return {screen.width, screen.height};
}

Painter& Window::Begin(Colour background) {
    const auto byte = [](float part) { return static_cast<Uint8>(std::lround(std::clamp(part, 0.0f, 1.0f) * 255)); };
    SDL_SetRenderDrawColor(renderer.get(), byte(background.red), byte(background.green), byte(background.blue), 255);
    SDL_RenderClear(renderer.get());
    const Area screen = Screen();
    const SDL_Rect area{screen.x, screen.y, screen.width, screen.height};
    SDL_RenderSetViewport(renderer.get(), &area); // nothing is drawn beside it
    painter.Begin(ScreenSize());
    return painter;
}

Pixels Window::TakePicture() {
    painter.Flush();
    const Area screen = Screen();
    Pixels pixels(screen.width, screen.height);
    const SDL_Rect area{screen.x, screen.y, screen.width, screen.height};
    if (SDL_RenderReadPixels(renderer.get(), &area, SDL_PIXELFORMAT_RGBA32, pixels.bytes.data(), 4 * pixels.width) !=
        0) {
        Fail("the picture of a frame");
    }
    return pixels;
}

void Window::Show() {
    painter.Flush();
    SDL_RenderPresent(renderer.get());
}

bool Window::Poll(Input& input) {
    glm::ivec2 size(0);
    SDL_GetWindowSize(window.get(), &size.x, &size.y);
    const auto pointer = [&](PointerChange::Kind kind, Sint32 x, Sint32 y) {
        input.Add(PointerChange{kind, ToScreen(glm::vec2(x, y) / glm::vec2(size))});
    };
    const auto touch = [&](Touch::Phase phase, const SDL_TouchFingerEvent& finger) {
        input.Add(Touch{static_cast<int>(finger.fingerId), phase, ToScreen({finger.x, finger.y})});
    };
    bool isOpen = true;
    for (SDL_Event event; SDL_PollEvent(&event);) {
        switch (event.type) {
        case SDL_QUIT: isOpen = false; break;
        case SDL_MOUSEMOTION: pointer(PointerChange::Kind::Moved, event.motion.x, event.motion.y); break;
        case SDL_MOUSEBUTTONDOWN:
        case SDL_MOUSEBUTTONUP:
            if (event.button.button != SDL_BUTTON_LEFT) break;
            pointer(event.type == SDL_MOUSEBUTTONDOWN ? PointerChange::Kind::Pressed : PointerChange::Kind::Released,
                    event.button.x, event.button.y);
            break;
        case SDL_FINGERDOWN: touch(Touch::Phase::Began, event.tfinger); break;
        case SDL_FINGERMOTION: touch(Touch::Phase::Moved, event.tfinger); break;
        case SDL_FINGERUP: touch(Touch::Phase::Ended, event.tfinger); break;
        }
    }
    return isOpen;
}

glm::vec2 Window::ToScreen(glm::vec2 part) const {
    glm::ivec2 pixels(0);
    SDL_GetRendererOutputSize(renderer.get(), &pixels.x, &pixels.y);
    const Area screen = Screen();
    const glm::vec2 pixel = part * glm::vec2(pixels);
    return {pixel.x - screen.x, screen.y + screen.height - pixel.y};
}

} // namespace Engine
