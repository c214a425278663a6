#pragma once

#include <utility>

#include <glm/common.hpp>

#include "engine/base/Rect.h"
#include "engine/draw/Picture.h"

namespace Engine {

// A picture that changes while it is shown: one that is painted on, or that a camera or a film gives.
class LivePicture : public Picture {
public:
    explicit LivePicture(Pixels pixels = {}) : pixels(std::move(pixels)) {}

    glm::vec2 Size() const override { return {pixels.width, pixels.height}; }
    std::future<Pixels> Make(float scale) const override;

    const Pixels& Now() const { return pixels; }
    void Replace(Pixels next);

protected:
    // To write to. Only this part of it is shown anew: columns and rows, counted from the upper left corner.
    Pixels& Change(const Rect& part);

private:
    friend class Painter;

    LivePicture* AsLive() override { return this; }

    Pixels pixels;
    Rect changed; // since they were last taken to the screen
    int version = 0;
};

} // namespace Engine
