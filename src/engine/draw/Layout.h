#pragma once

#include <vector>

#include "engine/scene/Object.h"

namespace Engine {

class AspectFitter;
class Canvas;
class LayoutGroup;
class Rectangle;
class World;

// Brings the interface in shape at the end of each frame: canvases, what keeps its shape, groups, then all that hangs
// on other rectangles.
class Layout : public Object {
public:
    explicit Layout(World& world);

private:
    friend class AspectFitter;
    friend class Canvas;
    friend class LayoutGroup;
    friend class Rectangle;

    void Arrange(float);

    std::vector<Canvas*> canvases;
    std::vector<AspectFitter*> fitters;
    std::vector<LayoutGroup*> groups;
    std::vector<Rectangle*> rectangles;
};

} // namespace Engine
