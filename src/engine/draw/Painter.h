#pragma once

#include <functional>
#include <optional>
#include <span>

#include "engine/draw/Frame.h"
#include "engine/draw/GraphicsCard.h"
#include "engine/draw/Picture.h"

namespace Engine {

class Object;

// Draws pictures and plain shapes in the order of the calls. It keeps copies of the pictures on the graphics card, in
// the sizes in which they are shown.
class Painter {
public:
    explicit Painter(SDL_Window* window) : card(window) {}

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
    // Tells whether there were any.
    bool Prepare(Pictures which, const std::function<void()>& draw);
    // Whether anything has been drawn yet. Before that, the graphics card has to be got hold of, and pictures can be
    // made meanwhile.
    bool IsOpen() const { return card.IsOpen(); }

    // Until `Begin`: whether to wait for pictures that are still being made. Otherwise they are left out; one that is
    // there in another size is shown for the time being.
    bool waitsForPictures = true;
    bool HasLeftOutPictures() const { return hasLeftOutPictures; }

    // Whose pictures are being drawn: the log names it when one of them can't be shown.
    const Object* subject = nullptr;

private:
    friend class Window;

    void Begin(const Frame::Area& screen, Colour background);
    void Open();

    // What comes next is drawn from this texture.
    void Use(const GraphicsCard::Texture& texture, bool isSmooth, Frame::Effect effect = Frame::Effect::Cover,
             int version = 0);
    void UseColour(Frame::Effect effect = Frame::Effect::Cover); // for plain shapes

    bool IsSeen(const Placement& place, const Rect& area) const;
    bool FillsScreen(const Placement& place, const Rect& area) const;
    Picture::Copy* CopyOf(Picture& picture, float scale, bool exactly);
    Picture::Copy TakeCopy(Picture& picture);
    Picture::Copy* CopyOf(LivePicture& picture);

    // Draws on an empty layer, and tells which part of it has been drawn on, in whole pixels.
    Rect DrawLayer(Frame::Surface layer, const std::function<void()>& draw);
    // Draws a part of a layer where it is, on the present surface.
    void AddLayer(Frame::Surface layer, const Rect& part, Frame::Effect effect);

    // Tells its copies of pictures from those of another window.
    static inline int painters = 0;
    const int number = ++painters;

    GraphicsCard card;
    Frame frame;
    Frame::Surface surface = Frame::Surface::Screen;
    Rect mask;    // around all that is in the mask
    Rect visible; // beyond it, nothing needs to be drawn now
    std::optional<Pictures> preparing;
    bool hasBegunPictures = false; // since then
    bool hasLeftOutPictures = false;
};

} // namespace Engine
