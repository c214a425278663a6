/*
 * Lets fingers paint on a page and draws it in layers: paper, paint, then lines. A press starts a
 * stroke on the active page and remembers that page, so that dragging and releasing go on there
 * even if another page becomes active meanwhile. The paint belongs to the page and not to the
 * canvas, so changing pages keeps it.
 */
#include "engine/draw/ColouringCanvas.h"

#include <algorithm>

#include "engine/draw/Drawing.h"
#include "engine/draw/Painter.h"
#include "engine/input/Input.h"
#include "engine/scene/ClassTable.h"

namespace Engine {

COMPONENT(ColouringPage, Component, FIELDS(lines))
COMPONENT(ColouringLine, Component, FIELDS(colour, width, scale) OPERATIONS(SetColour, SetScale))
COMPONENT(ColouringCanvas, Renderer, FIELDS(activePage, line) OPERATIONS(SetActivePage, Clear))

void ColouringCanvas::EnterLists() { world.System<Input>().AddTarget(*this); }

void ColouringCanvas::LeaveLists() {
    world.System<Input>().RemoveTarget(*this);
    painted = nullptr;
}

Rect ColouringCanvas::Area() const {
    const glm::vec2 screen = world.System<Drawing>().screenSize;
    // The offsets count inwards: on a screen 1000 wide, left 100 and right 50 leave 100 to 950.
    return {{viewport.left, viewport.bottom}, screen - glm::vec2(viewport.right, viewport.top)};
}

void ColouringCanvas::Clear() {
    if (activePage) activePage->painting.reset();
    // A finger that is still down now paints nothing until the next press.
    painted = nullptr;
}

void ColouringCanvas::Draw(Painter& painter, const Placement&) {
    const Rect area = Area();
    if (!activePage || area.IsEmpty()) return;
    // Paint and lines fade with the paper but don't take on its colour.
    const Colour tint{1, 1, 1, colour.alpha};
    painter.Fill({}, area, {.tint = colour});
    if (activePage->painting) painter.Draw(*activePage->painting, {}, area, {.tint = tint});
    if (activePage->lines)
        painter.Draw(*activePage->lines, {}, area.Fitting(activePage->lines->Size()), {.tint = tint});
}

glm::vec2 ColouringCanvas::Pointer(const Painting& painting) const {
    const Rect area = Area();
    // From the screen's pixels to the painting's: with an area from 100 to 1100 and a painting 500
    // wide, a pointer at 600 is at 250.
    return (world.System<Input>().Pointer().pixels - area.low) / area.Size() * painting.Size();
}

void ColouringCanvas::OnPointerPressed() {
    // Contains refuses every point while no page is active, so a press that passed it has one.
    std::optional<Painting>& painting = activePage->painting;
    if (!painting) {
        // A pixel for each of the screen's; more than these nobody sees, and a phone has to carry them.
        constexpr float largestSide = 2048;
        const glm::vec2 size = Area().Size();
        // Only ever shrinks, and keeps the shape: 4096 by 1024 becomes 2048 by 512. Neither side
        // falls below one pixel.
        painting.emplace(glm::max(size * std::min(1.0f, largestSide / std::max(size.x, size.y)), glm::vec2(1)));
    }
    // The screen's height in pixels of the painting. With a screen 1000 high, an area of 800 and a
    // painting of 400 it is 500, and a line of width 30 and scale 1 becomes 15 wide.
    const float pixels = world.System<Drawing>().screenSize.y * painting->Size().y / Area().Size().y;
    painting->Begin(Pointer(*painting), line->colour, line->width * line->scale * pixels / 1000,
                    world.System<Input>().Finger());
    painted = activePage;
}

void ColouringCanvas::OnPointerDragged() {
    // The page may have lost its painting since the press, so both are checked.
    if (painted && painted->painting)
        painted->painting->Continue(Pointer(*painted->painting), world.System<Input>().Finger());
}

void ColouringCanvas::OnPointerReleased() {
    if (painted && painted->painting) painted->painting->End(world.System<Input>().Finger());
}

} // namespace Engine
