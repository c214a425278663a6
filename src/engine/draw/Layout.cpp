/*
 * Runs four passes in World's layout step, over lists of plain pointers that own nothing;
 * LayoutGroup puts itself on its list and takes itself off.
 */
#include "engine/draw/Layout.h"

#include "engine/draw/AspectFitter.h"
#include "engine/draw/Canvas.h"
#include "engine/draw/LayoutGroup.h"
#include "engine/draw/Rectangle.h"
#include "engine/scene/World.h"

namespace Engine {

Layout::Layout(World& world) { world.Every(Step::Layout, this, &Layout::Arrange); }

void Layout::Arrange(float) {
    for (Canvas* canvas : canvases) canvas->Fit();
    // The order counts: groups measure rectangles, so whatever shapes those comes before.
    for (AspectFitter* fitter : fitters) fitter->Fit();
    for (LayoutGroup* group : groups) group->Arrange();
    for (Rectangle* rectangle : rectangles) rectangle->Follow();
}

} // namespace Engine
