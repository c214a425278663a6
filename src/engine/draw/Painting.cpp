/*
 * Paints soft-edged strokes into a live picture. A stroke starts as a dot, grows by short straight
 * pieces along a curve, and gets its last piece when it ends; each piece is blended by `DrawLine`.
 * The blending starts from `before`, the picture without the present painter's unsettled paint,
 * and `coverage` holds how strongly each pixel has been covered since. `Settle` makes the present
 * pixels the new `before` when another finger paints or a stroke ends.
 */
#include "engine/draw/Painting.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <utility>

#include <glm/geometric.hpp>

namespace Engine {

namespace {

using Colour8 = std::array<std::uint8_t, 4>;

// Where strokes nearly touch, a line thinner than a hair would stay between them.
void CloseGaps(Pixels& pixels, glm::ivec2 low, glm::ivec2 high, const Colour8& paint) {
    // Compares all four bytes exactly. Pixels outside the picture count as unpainted and are never
    // read.
    const auto isPainted = [&](glm::ivec2 at) {
        const bool isInside = at.x >= 0 && at.y >= 0 && at.x < pixels.width && at.y < pixels.height;
        return isInside && std::equal(paint.begin(), paint.end(), pixels.Row(at.y) + 4 * at.x);
    };
    for (int y = low.y; y < high.y; ++y) {
        for (int x = low.x; x < high.x; ++x) {
            const glm::ivec2 at(x, y);
            if (isPainted(at)) continue;
            for (const glm::ivec2 way : {glm::ivec2(1, 0), glm::ivec2(0, 1), glm::ivec2(1, 1), glm::ivec2(1, -1)}) {
                // Looks up to two pixels both ways. With paint in columns 4 and 7, column 5 finds
                // both and is filled, and column 6 then finds column 5.
                const bool isBetween = (isPainted(at + way) || isPainted(at + 2 * way)) &&
                                       (isPainted(at - way) || isPainted(at - 2 * way));
                if (isBetween) std::ranges::copy(paint, pixels.Row(y) + 4 * x);
            }
        }
    }
}

} // namespace

// `coverage` has one byte for each four of `before`, which has to be declared first so that its
// size is known here.
Painting::Painting(glm::ivec2 size)
    : LivePicture(Pixels(size.x, size.y)), before(size.x, size.y), coverage(before.bytes.size() / 4) {}

void Painting::Begin(glm::vec2 point, Colour colour, float width, int finger) {
    // A finger has at most one stroke, as the searches by finger find only the first.
    End(finger);
    strokes.push_back({finger, colour, width / 2, point, point});
    DrawLine(strokes.back(), point);
}

void Painting::Continue(glm::vec2 point, int finger) {
    const auto stroke = std::ranges::find(strokes, finger, &Stroke::finger);
    if (stroke == strokes.end()) return;
    // A quadratic curve to the middle between the last two points, with the older one as its
    // corner. For points at 0, 10 and 20, the first call paints from 0 to 5, the second from 5 to
    // 15.
    const glm::vec2 from = stroke->end, corner = stroke->last, to = (corner + point) * 0.5f;
    const float length = glm::distance(from, corner) + glm::distance(corner, to);
    // Pieces are about half a radius long, but not planned below 3 pixels: a radius of 10 and a
    // length of 40 give 8 steps. The limit of 50 bounds the work after a long jump.
    const int steps = static_cast<int>(std::clamp(length / std::max(stroke->radius / 2, 3.0f), 1.0f, 50.0f));
    for (int step = 1; step <= steps; ++step) {
        const float part = static_cast<float>(step) / static_cast<float>(steps);
        const glm::vec2 next = glm::mix(glm::mix(from, corner, part), glm::mix(corner, to, part), part);
        DrawLine(*stroke, next);
        // `DrawLine` starts at `end`, so it has to move on after each piece.
        stroke->end = next;
    }
    stroke->last = point;
}

void Painting::End(int finger) {
    const auto stroke = std::ranges::find(strokes, finger, &Stroke::finger);
    if (stroke == strokes.end()) return;
    // Paints the half step that `Continue` held back. This has to come before the stroke is
    // erased.
    DrawLine(*stroke, stroke->last);
    strokes.erase(stroke);
    Settle();
}

// Whoever paints now covers what is there.
void Painting::Settle() {
    // Only the part in `changed` can differ from `before`, so the rest is not copied.
    if (changed.IsEmpty()) return;
    const glm::ivec2 low = changed.low, high = changed.high;
    for (int y = low.y; y < high.y; ++y) {
        std::copy_n(Now().Row(y) + 4 * low.x, 4 * (high.x - low.x), before.Row(y) + 4 * low.x);
        std::fill_n(&coverage[y * before.width + low.x], high.x - low.x, 0);
    }
    changed = {};
}

void Painting::DrawLine(const Stroke& stroke, glm::vec2 to) {
    // The other finger's paint has to be settled before this line touches `changed` and
    // `coverage`, or the two strokes would count as one.
    if (std::exchange(painter, stroke.finger) != stroke.finger) Settle();
    const Colour& colour = stroke.colour;
    const float radius = stroke.radius;
    // To columns and rows, which are counted from the top, by the middle of each pixel.
    const auto place = [&](glm::vec2 point) { return glm::vec2(point.x, Size().y - point.y) - 0.5f; };
    const glm::vec2 from = place(stroke.end);
    const glm::vec2 line = place(to) - from;
    const float square = glm::dot(line, line);
    // The soft edge ends half a pixel beyond the radius; the rest is room for rounding. The
    // overlap below keeps all rows and columns inside the picture.
    const float reach = radius + 1;
    const Rect part =
        Rect{glm::floor(glm::min(from, from + line) - reach), glm::ceil(glm::max(from, from + line) + reach)}.Overlap(
            {{0, 0}, Size()});
    if (part.IsEmpty()) return;
    changed = changed.IsEmpty() ? part : Rect{glm::min(changed.low, part.low), glm::max(changed.high, part.high)};

    Pixels& pixels = Change(part);
    const glm::ivec2 low = part.low, high = part.high;
    const float paint[4] = {colour.red * 255, colour.green * 255, colour.blue * 255, 255};
    for (int y = low.y; y < high.y; ++y) {
        for (int x = low.x; x < high.x; ++x) {
            const glm::vec2 way = glm::vec2(x, y) - from;
            // The nearest point of the line, as a part of its length. Holding it between 0 and 1
            // makes the ends round; a line without length is a dot, and must not be divided by.
            const float along = square > 0 ? std::clamp(glm::dot(way, line) / square, 0.0f, 1.0f) : 0;
            // With a radius of 5, a pixel at distance 4.5 is fully covered, at 5 half, and at 5.5
            // not at all.
            const float covered = std::clamp(radius + 0.5f - glm::distance(way, line * along), 0.0f, 1.0f);
            std::uint8_t& most = coverage[y * pixels.width + x];
            const auto now = static_cast<std::uint8_t>(covered * 255);
            // Only the strongest coverage counts, so overlapping pieces of a see-through stroke
            // don't add up.
            if (now <= most) continue;
            most = now;
            const float share = covered * colour.alpha;
            for (int i = 0; i < 4; ++i) {
                const float there = before.Row(y)[4 * x + i];
                // Mixes all four parts alike, which keeps colours multiplied by alpha: red at
                // alpha 0.5 on an empty pixel gives 128 for both red and alpha.
                pixels.Row(y)[4 * x + i] = static_cast<std::uint8_t>(there + (paint[i] - there) * share + 0.5f);
            }
        }
    }
    // Gaps are found by the exact colour, which see-through paint doesn't have, as it mixes with
    // what lies below.
    if (colour.alpha < 1) return;
    Colour8 opaque;
    std::ranges::transform(paint, opaque.begin(), [](float part) { return static_cast<std::uint8_t>(part + 0.5f); });
    CloseGaps(pixels, low, high, opaque);
}

} // namespace Engine
