#pragma once

#include <array>
#include <memory>
#include <optional>
#include <vector>

#include "engine/draw/Frame.h"
#include "engine/draw/Pixels.h"

struct SDL_Renderer;
struct SDL_Texture;
struct SDL_Window;

namespace Engine {

// A window's part of the graphics card: it holds textures, and draws frames from them.
class GraphicsCard {
public:
    using Texture = std::shared_ptr<SDL_Texture>;

    explicit GraphicsCard(SDL_Window* window) : window(window) {}

    // To get hold of the graphics card takes longer than all else at the start, so it waits until there is something to
    // draw. All that makes or needs textures comes after it.
    void Open();
    bool IsOpen() const { return renderer != nullptr; }

    glm::ivec2 WindowSize() const; // in pixels
    float LargestSide() const { return largestSide; }
    // Only SDL's software renderer can't draw masks, nor colours that are multiplied by their alpha.
    bool IsCapable() const { return isCapable; }

    // A frame of this size comes next.
    void Begin(glm::ivec2 size);
    Texture MakeTexture(Pixels pixels) const;
    // Only a part of it changes: columns and rows, counted from the upper left corner.
    static void Update(const Texture& texture, const Pixels& pixels, const Rect& part);
    // Plain shapes are drawn from it: one kind of batch for everything is quickest, above all to start.
    const Texture& White() const { return white; }
    const Texture& Layer(Frame::Surface surface);

    Pixels TakePicture(const Frame& frame);
    // False, and no work, when the window shows the same already. What it showed before is left in `frame`.
    bool Show(Frame& frame);
    // The system may have painted over the window.
    void Forget() { inWindow.reset(); }

private:
    // Draws the frame, once, where it can be read but not seen yet. Only what differs from the window is drawn anew,
    // since most of a picture stands still most of the time.
    void Draw(const Frame& frame);
    Texture MakeTexture(int access, glm::ivec2 size) const;
    // One that goes back to the spare ones.
    Texture Borrow(glm::ivec2 size) const;
    bool CoversScreen(glm::ivec2 size) const;
    void MakeSpareTextures(const Frame& frame);
    void SetDrawColour(const Frame& frame);

    SDL_Window* const window;
    std::shared_ptr<SDL_Renderer> renderer;
    float largestSide = 4096; // of a texture, in pixels
    bool isCapable = true;

    glm::ivec2 screenSize{0};
    Texture white;
    std::array<Texture, 3> layers; // by surface, of the screen's size, made when first needed

    // Textures of backgrounds that have been let go of, the newest last. They are filled anew, since fresh memory for
    // one takes longer than a frame has.
    using Textures = std::vector<Texture>;
    const std::shared_ptr<Textures> spare = std::make_shared<Textures>();
    static constexpr std::size_t mostSpare = 2;
    bool hasSpare = false;

    std::optional<Frame> inWindow; // unless the system may have painted over it
    bool hasWindowsFrame = false;  // the screen's layer
    bool isDrawn = false;          // the present frame, on that layer
};

} // namespace Engine
