#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/draw/Picture.h"

namespace Engine {

// A text as a picture: white, to be tinted when it is drawn. "<b>" and "</b>" enclose what is bold.
// It is measured at once, and without a window.
class TextPicture : public Picture {
public:
    struct Style {
        float size = 32;      // of the letters
        float width = 0;      // where lines are wrapped; 0: nowhere
        float alignment = 0;  // of short lines: 0 left, 0.5 in the middle, 1 right
        std::string language; // decides how Chinese characters look: "ja", "ko", "zh-Hans" or "zh-Hant"

        bool operator==(const Style&) const = default;
    };

    TextPicture(std::string_view text, const Style& style);

    glm::vec2 Size() const override;
    std::future<Pixels> Make(float scale) const override;

private:
    Pixels Draw(float scale) const;

    // Letters of one font. Lengths are in parts of the letters' size, so that lines break alike at every scale.
    struct Run {
        const class Font* font;
        std::string text;
        float start;
    };
    struct Line {
        std::vector<Run> runs;
        float width = 0;
    };

    float size;
    float alignment;
    std::vector<Line> lines;
    float width = 0;
};

// The picture of a text that can change: kept until it does.
class ShownText {
public:
    TextPicture& For(const std::string& text, const TextPicture::Style& style);

private:
    std::optional<TextPicture> picture;
    std::string pictureText;
    TextPicture::Style pictureStyle;
};

} // namespace Engine
