#pragma once

#include "engine/scene/Component.h"

namespace Engine {

// A page that children colour in.
class ColouringPage final : public Component {};

// Holds the colouring pages. It stands in for one that can be drawn on: it keeps what it is told.
class ColouringCanvas final : public Component {
public:
    struct Offsets { // from the edges of the screen, in whole pixels
        int left = 0, bottom = 0, right = 0, top = 0;
    };
    Offsets viewport;
    Ref<ColouringPage> activePage;

    // The viewport takes effect with these two.
    void Initialise() {}
    void ResetSize() { shown = viewport; }
    const Offsets& Shown() const { return shown; }

private:
    Offsets shown;
};

} // namespace Engine
