#include "support/Screen.h"

#include <map>
#include <utility>

#include <SDL2/SDL_events.h>
#include <fmt/core.h>

#include "engine/draw/Drawing.h"

using namespace Engine;

namespace {

void Tell(SDL_EventType type) {
    SDL_Event event{.type = type};
    SDL_PushEvent(&event);
}

} // namespace

void LeaveApp() { Tell(SDL_APP_DIDENTERBACKGROUND); }
void ReturnToApp() { Tell(SDL_APP_DIDENTERFOREGROUND); }

void TouchScreen(glm::vec2 part) {
    SDL_Event event{.tfinger = {.type = SDL_FINGERDOWN, .fingerId = 3, .x = part.x, .y = part.y}};
    SDL_PushEvent(&event);
}

Window& HiddenWindow(glm::ivec2 size) {
    static std::map<std::pair<int, int>, Window> windows;
    return windows.try_emplace({size.x, size.y}, Window::Options{.size = size, .visible = false}).first->second;
}

Pixels PictureOf(World& world) {
    auto& drawing = world.System<Drawing>();
    Window& window = HiddenWindow(drawing.screenSize);
    drawing.Draw(window);
    return window.TakePicture();
}

std::string ColourAt(const Pixels& picture, glm::ivec2 point) {
    const std::uint8_t* pixel = picture.Row(picture.height - 1 - point.y) + 4 * point.x;
    return fmt::format("#{:02x}{:02x}{:02x}", pixel[0], pixel[1], pixel[2]);
}
