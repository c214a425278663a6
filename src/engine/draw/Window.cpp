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

} // namespace

Window::Window(const Options& options)
    : video(StartVideo(options.visible)),
      window(OpenWindow(options)),
      shape(static_cast<float>(options.size.x) / static_cast<float>(options.size.y)),
      painter(window.get()) {}

void Window::Restore() {
    painter.reset(); // a window can't have two
    painter.emplace(window.get());
}

Frame::Area Window::Screen() const {
    const glm::ivec2 all = painter->card.WindowSize();
    const float tall = std::min(shape, 1 / shape);
    const float wanted = orientation == ScreenOrientation::Automatic  ? shape
                         : orientation == ScreenOrientation::Portrait ? tall
                                                                      : 1 / tall;
    const glm::ivec2 fitting(std::min(all.x, static_cast<int>(std::lround(all.y * wanted))),
                             std::min(all.y, static_cast<int>(std::lround(all.x / wanted))));
    return {(all - fitting) / 2, fitting};
}

glm::vec2 Window::ScreenSize() const { return Screen().size; }

Painter& Window::Begin(Colour background) {
    painter->Begin(Screen(), background);
    return *painter;
}

Pixels Window::TakePicture() { return painter->card.TakePicture(painter->frame); }

bool Window::Show() { return painter->card.Show(painter->frame); }

bool Window::IsHidden() const {
    return isInBackground || SDL_GetWindowFlags(window.get()) & (SDL_WINDOW_HIDDEN | SDL_WINDOW_MINIMIZED);
}

void Window::Wait() const { SDL_WaitEvent(nullptr); }

void Window::Poll(Input& input) {
    glm::ivec2 size(0);
    SDL_GetWindowSize(window.get(), &size.x, &size.y);
    const auto pointer = [&](PointerChange::Kind kind, Sint32 x, Sint32 y) {
        input.Add(PointerChange{kind, ToScreen(glm::vec2(x, y) / glm::vec2(size))});
    };
    const auto touch = [&](Touch::Phase phase, const SDL_TouchFingerEvent& finger) {
        input.Add(Touch{static_cast<int>(finger.fingerId), phase, ToScreen({finger.x, finger.y})});
    };
    // On a phone, this also shows and hides its keyboard.
    const bool isTyping = input.typist != nullptr;
    if (isTyping != SDL_IsTextInputActive()) isTyping ? SDL_StartTextInput() : SDL_StopTextInput();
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
        case SDL_TEXTINPUT: input.Add(TypedText{event.text.text}); break;
        case SDL_KEYDOWN:
            if (event.key.keysym.sym == SDLK_BACKSPACE) input.Add(TypedText{"\b"});
            break;
        case SDL_WINDOWEVENT: // the system may have painted over it
        case SDL_RENDER_TARGETS_RESET: painter->card.Forget(); break;
        case SDL_APP_DIDENTERBACKGROUND: isInBackground = true; break;
        case SDL_APP_DIDENTERFOREGROUND: isInBackground = false; break;
        case SDL_RENDER_DEVICE_RESET: Restore(); break;
        }
    }
}

glm::vec2 Window::ToScreen(glm::vec2 part) const {
    const Frame::Area screen = Screen();
    const glm::vec2 pixel = part * glm::vec2(painter->card.WindowSize()) - glm::vec2(screen.corner);
    return {pixel.x, static_cast<float>(screen.size.y) - pixel.y};
}

} // namespace Engine
