#include "engine/draw/Frame.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <utility>

#include <glm/common.hpp>
#include <glm/geometric.hpp>
#include <glm/trigonometric.hpp>

namespace Engine {

namespace {

constexpr std::array<glm::vec2, 4> corners{{{0, 0}, {0, 1}, {1, 1}, {1, 0}}};

std::uint8_t Byte(float part) { return static_cast<std::uint8_t>(std::lround(std::clamp(part, 0.0f, 1.0f) * 255)); }

// `part` is counted from the lower left corner, as everything; textures begin at the upper left.
glm::vec2 TexturePoint(const Look& look, glm::vec2 part) {
    const glm::vec2 point = look.part.At(part);
    return {point.x, 1 - point.y};
}

void Include(Rect& area, glm::vec2 point) {
    area.low = glm::min(area.low, glm::floor(point));
    area.high = glm::max(area.high, glm::ceil(point));
}

} // namespace

void Frame::Begin(const Area& area, Colour colour) {
    screen = area;
    background = colour;
    batches.clear();
    vertices.clear();
    indices.clear();
}

void Frame::Use(Batch batch) {
    if (!batches.empty()) {
        const Batch& last = batches.back();
        if (last.texture == batch.texture && last.isSmooth == batch.isSmooth && last.surface == batch.surface &&
            last.effect == batch.effect) {
            return;
        }
    }
    batch.firstVertex = vertices.size();
    batch.firstIndex = indices.size();
    batches.push_back(std::move(batch));
}

Frame::Bytes Frame::BytesOf(Colour colour) const {
    const float alpha = std::clamp(colour.alpha, 0.0f, 1.0f);
    const float share = multipliesColours ? alpha : 1;
    return {Byte(colour.red * share), Byte(colour.green * share), Byte(colour.blue * share), Byte(alpha)};
}

void Frame::AddVertex(glm::vec2 point, Bytes colour, glm::vec2 texturePoint) {
    vertices.push_back({Turned(point), colour, texturePoint});
}

void Frame::AddQuad(const Placement& place, const Rect& area, const Look& look) {
    const int first = NextVertex();
    for (const glm::vec2 corner : corners) {
        AddVertex(place * area.At(corner), BytesOf(look.tint), TexturePoint(look, corner));
    }
    indices.insert(indices.end(), {first + 1, first + 2, first + 3, first + 1, first + 3, first});
}

void Frame::MoveQuad(std::size_t firstVertexOfIt, const Rect& area) {
    for (std::size_t i = 0; i < corners.size(); ++i) {
        vertices[firstVertexOfIt + i].position = Turned(area.At(corners[i]));
    }
}

// A fan of triangles around the centre, and a rim of one pixel in which the shape fades out.
void Frame::AddShape(const Placement& place, const Rect& area, const Look& look) {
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
        indices.insert(indices.end(), {centre, inside, next, inside, inside + 1, next + 1, inside, next + 1, next});
    }
}

// A strip with a rim of one pixel on both sides, in which it fades out.
void Frame::AddRibbon(const Placement& place, std::span<const RibbonPoint> points) {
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
            indices.insert(indices.end(), {at, at + 1, at + 5, at, at + 5, at + 4});
        }
    }
}

Rect Frame::PartSince(std::size_t vertex) const {
    Rect part{screen.size, {0, 0}};
    for (; vertex < vertices.size(); ++vertex) Include(part, Turned(vertices[vertex].position));
    return part;
}

Rect Frame::PartUnlike(const Frame& before) const {
    const Rect all{{0, 0}, screen.size};
    const bool isAlike = screen == before.screen && background == before.background && batches == before.batches &&
                         indices == before.indices && vertices.size() == before.vertices.size();
    if (!isAlike) return all;

    Rect part{all.high, all.low};
    for (std::size_t i = 0; i < batches.size(); ++i) {
        const std::size_t first = batches[i].firstVertex;
        const std::size_t end = i + 1 < batches.size() ? batches[i + 1].firstIndex : indices.size();
        for (std::size_t k = batches[i].firstIndex; k < end; k += 3) {
            const auto triangle = std::span(indices).subspan(k, 3);
            const auto isSame = [&](int at) { return vertices[first + at] == before.vertices[first + at]; };
            if (std::ranges::all_of(triangle, isSame)) continue;
            for (const int at : triangle) {
                Include(part, vertices[first + at].position);
                Include(part, before.vertices[first + at].position);
            }
        }
    }
    return part.Overlap(all);
}

} // namespace Engine
