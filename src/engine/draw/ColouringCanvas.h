#pragma once

#include <optional>

#include "engine/assets/Asset.h"
#include "engine/base/Rect.h"
#include "engine/draw/Painting.h"
#include "engine/draw/Sprite.h"
#include "engine/draw/Visual.h"

namespace Engine {

// A page that children colour in. It keeps what was painted on it.
class ColouringPage final : public Component {
public:
    Asset<Sprite> lines; // stay on top of the paint

private:
    friend class ColouringCanvas;
    std::optional<Painting> painting; // from the first stroke on
};

// What a finger paints with.
class ColouringLine final : public Component {
public:
    Colour colour{0, 0, 0};
    float width = 30; // in thousandths of the screen's height
    float scale = 1;

    void SetColour(Colour value) { colour = value; }
    void SetScale(float value) { scale = value; }
};

// Shows one colouring page, and lets each finger paint on it. Its own colour is that of the paper.
class ColouringCanvas final : public Renderer, public IHitTarget, public IPointerListener {
public:
    struct Offsets { // from the edges of the screen, in whole pixels
        int left = 0, bottom = 0, right = 0, top = 0;
    };
    Offsets viewport;
    Ref<ColouringPage> activePage;
    Ref<ColouringLine> line;

    void SetActivePage(Ref<ColouringPage> page) { activePage = page; }
    // Takes all paint off the active page.
    void Clear();

    void Draw(Painter& painter, const Placement& place) override;

    bool Contains(const ScreenPoint& point) const override { return activePage && Area().Contains(point.pixels); }
    bool PassesTouchesUp() const override { return false; }
    void OnPointerPressed() override;
    void OnPointerDragged() override;
    void OnPointerReleased() override;

private:
    void EnterLists() override;
    void LeaveLists() override;

    Rect Area() const; // in pixels of the screen
    glm::vec2 Pointer(const Painting& painting) const;

    Ref<ColouringPage> painted; // last
};

} // namespace Engine
