#include "engine/draw/GraphicsCard.h"

#include <algorithm>
#include <stdexcept>
#include <utility>

#include <SDL_hints.h>
#include <SDL_render.h>
#include <fmt/core.h>
#include <glm/vector_relational.hpp>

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

glm::ivec2 SizeOf(SDL_Texture* texture) {
    glm::ivec2 size(0);
    SDL_QueryTexture(texture, nullptr, nullptr, &size.x, &size.y);
    return size;
}

SDL_Rect PixelsOf(const Rect& part) {
    const glm::ivec2 corner = part.low, size = part.Size();
    return {corner.x, corner.y, size.x, size.y};
}

void DivideByAlpha(Pixels& pixels) {
    for (std::size_t i = 0; i < pixels.bytes.size(); i += 4) {
        std::uint8_t* pixel = &pixels.bytes[i];
        for (int part = 0; part < 3; ++part) pixel[part] = std::uint8_t(pixel[3] ? pixel[part] * 255 / pixel[3] : 0);
    }
}

} // namespace

void GraphicsCard::Open() {
    if (renderer) return;
    // As on phones, where there is a choice; it starts soonest.
    SDL_SetHint(SDL_HINT_RENDER_DRIVER, "opengles2");
    renderer = {SDL_CreateRenderer(window, -1, 0), SDL_DestroyRenderer};
    if (!renderer) throw std::runtime_error(fmt::format("Can't draw in a window: {}", SDL_GetError()));
    SDL_RendererInfo info;
    SDL_GetRendererInfo(renderer.get(), &info);
    if (info.max_texture_width > 0) largestSide = static_cast<float>(info.max_texture_width);
    isCapable = !(info.flags & SDL_RENDERER_SOFTWARE);
    Pixels pixel(1, 1);
    pixel.bytes.assign(4, 255);
    white = MakeTexture(pixel);
}

glm::ivec2 GraphicsCard::WindowSize() const {
    glm::ivec2 size(0);
    SDL_GetWindowSizeInPixels(window, &size.x, &size.y);
    return size;
}

void GraphicsCard::Begin(glm::ivec2 size) {
    isDrawn = false;
    if (std::exchange(screenSize, size) == size) return;
    layers = {};
    hasWindowsFrame = false;
}

const GraphicsCard::Texture& GraphicsCard::Layer(Frame::Surface surface) {
    Texture& layer = layers[static_cast<std::size_t>(surface)];
    if (!layer) layer = MakeTexture(SDL_TEXTUREACCESS_TARGET, screenSize);
    return layer;
}

void GraphicsCard::Draw(const Frame& frame) {
    if (std::exchange(isDrawn, true)) return;
    Open();
    const bool isKept = inWindow && hasWindowsFrame;
    const Rect changed = isKept ? frame.PartUnlike(*inWindow) : Rect{{0, 0}, screenSize};
    if (changed.IsEmpty()) return;
    hasWindowsFrame = false;
    const SDL_Rect part = PixelsOf(changed);
    // Each surface begins without limits.
    const auto drawOn = [&](SDL_Texture* surface) {
        if (surface == SDL_GetRenderTarget(renderer.get())) return;
        SDL_SetRenderTarget(renderer.get(), surface);
        SDL_RenderSetClipRect(renderer.get(), &part);
    };
    drawOn(Layer(Frame::Surface::Screen).get());
    SetDrawColour(frame);
    SDL_RenderFillRect(renderer.get(), &part);

    for (std::size_t i = 0; i < frame.batches.size(); ++i) {
        const Frame::Batch& batch = frame.batches[i];
        const bool isLast = i + 1 == frame.batches.size();
        const std::size_t endVertex = isLast ? frame.vertices.size() : frame.batches[i + 1].firstVertex;
        const std::size_t endIndex = isLast ? frame.indices.size() : frame.batches[i + 1].firstIndex;

        // Pixels that are shown one to one need no blending with their neighbours, which is dear without a graphics
        // card.
        SDL_Texture* const texture = batch.texture.get();
        const SDL_ScaleMode wanted = batch.isSmooth ? SDL_ScaleModeLinear : SDL_ScaleModeNearest;
        SDL_ScaleMode mode;
        SDL_GetTextureScaleMode(texture, &mode);
        if (mode != wanted) {
            SDL_RenderFlush(renderer.get());
            SDL_SetTextureScaleMode(texture, wanted);
        }
        if (isCapable) SDL_SetTextureBlendMode(texture, effects[static_cast<std::size_t>(batch.effect)]);
        drawOn(Layer(batch.surface).get());
        const Frame::Vertex& first = frame.vertices[batch.firstVertex];
        SDL_RenderGeometryRaw(renderer.get(), texture, &first.position.x, sizeof(Frame::Vertex),
                              reinterpret_cast<const SDL_Color*>(&first.colour), sizeof(Frame::Vertex),
                              &first.texturePoint.x, sizeof(Frame::Vertex),
                              static_cast<int>(endVertex - batch.firstVertex), &frame.indices[batch.firstIndex],
                              static_cast<int>(endIndex - batch.firstIndex), sizeof(int));
    }
    SDL_SetRenderTarget(renderer.get(), nullptr);
}

