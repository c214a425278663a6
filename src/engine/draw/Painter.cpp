#include "engine/draw/Painter.h"

#include <algorithm>
#include <array>
#include <chrono>
#include <cmath>
#include <exception>
#include <limits>
#include <span>
#include <stdexcept>
#include <utility>

#include <SDL_render.h>
#include <fmt/core.h>
#include <glm/common.hpp>
#include <glm/geometric.hpp>
#include <glm/trigonometric.hpp>
#include <glm/vec3.hpp>
#include <glm/vector_relational.hpp>

#include "engine/base/Log.h"
#include "engine/draw/LivePicture.h"
#include "engine/scene/Object.h"

namespace Engine {

namespace {

SDL_BlendMode Blending(SDL_BlendFactor drawn, SDL_BlendFactor there) {
    return SDL_ComposeCustomBlendMode(drawn, there, SDL_BLENDOPERATION_ADD, drawn, there, SDL_BLENDOPERATION_ADD);
}

// For colours that are multiplied by their alpha, by effect.
const std::array effects{Blending(SDL_BLENDFACTOR_ONE, SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA),
                         Blending(SDL_BLENDFACTOR_ZERO, SDL_BLENDFACTOR_ZERO),
                         Blending(SDL_BLENDFACTOR_ZERO, SDL_BLENDFACTOR_SRC_ALPHA),
                         Blending(SDL_BLENDFACTOR_ZERO, SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA)};

constexpr std::array<glm::vec2, 4> corners{{{0, 0}, {0, 1}, {1, 1}, {1, 0}}};

std::uint8_t Byte(float part) { return static_cast<std::uint8_t>(std::lround(std::clamp(part, 0.0f, 1.0f) * 255)); }

// `part` is counted from the lower left corner, as everything; textures begin at the upper left.
glm::vec2 TexturePoint(const Look& look, glm::vec2 part) {
    const glm::vec2 point = look.part.At(part);
    return {point.x, 1 - point.y};
}

bool IsUpright(const Placement& place) { return place.Right().y == 0 && place.Up().x == 0; }

// Otherwise the edges are transparent, and smooth however it is turned.
bool ReachesEdges(const Pixels& pixels) {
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

glm::ivec2 SizeOf(SDL_Texture* texture) {
    glm::ivec2 size(0);
    SDL_QueryTexture(texture, nullptr, nullptr, &size.x, &size.y);
    return size;
}

void DivideByAlpha(Pixels& pixels) {
    for (std::size_t i = 0; i < pixels.bytes.size(); i += 4) {
        std::uint8_t* pixel = &pixels.bytes[i];
        for (int part = 0; part < 3; ++part) pixel[part] = std::uint8_t(pixel[3] ? pixel[part] * 255 / pixel[3] : 0);
    }
}

} // namespace

Painter::Painter(SDL_Window* window) : window(window) {}

void Painter::Open() {
    if (renderer) return;
    renderer = {SDL_CreateRenderer(window, -1, 0), SDL_DestroyRenderer};
    if (!renderer) throw std::runtime_error(fmt::format("Can't draw in a window: {}", SDL_GetError()));
    SDL_RendererInfo info;
    SDL_GetRendererInfo(renderer.get(), &info);
    if (info.max_texture_width > 0) largestSide = static_cast<float>(info.max_texture_width);
    blendsMultiplied = !(info.flags & SDL_RENDERER_SOFTWARE);
    Pixels pixel(1, 1);
    pixel.bytes.assign(4, 255);
    white = MakeTexture(pixel);
}

Painter::Bytes Painter::BytesOf(Colour colour) const {
    const float alpha = std::clamp(colour.alpha, 0.0f, 1.0f);
    const float share = blendsMultiplied ? alpha : 1;
    return {Byte(colour.red * share), Byte(colour.green * share), Byte(colour.blue * share), Byte(alpha)};
}

glm::ivec2 Painter::WindowSize() const {
    glm::ivec2 size(0);
    SDL_GetWindowSizeInPixels(window, &size.x, &size.y);
    return size;
}

void Painter::Begin(const Area& screen, Colour background) {
    waitsForPictures = true;
    hasLeftOutPictures = false;
    isRendered = false;
    if (frame.screen.size != screen.size) layers = {};
    mask = {};
    visible = {{0, 0}, screen.size};
    frame.screen = screen;
    frame.background = background;
    frame.batches.clear();
    frame.vertices.clear();
    frame.indices.clear();
}

void Painter::Render() {
    if (std::exchange(isRendered, true)) return;
    Open();
    std::shared_ptr<SDL_Texture>& canvas = layers[static_cast<std::size_t>(Surface::Screen)];
    const bool isKept = canvas && inWindow && hasWindowsFrame;
    if (!canvas) canvas = MakeTexture(SDL_TEXTUREACCESS_TARGET, frame.screen.size);
    const Rect changed = isKept ? ChangedPart() : Rect{{0, 0}, frame.screen.size};
    if (changed.IsEmpty()) return;
    hasWindowsFrame = false;
    const glm::ivec2 corner = changed.low, size = changed.Size();
    const SDL_Rect part{corner.x, corner.y, size.x, size.y};
    SDL_SetRenderTarget(renderer.get(), canvas.get());
    SDL_RenderSetClipRect(renderer.get(), &part);
    SetDrawColour(frame.background);
    SDL_RenderFillRect(renderer.get(), &part);

    for (std::size_t i = 0; i < frame.batches.size(); ++i) {
        const auto& [texture, version, isSmooth, target, effect, firstVertex, firstIndex] = frame.batches[i];
        const bool isLast = i + 1 == frame.batches.size();
        const std::size_t endVertex = isLast ? frame.vertices.size() : frame.batches[i + 1].firstVertex;
        const std::size_t endIndex = isLast ? frame.indices.size() : frame.batches[i + 1].firstIndex;

        // Pixels that are shown one to one need no blending with their neighbours, which is dear without a graphics
        // card.
        const SDL_ScaleMode wanted = isSmooth ? SDL_ScaleModeLinear : SDL_ScaleModeNearest;
        SDL_ScaleMode mode;
        SDL_GetTextureScaleMode(texture.get(), &mode);
        if (mode != wanted) {
            SDL_RenderFlush(renderer.get());
            SDL_SetTextureScaleMode(texture.get(), wanted);
        }
        if (blendsMultiplied) SDL_SetTextureBlendMode(texture.get(), effects[static_cast<std::size_t>(effect)]);
        SDL_Texture* layer = layers[static_cast<std::size_t>(target)].get();
        if (layer != SDL_GetRenderTarget(renderer.get())) SDL_SetRenderTarget(renderer.get(), layer);
        const Vertex& first = frame.vertices[firstVertex];
        SDL_RenderGeometryRaw(renderer.get(), texture.get(), &first.position.x, sizeof(Vertex),
                              reinterpret_cast<const SDL_Color*>(&first.colour), sizeof(Vertex), &first.texturePoint.x,
                              sizeof(Vertex), static_cast<int>(endVertex - firstVertex), &frame.indices[firstIndex],
                              static_cast<int>(endIndex - firstIndex), sizeof(int));
    }
    SDL_SetRenderTarget(renderer.get(), nullptr);
}

void Painter::SetDrawColour(Colour colour) {
    const auto [red, green, blue, alpha] = BytesOf(colour.WithAlpha(1));
    SDL_SetRenderDrawColor(renderer.get(), red, green, blue, alpha);
}

// The part in which the frame differs from the one in the window: around all triangles that do. Counted from the upper
// left corner.
Rect Painter::ChangedPart() const {
    const Rect screen{{0, 0}, frame.screen.size};
    const Frame& before = *inWindow;
    const bool isAlike = frame.screen == before.screen && frame.background == before.background &&
                         frame.batches == before.batches && frame.indices == before.indices &&
                         frame.vertices.size() == before.vertices.size();
    if (!isAlike) return screen;

    Rect changed{screen.high, screen.low};
    for (std::size_t i = 0; i < frame.batches.size(); ++i) {
        const std::size_t first = frame.batches[i].firstVertex;
        const std::size_t end = i + 1 < frame.batches.size() ? frame.batches[i + 1].firstIndex : frame.indices.size();
        for (std::size_t k = frame.batches[i].firstIndex; k < end; k += 3) {
            const auto triangle = std::span(frame.indices).subspan(k, 3);
            const auto isSame = [&](int at) { return frame.vertices[first + at] == before.vertices[first + at]; };
            if (std::ranges::all_of(triangle, isSame)) continue;
            for (const int at : triangle) {
                for (const Frame* each : {&frame, &before}) {
                    const glm::vec2 point = each->vertices[first + at].position;
                    changed.low = glm::min(changed.low, glm::floor(point));
                    changed.high = glm::max(changed.high, glm::ceil(point));
                }
            }
        }
    }
    return changed.Overlap(screen);
}

Pixels Painter::TakePicture() {
    Render();
    SDL_SetRenderTarget(renderer.get(), layers[static_cast<std::size_t>(Surface::Screen)].get());
    const glm::ivec2 size = frame.screen.size;
    Pixels pixels(size.x, size.y);
    const int failure =
        SDL_RenderReadPixels(renderer.get(), nullptr, SDL_PIXELFORMAT_RGBA32, pixels.bytes.data(), 4 * size.x);
    SDL_SetRenderTarget(renderer.get(), nullptr);
    if (failure) throw std::runtime_error(fmt::format("Can't take a picture of the screen: {}", SDL_GetError()));
    return pixels;
}

bool Painter::Show() {
    if (frame == inWindow || (!IsOpen() && frame.batches.empty())) return false;
    Render();
    const auto [corner, size] = frame.screen;
    const SDL_Rect area{corner.x, corner.y, size.x, size.y};
    SDL_Texture* const canvas = layers[static_cast<std::size_t>(Surface::Screen)].get();
    SetDrawColour(frame.background);
    SDL_RenderClear(renderer.get());
    SDL_SetTextureBlendMode(canvas, SDL_BLENDMODE_NONE);
    SDL_SetTextureScaleMode(canvas, SDL_ScaleModeNearest);
    SDL_RenderCopy(renderer.get(), canvas, nullptr, &area);
    SDL_RenderPresent(renderer.get());
    if (!hasSpare) MakeSpareTextures();
    if (!inWindow) inWindow.emplace();
    std::swap(frame, *inWindow);
    hasWindowsFrame = true;
    return true;
}

void Painter::Use(const std::shared_ptr<SDL_Texture>& texture, bool isSmooth, Effect effect, int version) {
    if (!frame.batches.empty()) {
        const Frame::Batch& last = frame.batches.back();
        if (last.texture == texture && last.isSmooth == isSmooth && last.surface == surface && last.effect == effect) {
            return;
        }
    }
    frame.batches.push_back({texture, version, isSmooth, surface, effect, frame.vertices.size(), frame.indices.size()});
}

void Painter::UseColour(Effect effect) {
    Open();
    Use(white, false, effect);
}

void Painter::AddVertex(glm::vec2 point, Bytes colour, glm::vec2 texturePoint) {
    // The screen's y axis points up, the renderer's down.
    point.y = static_cast<float>(frame.screen.size.y) - point.y;
    frame.vertices.push_back({point, colour, texturePoint});
}

void Painter::Draw(Picture& picture, const Placement& place, const Rect& area, const Look& look) {
    if (preparing != Pictures::All && (look.tint.alpha <= 0 || !IsSeen(place, area))) return;
    const glm::vec2 size = picture.Size() * glm::abs(look.part.Size()); // mirrored ones go backwards
    if (size.x <= 0 || size.y <= 0) return;

    const glm::vec2 shown = glm::vec2(glm::length(place.Right()), glm::length(place.Up())) * glm::abs(area.Size());
    const bool isPlain = IsUpright(place) && place.Right().x > 0 && place.Up().y > 0;
    const bool exactly = isPlain && (look.sharp || FillsScreen(place, area));
    const float scale = std::max(shown.x / size.x, shown.y / size.y);
    if (scale <= 0) return;
    Picture::Copy* copy = CopyOf(picture, scale, exactly);
    if (!copy || preparing) return;
    const bool isExact = exactly && glm::all(glm::lessThan(glm::abs(copy->size - shown), glm::vec2(1.5f)));
    Use(copy->texture, !isExact, Effect::Cover, copy->version);
    if (isExact) {
        const glm::vec2 low = glm::round(place * area.low);
        AddQuad(Placement(), {low, low + copy->size}, look);
    } else if (look.corner > 0 || (copy->reachesEdges && !IsUpright(place))) {
        AddShape(place, area, look);
    } else {
        AddQuad(place, area, look);
    }
}

void Painter::Fill(const Placement& place, const Rect& area, const Look& look) {
    if (preparing || look.tint.alpha <= 0 || !IsSeen(place, area)) return;
    UseColour();
    AddShape(place, area, look);
}

// A strip with a rim of one pixel on both sides, in which it fades out.
void Painter::DrawRibbon(const Placement& place, std::span<const RibbonPoint> points) {
    if (preparing || points.size() < 2) return;
    UseColour();
    const float pixel = 1 / glm::length(place.Up());
    const int first = NextVertex();
    glm::vec2 side(0);
    for (std::size_t i = 0; i < points.size(); ++i) {
        const auto& [point, width, tint] = points[i];
        const glm::vec2 way = points[std::min(i + 1, points.size() - 1)].place - points[i > 0 ? i - 1 : 0].place;
        if (way != glm::vec2(0)) side = glm::normalize(glm::vec2(-way.y, way.x));
        const float half = width / 2;
        const Bytes full = BytesOf(tint), faded = BytesOf(tint.WithAlpha(0));
        AddVertex(place * (point - side * (half + pixel)), faded, {0, 0});
        AddVertex(place * (point - side * half), full, {0, 0});
        AddVertex(place * (point + side * half), full, {0, 0});
        AddVertex(place * (point + side * (half + pixel)), faded, {0, 0});
    }
    for (int i = first; i + 4 < NextVertex(); i += 4) {
        for (const int at : {i, i + 1, i + 2}) {
            frame.indices.insert(frame.indices.end(), {at, at + 1, at + 5, at, at + 5, at + 4});
        }
    }
}

void Painter::AddQuad(const Placement& place, const Rect& area, const Look& look) {
    const int first = NextVertex();
    for (const glm::vec2 corner : corners) {
        AddVertex(place * area.At(corner), BytesOf(look.tint), TexturePoint(look, corner));
    }
    frame.indices.insert(frame.indices.end(), {first + 1, first + 2, first + 3, first + 1, first + 3, first});
}

// A fan of triangles around the centre, and a rim of one pixel in which the shape fades out: that keeps turned and
// rounded edges smooth.
void Painter::AddShape(const Placement& place, const Rect& area, const Look& look) {
    const glm::vec2 half = glm::abs(area.Size()) * 0.5f;
    const glm::vec2 pixel(1 / glm::length(place.Right()), 1 / glm::length(place.Up()));
    const float radius = std::clamp(look.corner, 0.0f, std::min(half.x, half.y));
    const int steps = radius > 0 ? static_cast<int>(std::clamp(radius / pixel.x / 2, 2.0f, 16.0f)) : 0;

    const Bytes tint = BytesOf(look.tint), faded = BytesOf(look.tint.WithAlpha(0));
    const auto add = [&](glm::vec2 fromCentre, Bytes colour) {
        const glm::vec2 part = glm::clamp(fromCentre / half * 0.5f + 0.5f, 0.0f, 1.0f);
        AddVertex(place * (area.Centre() + fromCentre), colour, TexturePoint(look, part));
    };
    const int centre = NextVertex();
    add({0, 0}, tint);
    for (int corner = 0; corner < 4; ++corner) {
        const glm::vec2 side(corner == 0 || corner == 3 ? 1 : -1, corner < 2 ? 1 : -1);
        for (int step = 0; step <= steps; ++step) {
            const float angle =
                glm::radians(90.0f) * (static_cast<float>(corner) + static_cast<float>(step) / std::max(steps, 1));
            const glm::vec2 outwards = steps > 0 ? glm::vec2(std::cos(angle), std::sin(angle)) : side;
            const glm::vec2 onEdge = side * (half - radius) + outwards * radius;
            add(onEdge - outwards * pixel * 0.5f, tint);
            add(onEdge + outwards * pixel * 0.5f, faded);
        }
    }
    const int count = 4 * (steps + 1);
    for (int i = 0; i < count; ++i) {
        const int inside = centre + 1 + 2 * i, next = centre + 1 + 2 * ((i + 1) % count);
        frame.indices.insert(frame.indices.end(),
                             {centre, inside, next, inside, inside + 1, next + 1, inside, next + 1, next});
    }
}

void Painter::Prepare(Pictures which, const std::function<void()>& draw) {
    preparing = which;
    draw();
    preparing.reset();
}

void Painter::DrawMask(const std::function<void()>& draw) {
    if (preparing) return draw();
    Open();
    if (blendsMultiplied) mask = DrawLayer(Surface::Mask, draw);
}

void Painter::DrawMasked(Side side, const std::function<void()>& draw) {
    if (preparing || !blendsMultiplied) return draw();
    const Rect screen = visible;
    if (side == Side::Inside) visible = mask;
    const Rect drawn = DrawLayer(Surface::Masked, draw), cut = drawn.Overlap(mask);
    visible = screen;
    surface = Surface::Masked;
    AddLayer(Surface::Mask, cut, side == Side::Inside ? Effect::KeepInside : Effect::KeepOutside);
    surface = Surface::Screen;
    AddLayer(Surface::Masked, side == Side::Inside ? cut : drawn, Effect::Cover);
}

Rect Painter::DrawLayer(Surface layer, const std::function<void()>& draw) {
    std::shared_ptr<SDL_Texture>& texture = layers[static_cast<std::size_t>(layer)];
    const glm::vec2 size = frame.screen.size;
    if (!texture) texture = MakeTexture(SDL_TEXTUREACCESS_TARGET, frame.screen.size);

    surface = layer;
    UseColour(Effect::Clear);
    const std::size_t cleared = frame.vertices.size();
    AddQuad({}, {}, {});
    const std::size_t first = frame.vertices.size();
    draw();
    surface = Surface::Screen;

    // Only now is it known how much there is to clear.
    Rect drawn{size, {0, 0}};
    for (std::size_t i = first; i < frame.vertices.size(); ++i) {
        glm::vec2 point = frame.vertices[i].position;
        point.y = size.y - point.y;
        drawn.low = glm::min(drawn.low, glm::floor(point));
        drawn.high = glm::max(drawn.high, glm::ceil(point));
    }
    drawn = drawn.Overlap(visible);
    for (std::size_t i = 0; i < corners.size(); ++i) {
        const glm::vec2 corner = drawn.At(corners[i]);
        frame.vertices[cleared + i].position = {corner.x, size.y - corner.y};
    }
    return drawn;
}

void Painter::AddLayer(Surface layer, const Rect& part, Effect effect) {
    if (part.IsEmpty()) return;
    Use(layers[static_cast<std::size_t>(layer)], false, effect);
    const glm::vec2 size = frame.screen.size;
    AddQuad({}, part, {.part = {part.low / size, part.high / size}});
}

bool Painter::IsSeen(const Placement& place, const Rect& area) const {
    if (place.Right().x * place.Up().y == place.Right().y * place.Up().x) return false; // squeezed flat
    glm::vec2 low(std::numeric_limits<float>::max()), high(-low);
    for (const glm::vec2 corner : corners) {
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
    if (std::exchange(picture.painter, number) != number) picture.copies.clear();
    if (LivePicture* live = picture.AsLive()) return preparing ? nullptr : CopyOf(*live);

    const glm::vec2 size = picture.Size(), screen = frame.screen.size;
    // However much a picture is enlarged, a copy has the pixels of four screens at most.
    const float largest = std::min({picture.LargestScale(), largestSide / std::max(size.x, size.y),
                                    2 * std::sqrt(screen.x * screen.y / (size.x * size.y))});
    scale = std::min(scale, largest);
    for (;;) {
        for (Picture::Copy& copy : picture.copies) {
            if (scale >= copy.smallest && scale <= copy.largest * 1.001f) return &copy;
        }
        if (!picture.coming.valid()) {
            picture.comingScale = exactly && picture.copies.empty() ? scale : std::min(scale * 1.2f, largest);
            picture.coming = picture.Make(picture.comingScale);
        }
        if (preparing) return nullptr;
        const bool isMissing = picture.coming.wait_for(std::chrono::seconds(0)) == std::future_status::timeout;
        if (isMissing && !waitsForPictures) break;
        picture.copies.push_back(TakeCopy(picture));
    }
    if (!picture.copies.empty()) return &picture.copies.back();
    hasLeftOutPictures = true;
    return nullptr;
}

// Only what has changed goes to the graphics card, into the same texture.
Picture::Copy* Painter::CopyOf(LivePicture& picture) {
    Open();
    const Pixels& pixels = picture.pixels;
    const Rect changed = std::exchange(picture.changed, {});
    const bool fits = !picture.copies.empty() && picture.copies[0].size == picture.Size();
    if (!fits || (!blendsMultiplied && !changed.IsEmpty())) {
        picture.copies.clear();
        picture.copies.push_back({.size = picture.Size(), .reachesEdges = true, .texture = MakeTexture(pixels)});
    } else if (!changed.IsEmpty()) {
        const glm::ivec2 corner = changed.low, size = changed.Size();
        const SDL_Rect part{corner.x, corner.y, size.x, size.y};
        SDL_UpdateTexture(picture.copies[0].texture.get(), &part, pixels.Row(corner.y) + 4 * corner.x,
                          4 * pixels.width);
    }
    picture.copies[0].version = picture.version;
    return &picture.copies[0];
}

Picture::Copy Painter::TakeCopy(Picture& picture) {
    Open(); // before the picture is waited for
    Picture::Copy copy{.smallest = picture.comingScale / 2, .largest = picture.comingScale};
    Pixels pixels;
    try {
        pixels = picture.coming.get();
    } catch (const std::exception& error) {
        Log::Error("{}{}{}", error.what(), subject ? ", needed by " : "", subject ? subject->Describe() : "");
        pixels = Missing();
        copy.smallest = 0;
        copy.largest = std::numeric_limits<float>::infinity();
    }
    copy.size = {pixels.width, pixels.height};
    copy.reachesEdges = ReachesEdges(pixels);
    copy.texture = MakeTexture(std::move(pixels));
    return copy;
}

std::shared_ptr<SDL_Texture> Painter::MakeTexture(Pixels pixels) const {
    if (!blendsMultiplied) DivideByAlpha(pixels);
    const glm::ivec2 size(pixels.width, pixels.height);
    const auto texture = CoversScreen(size) ? Borrow(size) : MakeTexture(SDL_TEXTUREACCESS_STATIC, size);
    SDL_UpdateTexture(texture.get(), nullptr, pixels.bytes.data(), 4 * pixels.width);
    return texture;
}

std::shared_ptr<SDL_Texture> Painter::MakeTexture(int access, glm::ivec2 size) const {
    SDL_Texture* made = SDL_CreateTexture(renderer.get(), SDL_PIXELFORMAT_RGBA32, access, size.x, size.y);
    if (!blendsMultiplied) SDL_SetTextureBlendMode(made, SDL_BLENDMODE_BLEND);
    SDL_SetTextureScaleMode(made, SDL_ScaleModeLinear);
    // The renderer takes its textures with it.
    return {made, [alive = std::weak_ptr(renderer)](SDL_Texture* texture) {
                if (!alive.expired()) SDL_DestroyTexture(texture);
            }};
}

std::shared_ptr<SDL_Texture> Painter::Borrow(glm::ivec2 size) const {
    const auto sizeOf = [](const std::shared_ptr<SDL_Texture>& texture) { return SizeOf(texture.get()); };
    const auto found = std::ranges::find(*spare, size, sizeOf);
    std::shared_ptr<SDL_Texture> texture;
    if (found == spare->end()) {
        texture = MakeTexture(SDL_TEXTUREACCESS_STATIC, size);
    } else {
        texture = std::move(*found);
        spare->erase(found);
    }
    SDL_Texture* const borrowed = texture.get();
    return {borrowed, [texture, owner = std::weak_ptr(spare)](SDL_Texture*) {
                const auto all = owner.lock();
                if (!all) return;
                if (all->size() == mostSpare) all->erase(all->begin());
                all->push_back(texture);
            }};
}

bool Painter::CoversScreen(glm::ivec2 size) const { return glm::all(glm::greaterThanEqual(size, frame.screen.size)); }

// Behind the loading picture, which is the first that is shown.
void Painter::MakeSpareTextures() {
    for (const Frame::Batch& batch : frame.batches) {
        const glm::ivec2 size = SizeOf(batch.texture.get());
        if (!CoversScreen(size)) continue;
        const std::array both{Borrow(size), Borrow(size)};
        hasSpare = true;
        return;
    }
}

} // namespace Engine
