#pragma once

#include <string>

#include "engine/draw/Graphic.h"
#include "engine/draw/TextPicture.h"

namespace Engine {

// A text of the interface, wrapped at the width of its rectangle. "<b>" and "</b>" enclose what is bold.
// A text that is still too large for its rectangle is drawn smaller, so that every language fits: on several lines, or
// on one if its letters are larger then.
class Label final : public Graphic {
public:
    Label() { colour = {0.2f, 0.2f, 0.25f}; }

    std::string text;
    float fontSize = 32;
    glm::vec2 alignment{0.5f}; // in the rectangle: (0, 0) is its lower left corner
    std::string language;      // such as "ja"; empty: that of the interface

    // What the text needs: on one line…
    float PreferredWidth() const;
    // … and wrapped at its present width.
    float PreferredHeight() const;

    void Draw(Painter& painter, const Placement& place) override;

protected:
    glm::vec2 NaturalSize() const override { return MakePicture(0).Size(); }

private:
    TextPicture::Style Style(float width) const;
    TextPicture MakePicture(float width) const { return {text, Style(width)}; }

    ShownText wrapped;
    ShownText oneLine;
};

} // namespace Engine
