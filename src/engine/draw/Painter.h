#pragma once

#include <cstdint>
#include <memory>
#include <vector>

#include "engine/base/Colour.h"
#include "engine/base/Rect.h"
#include "engine/draw/Picture.h"
#include "engine/draw/Place.h"

struct SDL_Renderer;
struct SDL_Texture;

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
    explicit Painter(std::shared_ptr<SDL_Renderer> renderer);

    void Draw(Picture& picture, const Place& place, const Rect& area, const Look& look = {});
    void Fill(const Place& place, const Rect& area, const Look& look = {});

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
    };
    struct Vertex {
        glm::vec2 position;
        Bytes colour;
        glm::vec2 texturePoint;
    };

    void Begin(glm::vec2 newScreen);
    void Flush();
    void Use(SDL_Texture* next);

    bool IsSeen(const Place& place, const Rect& area) const;
    bool FillsScreen(const Place& place, const Rect& area) const;
    Picture::Copy* CopyOf(Picture& picture, float scale, bool exactly);
    Picture::Copy TakeCopy(Picture& picture) const;
    void SetSmooth(Picture::Copy& copy, bool smooth);
    std::shared_ptr<SDL_Texture> MakeTexture(Pixels pixels) const;

    Bytes BytesOf(Colour colour) const;
    void AddQuad(const Place& place, const Rect& area, const Look& look);
    void AddShape(const Place& place, const Rect& area, const Look& look);

    const std::shared_ptr<SDL_Renderer> renderer;
    // Tells its copies of pictures from those of another window.
    static inline int painters = 0;
    const int number = ++painters;
    float largestSide; // of a copy, in pixels
    // Colours that are multiplied by their alpha give the cleanest edges; only SDL's software renderer can't take them.
    bool blendsMultiplied;
    glm::vec2 screen{0};
    bool hasLeftOutPictures = false;
    bool showsPicturesAsWanted = true;
    // Plain shapes are drawn from it: one kind of batch for everything is quickest, above all to start.
    std::shared_ptr<SDL_Texture> white;

    SDL_Texture* texture = nullptr; // of the vertices that wait
    std::vector<Vertex> vertices;
    std::vector<int> indices;
};

} // namespace Engine
