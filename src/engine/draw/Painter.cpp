/*
 * Turns pictures, plain areas and ribbons into the shapes of a Frame, and finds a texture of
 * fitting scale for each picture. Begin comes first for a frame. Draw asks CopyOf for a copy,
 * which may start to make one, wait for it in TakeCopy, or do without. Prepare runs the same
 * drawing code with `preparing` set, so that pictures are begun but nothing enters the frame.
 * Masks are drawn on layers of their own: `surface` tells where the next shapes go, and `visible`
 * which part of the screen counts.
 */
#include "engine/draw/Painter.h"

#include <algorithm>
#include <chrono>
#include <cmath>
#include <exception>
#include <limits>
#include <utility>

#include <glm/common.hpp>
#include <glm/geometric.hpp>
#include <glm/vector_relational.hpp>

#include "engine/base/Log.h"
#include "engine/draw/LivePicture.h"
#include "engine/scene/Object.h"

namespace Engine {

namespace {

bool IsUpright(const Placement& place) { return place.Right().y == 0 && place.Up().x == 0; }

// Otherwise the edges are transparent, and smooth however it is turned.
bool ReachesEdges(const Pixels& pixels) {
    // Fainter traces than this don't show as a hard edge.
    const auto isThere = [&](int x, int y) { return pixels.Row(y)[4 * x + 3] > 8; };
    for (int x = 0; x < pixels.width; ++x) {
        if (isThere(x, 0) || isThere(x, pixels.height - 1)) return true;
    }
    for (int y = 0; y < pixels.height; ++y) {
        if (isThere(0, y) || isThere(pixels.width - 1, y)) return true;
    }
    return false;
}

// Pink and yellow squares: nobody overlooks them.
Pixels Missing() {
    Pixels pixels(64, 64);
    for (int y = 0; y < 64; ++y) {
        for (int x = 0; x < 64; ++x) {
            const bool pink = (x / 16 + y / 16) % 2 == 0;
            const std::uint8_t colour[4] = {255, std::uint8_t(pink ? 60 : 220), std::uint8_t(pink ? 160 : 60), 255};
            std::copy_n(colour, 4, pixels.Row(y) + 4 * x);
        }
    }
    return pixels;
}

} // namespace

void Painter::Begin(const Frame::Area& screen, Colour background) {
    waitsForPictures = true;
    hasLeftOutPictures = false;
    mask = {};
    visible = {{0, 0}, screen.size};
    card.Begin(screen.size);
    frame.Begin(screen, background);
    frame.multipliesColours = card.IsCapable();
}

void Painter::Open() {
    card.Open();
    // Again after Begin, since the card may learn what it is capable of only when it opens.
    frame.multipliesColours = card.IsCapable();
}

void Painter::Use(const GraphicsCard::Texture& texture, bool isSmooth, Frame::Effect effect, int version) {
    frame.Use({.texture = texture, .version = version, .isSmooth = isSmooth, .surface = surface, .effect = effect});
}

void Painter::UseColour(Frame::Effect effect) {
    Open();
    Use(card.White(), false, effect);
}

void Painter::Draw(Picture& picture, const Placement& place, const Rect& area, const Look& look) {
    // What can't be seen is skipped, unless Prepare was asked for all pictures: then those still
    // hidden are begun too.
    if (preparing != Pictures::All && (look.tint.alpha <= 0 || !IsSeen(place, area))) return;
    // Only the part that is shown counts: half of a picture 100 wide, shown 50 wide, has a scale
    // of 1.
    const glm::vec2 size = picture.Size() * glm::abs(look.part.Size()); // mirrored ones go backwards
    if (size.x <= 0 || size.y <= 0) return;

    const glm::vec2 shown = glm::vec2(glm::length(place.Right()), glm::length(place.Up())) * glm::abs(area.Size());
    const bool isPlain = IsUpright(place) && place.Right().x > 0 && place.Up().y > 0;
    const bool exactly = isPlain && (look.sharp || FillsScreen(place, area));
    // The larger of the two, so that neither direction lacks pixels when the picture is stretched.
    const float scale = std::max(shown.x / size.x, shown.y / size.y);
    if (scale <= 0) return;
    Picture::Copy* copy = CopyOf(picture, scale, exactly);
    if (!copy || preparing) return;
    // The copy may have been made for another scale. Within 1.5 pixels it is shown at its own size
    // instead, with its corner on a whole pixel and without smoothing, which keeps it sharp.
    const bool isExact = exactly && glm::all(glm::lessThan(glm::abs(copy->size - shown), glm::vec2(1.5f)));
    Use(copy->texture, !isExact, Frame::Effect::Cover, copy->version);
    if (isExact) {
        const glm::vec2 low = glm::round(place * area.low);
        frame.AddQuad(Placement(), {low, low + copy->size}, look);
    } else if (look.corner > 0 || (copy->reachesEdges && !IsUpright(place))) {
        frame.AddShape(place, area, look);
    } else {
        frame.AddQuad(place, area, look);
    }
}

void Painter::Fill(const Placement& place, const Rect& area, const Look& look) {
    if (preparing || look.tint.alpha <= 0 || !IsSeen(place, area)) return;
    UseColour();
    frame.AddShape(place, area, look);
}

void Painter::DrawRibbon(const Placement& place, std::span<const RibbonPoint> points) {
    if (preparing || points.size() < 2) return;
    UseColour();
    frame.AddRibbon(place, points);
}

bool Painter::Prepare(Pictures which, const std::function<void()>& draw) {
    preparing = which;
    hasBegunPictures = false;
    draw();
    preparing.reset();
    return hasBegunPictures;
}

void Painter::DrawMask(const std::function<void()>& draw) {
    // Drawn plainly, so that the pictures in it are begun as well.
    if (preparing) return draw();
    Open();
    // Otherwise there is no mask, and DrawMasked draws its content uncut.
    if (card.IsCapable()) mask = DrawLayer(Frame::Surface::Mask, draw);
}

void Painter::DrawMasked(Side side, const std::function<void()>& draw) {
    if (preparing || !card.IsCapable()) return draw();
    const Rect screen = visible;
    // What lies outside the mask would be cut away anyway, so it needn't be drawn.
    if (side == Side::Inside) visible = mask;
    const Rect drawn = DrawLayer(Frame::Surface::Masked, draw), cut = drawn.Overlap(mask);
    visible = screen;
    surface = Frame::Surface::Masked;
    // First the mask is laid over the content on the content's own layer, then the result goes to
    // the screen. On the screen directly, it would cut what was drawn there before.
    AddLayer(Frame::Surface::Mask, cut, side == Side::Inside ? Frame::Effect::KeepInside : Frame::Effect::KeepOutside);
    surface = Frame::Surface::Screen;
    // Outside the mask, content that doesn't touch it must be shown too, hence `drawn` and not
    // `cut`.
    AddLayer(Frame::Surface::Masked, side == Side::Inside ? cut : drawn, Frame::Effect::Cover);
}

Rect Painter::DrawLayer(Frame::Surface layer, const std::function<void()>& draw) {
    surface = layer;
    UseColour(Frame::Effect::Clear);
    const std::size_t cleared = frame.vertices.size();
    // An empty quad that holds the place: clearing has to come before the content, but its extent
    // is known only after it.
    frame.AddQuad({}, {}, {});
    const std::size_t first = frame.vertices.size();
    draw();
    surface = Frame::Surface::Screen;
    const Rect drawn = frame.PartSince(first).Overlap(visible);
    frame.MoveQuad(cleared, drawn); // only now is it known how much there is to clear
    return drawn;
}

void Painter::AddLayer(Frame::Surface layer, const Rect& part, Frame::Effect effect) {
    if (part.IsEmpty()) return;
    Use(card.Layer(layer), false, effect);
    const glm::vec2 size = frame.screen.size;
    // A layer has the screen's size, so its part is the same place in fractions: 100 of 400 pixels
    // is 0.25.
    frame.AddQuad({}, part, {.part = {part.low / size, part.high / size}});
}

bool Painter::IsSeen(const Placement& place, const Rect& area) const {
    if (place.Right().x * place.Up().y == place.Right().y * place.Up().x) return false; // squeezed flat
    // Begins inside out, so that the first corner sets both. For a turned area this is the box
    // around it, which may be seen where the area itself isn't.
    glm::vec2 low(std::numeric_limits<float>::max()), high(-low);
    for (const glm::vec2 corner : {glm::vec2(0, 0), {0, 1}, {1, 1}, {1, 0}}) {
        const glm::vec2 point = place * area.At(corner);
        low = glm::min(low, point);
        high = glm::max(high, point);
    }
    return !visible.Overlap({low, high}).IsEmpty();
}

// Nobody sees such a picture moved by part of a pixel.
bool Painter::FillsScreen(const Placement& place, const Rect& area) const {
    const glm::vec2 low = place * area.low, high = place * area.high;
    const glm::vec2 screen = frame.screen.size;
    return low.x <= 0 && low.y <= 0 && high.x >= screen.x && high.y >= screen.y;
}

// A copy serves for some range of scales, since things grow and shrink smoothly. It has some room to grow, unless it is
// the first and is to be shown pixel by pixel. Null when none is there yet.
Picture::Copy* Painter::CopyOf(Picture& picture, float scale, bool exactly) {
    // Textures belong to one renderer, so copies made under another painter's number are of no use
    // here.
    if (std::exchange(picture.painter, number) != number) picture.copies.clear();
    if (LivePicture* live = picture.AsLive()) return preparing ? nullptr : CopyOf(*live);

    const glm::vec2 size = picture.Size(), screen = frame.screen.size;
    // However much a picture is enlarged, a copy has the pixels of four screens at most.
    const float largest = std::min({picture.LargestScale(), card.LargestSide() / std::max(size.x, size.y),
                                    2 * std::sqrt(screen.x * screen.y / (size.x * size.y))});
    scale = std::min(scale, largest);
    for (;;) {
        for (Picture::Copy& copy : picture.copies) {
            // The small tolerance keeps rounding from asking for a new copy at the very limit.
            if (scale >= copy.smallest && scale <= copy.largest * 1.001f) return &copy;
        }
        if (!picture.coming.valid()) {
            // Asked for at 1, a copy is made at 1.2 and then serves from 0.6 to 1.2.
            picture.comingScale = exactly && picture.copies.empty() ? scale : std::min(scale * 1.2f, largest);
            picture.coming = picture.Make(picture.comingScale);
            hasBegunPictures = true;
        }
        if (preparing) return nullptr;
        // A task that runs only when asked for its result doesn't count as missing; TakeCopy then
        // runs it.
        const bool isMissing = picture.coming.wait_for(std::chrono::seconds(0)) == std::future_status::timeout;
        if (isMissing && !waitsForPictures) break;
        // The loop then searches again. What was coming may have been begun for another scale; if
        // it doesn't fit, the next round begins one that does.
        picture.copies.push_back(TakeCopy(picture));
    }
    // A copy of the wrong scale is better than none while the right one is on its way.
    if (!picture.copies.empty()) return &picture.copies.back();
    hasLeftOutPictures = true;
    return nullptr;
}

// Only what has changed goes to the graphics card, into the same texture.
Picture::Copy* Painter::CopyOf(LivePicture& picture) {
    Open();
    const Pixels& pixels = picture.pixels;
    // Taken and emptied in one go, so that each change is carried over once.
    const Rect changed = std::exchange(picture.changed, {});
    const bool fits = !picture.copies.empty() && picture.copies[0].size == picture.Size();
    if (!fits || (!card.IsCapable() && !changed.IsEmpty())) {
        picture.copies.clear();
        picture.copies.push_back({.size = picture.Size(), .reachesEdges = true, .texture = card.MakeTexture(pixels)});
    } else if (!changed.IsEmpty()) {
        GraphicsCard::Update(picture.copies[0].texture, pixels, changed);
    }
    // The texture can stay the same while its pixels change; the version goes into the frame with
    // it and tells the difference.
    picture.copies[0].version = picture.version;
    return &picture.copies[0];
}

Picture::Copy Painter::TakeCopy(Picture& picture) {
    Open(); // before the picture is waited for
    Picture::Copy copy{.smallest = picture.comingScale / 2, .largest = picture.comingScale};
    Pixels pixels;
    try {
        // This empties `coming`, also when it throws, so that CopyOf can begin another one later.
        pixels = picture.coming.get();
    } catch (const std::exception& error) {
        Log::Error("{}{}{}", error.what(), subject ? ", needed by " : "", subject ? subject->Describe() : "");
        pixels = Missing();
        // Fits every scale, so a picture that failed isn't tried again for each new size.
        copy.smallest = 0;
        copy.largest = std::numeric_limits<float>::infinity();
    }
    copy.size = {pixels.width, pixels.height};
    copy.reachesEdges = ReachesEdges(pixels);
    // Last, since the pixels are given away here.
    copy.texture = card.MakeTexture(std::move(pixels));
    return copy;
}

} // namespace Engine
