/*
 * Turns the tap that a widget reports into an event.
 */
#pragma once

#include "engine/draw/Widget.h"
#include "engine/scene/SceneEvent.h"

namespace Engine {

class Button final : public Widget {
public:
    SceneEvent<> clicked;

private:
    void OnTapped() override { clicked.Raise(); }
};

} // namespace Engine
