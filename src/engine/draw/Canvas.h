#pragma once

#include <string>

#include "engine/draw/Camera.h"
#include "engine/input/HitTarget.h"

namespace Engine {

// Carries interface. The images and texts on it and below lie in its sorting layer and order.
//
// With a rectangle it covers what its camera sees, measured in units of its own scale. An overlay covers the screen,
// whatever cameras do; its world begins at the lower left corner of the screen. A canvas below another only changes the
// order.
class Canvas final : public Component, public IDrawn {
public:
    Ref<Camera> camera; // without one, the main camera
    std::string sortingLayer = "Default";
    int sortingOrder = 0;

    bool isOverlay = false;
    float height = 800; // of the screen, in units of an overlay
    // Pixels for one unit of an overlay.
    float ScaleFactor() const;

    DrawingOrder Order() const override;
    // From its world to the screen.
    Placement View() const;

protected:
    void OnWake() override { Fit(); }

private:
    friend class Layout;

    void EnterLists() override;
    void LeaveLists() override;
    Ref<Canvas> Above() const;
    void Fit();
};

} // namespace Engine
