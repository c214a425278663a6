#pragma once

#include <cstdint>
#include <memory>
#include <optional>
#include <vector>

#include "engine/base/Colour.h"
#include "engine/base/Rect.h"
#include "engine/draw/Picture.h"
#include "engine/scene/Transform.h"

struct SDL_Renderer;
struct SDL_Texture;
struct SDL_Window;

namespace Engine {

class Object;

struct Look {
    Colour tint = {};
    float corner = 0;          // radius of rounded corners, in the shape's own units
    Rect part{{0, 0}, {1, 1}}; // of the picture that fills the shape: parts of its width and height
    bool sharp = false;        // on whole pixels, for text
};

// Draws pictures and plain shapes in the order of the calls, in as few batches as possible.
class Painter {
public:
    explicit Painter(SDL_Window* window);

    void Draw(Picture& picture, const Placement& place, const Rect& area, const Look& look = {});
    void Fill(const Placement& place, const Rect& area, const Look& look = {});

    // Until `Begin`: whether to wait for pictures that are still being made. Otherwise they are left out; one that is
    // there in another size is shown for the time being.
    bool waitsForPictures = true;
    bool HasLeftOutPictures() const { return hasLeftOutPictures; }
    bool ShowsPicturesAsWanted() const { return showsPicturesAsWanted; }

    // Whose pictures are being drawn: the log names it when one of them can't be shown.
    const Object* subject = nullptr;

private:
    friend class Window;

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
    // The part of the window that is drawn on, in pixels from the window's upper left corner.
    struct Area {
        glm::ivec2 corner, size;
        bool operator==(const Area&) const = default;
    };
    // All that a picture of the screen depends on. Textures never change: what looks different has another one.
    struct Frame {
        struct Batch {
            std::shared_ptr<SDL_Texture> texture; // stays as long as it can be compared
            bool isSmooth;                        // between its pixels
            std::size_t firstVertex, firstIndex;
            bool operator==(const Batch&) const = default;
        };
        Area screen;
        Colour background;
        std::vector<Batch> batches;
        std::vector<Vertex> vertices;
        std::vector<int> indices; // from the batch's first vertex on
        bool operator==(const Frame&) const = default;
    };

    glm::ivec2 WindowSize() const; // in pixels
    void Begin(const Area& screen, Colour background);
    // Draws the frame where it can be read, but not seen yet.
    void Render();
    Pixels TakePicture();
    // False, and no work, when the window shows the same already.
    bool Show();
    void Forget() { inWindow.reset(); }

    // What comes next is drawn from this texture.
    void Use(const std::shared_ptr<SDL_Texture>& texture, bool isSmooth);
    int NextVertex() const { return static_cast<int>(frame.vertices.size() - frame.batches.back().firstVertex); }
    void AddVertex(glm::vec2 point, Bytes colour, glm::vec2 texturePoint);

    bool IsSeen(const Placement& place, const Rect& area) const;
    bool FillsScreen(const Placement& place, const Rect& area) const;
    Picture::Copy* CopyOf(Picture& picture, float scale, bool exactly);
    Picture::Copy TakeCopy(Picture& picture) const;
    std::shared_ptr<SDL_Texture> MakeTexture(Pixels pixels) const;

    Bytes BytesOf(Colour colour) const;
    void AddQuad(const Placement& place, const Rect& area, const Look& look);
    void AddShape(const Placement& place, const Rect& area, const Look& look);

    const std::shared_ptr<SDL_Renderer> renderer;
    // Tells its copies of pictures from those of another window.
    static inline int painters = 0;
    const int number = ++painters;
    float largestSide; // of a copy, in pixels
    // Colours that are multiplied by their alpha give the cleanest edges; only SDL's software renderer can't take them.
    bool blendsMultiplied;
    bool hasLeftOutPictures = false;
    bool showsPicturesAsWanted = true;
    // Plain shapes are drawn from it: one kind of batch for everything is quickest, above all to start.
    std::shared_ptr<SDL_Texture> white;

    Frame frame;
    std::optional<Frame> inWindow; // unless the system may have painted over it
};

} // namespace Engine
