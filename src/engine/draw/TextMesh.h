#pragma once

#include <string>

#include "engine/draw/TextPicture.h"
#include "engine/draw/Visual.h"

namespace Engine {

// A text among the sprites of the world, around its object's place.
class TextMesh final : public Renderer {
public:
    std::string text;
    float size = 1;       // of the letters, in the object's own units
    std::string language; // such as "ja"; empty: that of the interface

    void SetText(std::string value) { text = std::move(value); }
    void Draw(Painter& painter, const Placement& place) override;

private:
    ShownText shown;
};

} // namespace Engine
