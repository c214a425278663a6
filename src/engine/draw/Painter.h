#pragma once

#include <array>
#include <cstdint>
#include <functional>
#include <memory>
#include <optional>
#include <span>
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

// Where a ribbon passes, and how it looks there.
struct RibbonPoint {
    glm::vec2 place;
    float width;
    Colour tint;
};

// Draws pictures and plain shapes in the order of the calls, in as few batches as possible.
class Painter {
public:
    explicit Painter(SDL_Window* window);

    void Draw(Picture& picture, const Placement& place, const Rect& area, const Look& look = {});
    void Fill(const Placement& place, const Rect& area, const Look& look = {});
    void DrawRibbon(const Placement& place, std::span<const RibbonPoint> points);

    // What `draw` draws is not seen: it is the mask of all that is masked in this frame.
    void DrawMask(const std::function<void()>& draw);
    // Only what lies inside the mask, or outside, is seen; all of it without a graphics card that can do that.
    enum class Side { Inside, Outside };
    void DrawMasked(Side side, const std::function<void()>& draw);

    // Nothing is drawn, but the pictures that `draw` would need begin to be made: those that are seen, or all.
    enum class Pictures { Seen, All };
    void Prepare(Pictures which, const std::function<void()>& draw);
    // Until something is drawn, there is nothing on the graphics card: to get hold of it takes longer than all else at
    // the start, and pictures can be made meanwhile.
    bool IsOpen() const { return renderer != nullptr; }

    // Until `Begin`: whether to wait for pictures that are still being made. Otherwise they are left out; one that is
    // there in another size is shown for the time being.
    bool waitsForPictures = true;
    bool HasLeftOutPictures() const { return hasLeftOutPictures; }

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
    // Where something is drawn: on the screen, or on one of the layers that masks need, which are as large.
    enum class Surface : std::uint8_t { Screen, Mask, Masked };
    // What becomes of the pixels that are there: covered, made transparent, or kept only inside or outside of what is
    // drawn.
    enum class Effect : std::uint8_t { Cover, Clear, KeepInside, KeepOutside };
    // All that a picture of the screen depends on. What looks different has another texture, or another version of the
    // same. Only the layers have neither, since they are drawn anew in every frame.
    struct Frame {
        struct Batch {
            std::shared_ptr<SDL_Texture> texture; // stays as long as it can be compared
            int version;
            bool isSmooth; // between its pixels
            Surface surface;
            Effect effect;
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

    void Open();
    glm::ivec2 WindowSize() const; // in pixels
    void Begin(const Area& screen, Colour background);
    // Draws the frame, once, where it can be read but not seen yet. Only what has changed is drawn anew, since most of
    // a picture stands still most of the time.
    void Render();
    Rect ChangedPart() const;
    void SetDrawColour(Colour colour);
    Pixels TakePicture();
    // False, and no work, when the window shows the same already.
    bool Show();
    void Forget() { inWindow.reset(); }

    // What comes next is drawn from this texture.
    void Use(const std::shared_ptr<SDL_Texture>& texture, bool isSmooth, Effect effect = Effect::Cover,
             int version = 0);
    void UseColour(Effect effect = Effect::Cover); // for plain shapes
    int NextVertex() const { return static_cast<int>(frame.vertices.size() - frame.batches.back().firstVertex); }
    void AddVertex(glm::vec2 point, Bytes colour, glm::vec2 texturePoint);

    bool IsSeen(const Placement& place, const Rect& area) const;
    bool FillsScreen(const Placement& place, const Rect& area) const;
    Picture::Copy* CopyOf(Picture& picture, float scale, bool exactly);
    Picture::Copy TakeCopy(Picture& picture);
    Picture::Copy* CopyOf(LivePicture& picture);
    std::shared_ptr<SDL_Texture> MakeTexture(Pixels pixels) const;
    std::shared_ptr<SDL_Texture> MakeTexture(int access, glm::ivec2 size) const;
    // One that goes back to the spare ones.
    std::shared_ptr<SDL_Texture> Borrow(glm::ivec2 size) const;
    bool CoversScreen(glm::ivec2 size) const;
    void MakeSpareTextures();

    Bytes BytesOf(Colour colour) const;
    void AddQuad(const Placement& place, const Rect& area, const Look& look);
    void AddShape(const Placement& place, const Rect& area, const Look& look);

    // Draws on an empty layer, and tells which part of it has been drawn on, in whole pixels.
    Rect DrawLayer(Surface layer, const std::function<void()>& draw);
    // Draws a part of a layer where it is, on the present surface.
    void AddLayer(Surface layer, const Rect& part, Effect effect);

    SDL_Window* const window;
    std::shared_ptr<SDL_Renderer> renderer;
    // Tells its copies of pictures from those of another window.
    static inline int painters = 0;
    const int number = ++painters;
    float largestSide = 4096; // of a copy, in pixels
    // Colours that are multiplied by their alpha give the cleanest edges; only SDL's software renderer can't take them.
    bool blendsMultiplied = true;
    std::optional<Pictures> preparing;
    bool hasLeftOutPictures = false;
    // Plain shapes are drawn from it: one kind of batch for everything is quickest, above all to start.
    std::shared_ptr<SDL_Texture> white;

    // Textures of backgrounds that have been let go of, the newest last. They are filled anew, since fresh memory for
    // one takes longer than a frame has.
    using Textures = std::vector<std::shared_ptr<SDL_Texture>>;
    const std::shared_ptr<Textures> spare = std::make_shared<Textures>();
    static constexpr std::size_t mostSpare = 2;
    bool hasSpare = false;

    Surface surface = Surface::Screen;
    std::array<std::shared_ptr<SDL_Texture>, 3> layers; // by surface, of the screen's size, made when first needed
    Rect mask;                                          // around all that is in the mask
    Rect visible;                                       // beyond it, nothing needs to be drawn now

    Frame frame{};
    bool isRendered = false;
    bool hasWindowsFrame = false;  // the screen's layer
    std::optional<Frame> inWindow; // unless the system may have painted over it
};

} // namespace Engine
