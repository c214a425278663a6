/*
 * Draws a soft outline around the sprite of the SpriteRenderer on the same object. Draw keeps an
 * OutlinePicture for the present sprite and settings, and hands it to Painter like other pictures.
 * When Painter asks for pixels, Make has the sprite made at that scale in the background and
 * passes them to Outline.
 */
#include "engine/draw/OutlineGlow.h"

#include <algorithm>
#include <cmath>

#include "engine/base/Background.h"
#include "engine/draw/Painter.h"
#include "engine/scene/ClassTable.h"

namespace Engine {

COMPONENT(OutlineGlow, Visual, FIELDS(outlineWidth, alphaThreshold) OPERATIONS(SetOutlineWidth))

namespace {

// White around all that is there, softer outwards.
Pixels Outline(const Pixels& sprite, float width, int room, float threshold) {
    Pixels outline(sprite.width + 2 * room, sprite.height + 2 * room);
    const auto alphaAt = [&](int x, int y) {
        // Outside the sprite all is transparent, so pixels on its border count as edges too.
        return x < 0 || y < 0 || x >= sprite.width || y >= sprite.height ? 0 : sprite.Row(y)[4 * x + 3];
    };
    // The test against 0 matters when the threshold is 0: empty pixels would count otherwise.
    const auto isThere = [&](int x, int y) { return alphaAt(x, y) > 0 && alphaAt(x, y) >= threshold * 255; };
    for (int y = 0; y < sprite.height; ++y) {
        for (int x = 0; x < sprite.width; ++x) {
            // Inner pixels are left out, which saves most of the work on large sprites.
            const bool isEdge =
                isThere(x, y) && !(isThere(x - 1, y) && isThere(x + 1, y) && isThere(x, y - 1) && isThere(x, y + 1));
            if (!isEdge) continue;
            for (int down = -room; down <= room; ++down) {
                std::uint8_t* row = outline.Row(y + room + down) + 4 * (x + room);
                for (int right = -room; right <= room; ++right) {
                    const float distance = std::hypot(static_cast<float>(right), static_cast<float>(down));
                    // With a width of 4 the light is full up to a distance of 2, and gone at 4.5.
                    const float light = std::clamp((width + 0.5f - distance) / (width * 0.5f + 0.5f), 0.0f, 1.0f);
                    std::uint8_t& alpha = row[4 * right + 3];
                    // The brightest wins, so that the discs of neighbouring edge pixels don't add
                    // up.
                    alpha = std::max(alpha, static_cast<std::uint8_t>(light * 255));
                }
            }
        }
    }
    // The sprite itself stays free; its colours are those of its alpha.
    for (int y = 0; y < outline.height; ++y) {
        for (int x = 0; x < outline.width; ++x) {
            std::uint8_t* pixel = outline.Row(y) + 4 * x;
            // Alpha 200 under a sprite pixel of alpha 51 becomes 160; under an opaque one it
            // becomes 0.
            std::fill_n(pixel, 4, static_cast<std::uint8_t>(pixel[3] * (255 - alphaAt(x - room, y - room)) / 255));
        }
    }
    return outline;
}

} // namespace

class OutlinePicture final : public Picture {
public:
    OutlinePicture(Asset<Sprite> sprite, int width, float threshold)
        : sprite(std::move(sprite)), width(width), threshold(threshold) {}

    bool Is(const Asset<Sprite>& otherSprite, int otherWidth, float otherThreshold) const {
        return sprite == otherSprite && width == otherWidth && threshold == otherThreshold;
    }

    // The margin on each side leaves room for the soft rim, which reaches half a pixel beyond the
    // width.
    glm::vec2 Size() const override { return sprite->Size() + 2 * (static_cast<float>(width) + margin); }
    std::future<Pixels> Make(float scale) const override {
        // The task holds copies of what it needs and not `this`, since Draw may replace the
        // picture while it is being made.
        return InBackground([make = sprite->Maker(scale), size = sprite->Size().x, wide = static_cast<float>(width),
                             threshold = threshold] {
            const Pixels pixels = make();
            const float made = static_cast<float>(pixels.width) / size; // scale
            // Width and margin grow with the scale: a sprite of 100 made 200 wide turns a width of
            // 4 into 8 and the room into 10.
            return Outline(pixels, wide * made, static_cast<int>(std::lround((wide + margin) * made)), threshold);
        });
    }
    float LargestScale() const override { return sprite->LargestScale(); }

private:
    static constexpr float margin = 1;

    Asset<Sprite> sprite;
    int width;
    float threshold;
};

// The glow is sorted with its sprite.
DrawingOrder OutlineGlow::Order() const {
    const Ref<SpriteRenderer> shown = object->Get<SpriteRenderer>();
    return shown ? shown->Order() : DrawingOrder{};
}

void OutlineGlow::Draw(Painter& painter, const Placement& place) {
    const Ref<SpriteRenderer> shown = object->Get<SpriteRenderer>();
    if (!shown || !shown->IsLive() || !shown->sprite || outlineWidth <= 0) return;
    if (!picture || !picture->Is(shown->sprite, outlineWidth, alphaThreshold)) {
        picture = std::make_shared<OutlinePicture>(shown->sprite, outlineWidth, alphaThreshold);
    }
    // The picture is larger than the sprite by its room, so the area grows alike: 110 to 100 with
    // bounds up to 0.5 gives 0.55.
    const glm::vec2 half = picture->Size() / shown->sprite->Size() * shown->Bounds().high;
    painter.Draw(*picture, place, {-half, half}, {.tint = colour});
}

} // namespace Engine
