#pragma once

#include <cstdint>
#include <memory>
#include <span>
#include <vector>

#include "engine/base/Colour.h"
#include "engine/base/Rect.h"
#include "engine/scene/Transform.h"

struct SDL_Texture;

namespace Engine {

struct Look {
    Colour tint = {};
    float corner = 0;          // radius of rounded corners, in the shape's own units
    Rect part{{0, 0}, {1, 1}}; // of the picture that fills the shape: parts of its width and height
    bool sharp = false;        // on whole pixels, for text
};

// Where a ribbon passes, and how it looks there.
struct RibbonPoint {
    glm::vec2 place;
    float width;
    Colour tint;
};

// All that a picture of the screen depends on: triangles, in as few batches as possible. What looks different has
// another texture, or another version of the same. Only the layers have neither, since they are drawn anew in every
// frame.
struct Frame {
    // The part of the window that is drawn on, in pixels from the window's upper left corner.
    struct Area {
        glm::ivec2 corner, size;
        bool operator==(const Area&) const = default;
    };
    // Where something is drawn: on the screen, or on one of the layers that masks need, which are as large.
    enum class Surface : std::uint8_t { Screen, Mask, Masked };
    // What becomes of the pixels that are there: covered, made transparent, or kept only inside or outside of what is
    // drawn.
    enum class Effect : std::uint8_t { Cover, Clear, KeepInside, KeepOutside };

    struct Bytes {
        std::uint8_t red, green, blue, alpha;
        bool operator==(const Bytes&) const = default;
    };
    struct Vertex {
        glm::vec2 position;
        Bytes colour;
        glm::vec2 texturePoint;
        bool operator==(const Vertex&) const = default;
    };
    struct Batch {
        std::shared_ptr<SDL_Texture> texture; // stays as long as it can be compared
        int version = 0;
        bool isSmooth = false; // between its pixels
        Surface surface = Surface::Screen;
        Effect effect = Effect::Cover;
        std::size_t firstVertex = 0, firstIndex = 0;
        bool operator==(const Batch&) const = default;
    };

    Area screen{};
    Colour background;
    // Colours that are multiplied by their alpha give the cleanest edges.
    bool multipliesColours = true;
    std::vector<Batch> batches;
    std::vector<Vertex> vertices;
    std::vector<int> indices; // from the batch's first vertex on
    bool operator==(const Frame&) const = default;

    // Without anything on it.
    void Begin(const Area& area, Colour colour);
    // What is added next is drawn like this.
    void Use(Batch batch);
    void AddQuad(const Placement& place, const Rect& area, const Look& look);
    // Its edges are smooth however it is turned.
    void AddShape(const Placement& place, const Rect& area, const Look& look);
    void AddRibbon(const Placement& place, std::span<const RibbonPoint> points);

    // Around all that has been added since this vertex, in whole pixels.
    Rect PartSince(std::size_t vertex) const;
    // Moves a quad that was added upright.
    void MoveQuad(std::size_t firstVertexOfIt, const Rect& area);
    // Around all triangles that differ, counted from the upper left corner.
    Rect PartUnlike(const Frame& before) const;

    Bytes BytesOf(Colour colour) const;

private:
    int NextVertex() const { return static_cast<int>(vertices.size() - batches.back().firstVertex); }
    void AddVertex(glm::vec2 point, Bytes colour, glm::vec2 texturePoint);
    // The screen's y axis points up, that of pixels down.
    glm::vec2 Turned(glm::vec2 point) const { return {point.x, static_cast<float>(screen.size.y) - point.y}; }
};

} // namespace Engine
