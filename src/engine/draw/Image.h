#pragma once

#include "engine/assets/Asset.h"
#include "engine/base/Fraction.h"
#include "engine/draw/Graphic.h"
#include "engine/draw/Sprite.h"

namespace Engine {

ENUMERATION(FillSide, Left, Right, Bottom, Top)

// A picture of the interface, or an area of plain colour when it has no sprite.
class Image : public Graphic, public IHitTarget {
public:
    Asset<Sprite> sprite;
    bool keepAspect = false;            // else the picture is stretched to the rectangle
    Fraction fill = 1;                  // how much of it is shown…
    FillSide fillFrom = FillSide::Left; // …beginning at this side
    bool blocksInput = false;           // keeps touches from all that lies behind, however transparent it is

    void Draw(Painter& painter, const Placement& place) override;
    bool Contains(const ScreenPoint& point) const override { return blocksInput && IsAt(point); }
    bool PassesTouchesUp() const override { return true; }

protected:
    glm::vec2 NaturalSize() const override { return sprite ? sprite->Size() : glm::vec2(100); }

private:
    void EnterLists() final;
    void LeaveLists() final;

    virtual float Corner() const { return 0; }
};

// With rounded corners.
class RoundedImage final : public Image {
public:
    float corner = 20;

private:
    float Corner() const override { return corner; }
};

} // namespace Engine
