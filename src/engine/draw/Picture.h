#pragma once

#include <future>
#include <limits>
#include <memory>
#include <vector>

#include <glm/vec2.hpp>

#include "engine/draw/Pixels.h"

struct SDL_Texture;

namespace Engine {

class LivePicture;

// Something that is drawn from pixels, made for the size at which it is shown.
class Picture {
public:
    virtual ~Picture() = default;

    // In its own units: the pixels of a file, the units of a text's size.
    virtual glm::vec2 Size() const = 0;
    // The pixels for a scale, perhaps made on another thread while everything goes on. Whoever takes them gets an
    // exception when there is nothing to show.
    virtual std::future<Pixels> Make(float scale) const = 0;
    // Above this scale there is nothing more to see.
    virtual float LargestScale() const { return std::numeric_limits<float>::infinity(); }

private:
    friend class Painter;

    virtual LivePicture* AsLive() { return nullptr; }

    // The pixels on their way to the screen, good for a range of scales.
    struct Copy {
        float smallest;
        float largest;
        glm::vec2 size; // in pixels
        bool reachesEdges;
        std::shared_ptr<SDL_Texture> texture;
        int version = 0; // of what is in it, for live pictures
    };
    std::vector<Copy> copies;
    std::future<Pixels> coming; // the next copy's
    float comingScale = 0;
    int painter = 0; // whose they are
};

} // namespace Engine
