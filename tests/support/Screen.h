#pragma once

#include <string>

#include "engine/draw/Window.h"
#include "engine/scene/World.h"

// A window without display. It is kept for the whole run: opening one takes time, and graphics drivers leak when they
// are unloaded.
Engine::Window& HiddenWindow(glm::ivec2 size = {400, 300});

// How the world looks now, on a screen of the size that its `Drawing` says.
Engine::Pixels PictureOf(Engine::World& world);

// As when the user turns to another app, and comes back.
void LeaveApp();
void ReturnToApp();
// A finger comes down and stays. {0, 0} is the upper left corner of the window, {1, 1} the lower right.
void TouchScreen(glm::vec2 part);

// "#ff8800"; the point is counted from the lower left corner.
std::string ColourAt(const Engine::Pixels& picture, glm::ivec2 point);