void GraphicsCard::SetDrawColour(const Frame& frame) {
    const auto [red, green, blue, alpha] = frame.BytesOf(frame.background.WithAlpha(1));
    SDL_SetRenderDrawColor(renderer.get(), red, green, blue, alpha);
}

Pixels GraphicsCard::TakePicture(const Frame& frame) {
    Draw(frame);
    SDL_SetRenderTarget(renderer.get(), Layer(Frame::Surface::Screen).get());
    Pixels pixels(screenSize.x, screenSize.y);
    const int failure =
        SDL_RenderReadPixels(renderer.get(), nullptr, SDL_PIXELFORMAT_RGBA32, pixels.bytes.data(), 4 * screenSize.x);
    SDL_SetRenderTarget(renderer.get(), nullptr);
    if (failure) throw std::runtime_error(fmt::format("Can't take a picture of the screen: {}", SDL_GetError()));
    return pixels;
}

bool GraphicsCard::Show(Frame& frame) {
    if (frame == inWindow || (!IsOpen() && frame.batches.empty())) return false;
    Draw(frame);
    const auto [corner, size] = frame.screen;
    const SDL_Rect area{corner.x, corner.y, size.x, size.y};
    SDL_Texture* const canvas = Layer(Frame::Surface::Screen).get();
    SetDrawColour(frame);
    SDL_RenderClear(renderer.get());
    SDL_SetTextureBlendMode(canvas, SDL_BLENDMODE_NONE);
    SDL_SetTextureScaleMode(canvas, SDL_ScaleModeNearest);
    SDL_RenderCopy(renderer.get(), canvas, nullptr, &area);
    SDL_RenderPresent(renderer.get());
    if (!hasSpare) MakeSpareTextures(frame);
    if (!inWindow) inWindow.emplace();
    std::swap(frame, *inWindow);
    hasWindowsFrame = true;
    return true;
}

GraphicsCard::Texture GraphicsCard::MakeTexture(Pixels pixels) const {
    if (!isCapable) DivideByAlpha(pixels);
    const glm::ivec2 size(pixels.width, pixels.height);
    Texture texture = CoversScreen(size) ? Borrow(size) : MakeTexture(SDL_TEXTUREACCESS_STATIC, size);
    Update(texture, pixels, {{0, 0}, size});
    return texture;
}

GraphicsCard::Texture GraphicsCard::MakeTexture(int access, glm::ivec2 size) const {
    SDL_Texture* made = SDL_CreateTexture(renderer.get(), SDL_PIXELFORMAT_RGBA32, access, size.x, size.y);
    if (!isCapable) SDL_SetTextureBlendMode(made, SDL_BLENDMODE_BLEND);
    SDL_SetTextureScaleMode(made, SDL_ScaleModeLinear);
    // The renderer takes its textures with it.
    return {made, [alive = std::weak_ptr(renderer)](SDL_Texture* texture) {
                if (!alive.expired()) SDL_DestroyTexture(texture);
            }};
}

void GraphicsCard::Update(const Texture& texture, const Pixels& pixels, const Rect& part) {
    const SDL_Rect area = PixelsOf(part);
    SDL_UpdateTexture(texture.get(), &area, pixels.Row(area.y) + 4 * area.x, 4 * pixels.width);
}

GraphicsCard::Texture GraphicsCard::Borrow(glm::ivec2 size) const {
    const auto sizeOf = [](const Texture& texture) { return SizeOf(texture.get()); };
    const auto found = std::ranges::find(*spare, size, sizeOf);
    Texture texture;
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

bool GraphicsCard::CoversScreen(glm::ivec2 size) const { return glm::all(glm::greaterThanEqual(size, screenSize)); }

// Behind the first picture that has a background.
void GraphicsCard::MakeSpareTextures(const Frame& frame) {
    for (const Frame::Batch& batch : frame.batches) {
        const glm::ivec2 size = SizeOf(batch.texture.get());
        if (!CoversScreen(size)) continue;
        const std::array both{Borrow(size), Borrow(size)};
        hasSpare = true;
        return;
    }
}

} // namespace Engine
