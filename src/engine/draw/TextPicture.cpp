#include "engine/draw/TextPicture.h"

#include <algorithm>
#include <cmath>
#include <map>
#include <utility>

#include <SDL_ttf.h>
#include <glm/common.hpp>

#include "engine/base/Log.h"

namespace Engine {

// A font file. One that is missing shows a block for every letter.
class Font {
public:
    Font(const std::string& file, int face) {
        if (!TTF_WasInit()) TTF_Init();
        font = TTF_OpenFontIndex(("/usr/share/fonts/" + file).c_str(), 1, face);
        if (!font) Log::Error("Can't open the font {}: {}", file, TTF_GetError());
        if (font) TTF_SetFontHinting(font, TTF_HINTING_LIGHT_SUBPIXEL);
    }

    bool Has(char32_t letter) const { return font && TTF_GlyphIsProvided32(font, letter); }

    // In parts of the letters' size.
    float WidthOf(const std::string& text) const {
        if (!font) return blockWidth * CountLetters(text);
        constexpr float measured = 1000; // in whole pixels: smaller, the errors of a line's words would add up
        SetSize(measured);
        int width = 0;
        TTF_SizeUTF8(font, text.c_str(), &width, nullptr);
        return static_cast<float>(width) / measured;
    }

    // `size` is that of the letters in pixels; the text starts at `left` and stands on `baseLine`.
    void Draw(const std::string& text, float size, float left, float baseLine, Pixels& pixels) const {
        if (!font) {
            for (int i = 0; i < CountLetters(text); ++i) {
                const float x = left + (0.1f + blockWidth * i) * size;
                FillBlock(pixels, x, baseLine - 0.7f * size, x + (blockWidth - 0.1f) * size, baseLine);
            }
            return;
        }
        SetSize(size);
        SDL_Surface* letters = TTF_RenderUTF8_Blended(font, text.c_str(), {255, 255, 255, 255});
        if (!letters) return;
        const int x = static_cast<int>(std::lround(left));
        const int y = static_cast<int>(std::lround(baseLine)) - TTF_FontAscent(font);
        for (int row = std::max(0, -y); row < std::min(letters->h, pixels.height - y); ++row) {
            const auto* from = static_cast<const std::uint8_t*>(letters->pixels) + row * letters->pitch;
            for (int column = std::max(0, -x); column < std::min(letters->w, pixels.width - x); ++column) {
                const std::uint8_t alpha = reinterpret_cast<const Uint32*>(from)[column] >> 24;
                std::uint8_t* to = pixels.Row(y + row) + 4 * (x + column);
                std::fill_n(to, 4, std::max(alpha, *to));
            }
        }
        SDL_FreeSurface(letters);
    }

private:
    static constexpr float blockWidth = 0.7f;

    static int CountLetters(const std::string& text) {
        return static_cast<int>(std::ranges::count_if(text, [](char byte) { return (byte & 0xC0) != 0x80; }));
    }

    static void FillBlock(Pixels& pixels, float left, float top, float right, float bottom) {
        for (int y = std::max(0, int(top)); y < std::min(pixels.height, int(bottom)); ++y) {
            for (int x = std::max(0, int(left)); x < std::min(pixels.width, int(right)); ++x) {
                std::fill_n(pixels.Row(y) + 4 * x, 4, 255);
            }
        }
    }

    void SetSize(float pixels) const {
        // A "point" at 72 dots an inch is a pixel: nine points at an eighth of that leave room for fractions.
        const int dots = std::max(1, static_cast<int>(std::lround(pixels * 8)));
        if (std::exchange(currentDots, dots) != dots) TTF_SetFontSizeDPI(font, 9, dots, dots);
    }

    TTF_Font* font;
    mutable int currentDots = 0;
};

namespace {

constexpr float lineHeight = 1.4f; // in parts of the letters' size
constexpr float baseLine = 1.05f;

const Font& FontFile(const std::string& file, int face = 0) {
    static std::map<std::pair<std::string, int>, Font> fonts;
    const auto key = std::pair(file, face);
    const auto found = fonts.find(key);
    return found != fonts.end() ? found->second : fonts.try_emplace(key, file, face).first->second;
}

// Null for a letter that no font has, such as an emoji in a child's name. Nothing is seen of it.
const Font* FontFor(char32_t letter, bool bold, std::string_view language) {
    const std::string weight = bold ? "Bold" : "Regular";
    const Font& latin = FontFile("truetype/andika/Andika-" + weight + ".ttf");
    if (letter < 0x300 || latin.Has(letter)) return &latin;
    const int face = language == "ja" ? 0 : language == "ko" ? 1 : language == "zh-Hant" ? 3 : 2;
    const Font& eastern = FontFile("opentype/noto/NotoSansCJK-" + weight + ".ttc", face);
    return eastern.Has(letter) ? &eastern : nullptr;
}

// Takes the first letter off the text.
char32_t Take(std::string_view& text, std::string& letter) {
    const auto lead = static_cast<unsigned char>(text.front());
    const std::size_t length = std::min<std::size_t>(text.size(), lead < 0xC0   ? 1
                                                                  : lead < 0xE0 ? 2
                                                                  : lead < 0xF0 ? 3
                                                                                : 4);
    char32_t code = length == 1 ? lead : lead & (0xFF >> (length + 1));
    for (std::size_t i = 1; i < length; ++i) code = code << 6 | (text[i] & 0x3F);
    letter = text.substr(0, length);
    text.remove_prefix(length);
    return code;
}

bool Skip(std::string_view& text, std::string_view start) {
    if (!text.starts_with(start)) return false;
    text.remove_prefix(start.size());
    return true;
}

// Chinese and Japanese are written without spaces: a line may break at any letter, but doesn't begin with a closing
// mark or end with an opening one.
bool MayBreakBetween(char32_t letter, char32_t next) {
    const auto isIdeographic = [](char32_t each) { return (each >= 0x2E80 && each < 0xAC00) || each >= 0xF900; };
    constexpr std::u32string_view closing =
        U"、。，．！？：；?!,.:;)）」』】》〉”’…ー々ぁぃぅぇぉっゃゅょァィゥェォッャュョ";
    constexpr std::u32string_view opening = U"(（「『【《〈“‘";
    return (isIdeographic(letter) || isIdeographic(next)) && closing.find(next) == closing.npos &&
           opening.find(letter) == opening.npos;
}

// What stays together when lines are wrapped.
struct Word {
    struct Piece {
        const Font* font;
        std::string text;
        float width;
    };
    std::vector<Piece> pieces;
    float width = 0;
    bool isSpace = false;
    bool endsLine = false;
};

std::vector<Word> SplitWords(std::string_view text, std::string_view language) {
    std::vector<Word> words(1);
    bool bold = false;
    char32_t last = 0;
    std::string letter;
    while (!text.empty()) {
        if (const bool begins = Skip(text, "<b>"); begins || Skip(text, "</b>")) {
            bold = begins;
            continue;
        }
        const char32_t next = Take(text, letter);
        if (next == '\n') {
            words.back().endsLine = true;
            words.emplace_back();
            last = 0;
            continue;
        }
        if (last && ((next == ' ') != (last == ' ') || MayBreakBetween(last, next))) words.emplace_back();
        last = next;

        Word& word = words.back();
        word.isSpace = next == ' ';
        const Font* font = FontFor(next, bold, language);
        if (!font) continue;
        if (word.pieces.empty() || word.pieces.back().font != font) word.pieces.push_back({font, "", 0});
        word.pieces.back().text += letter;
    }
    for (Word& word : words) {
        for (Word::Piece& piece : word.pieces) word.width += piece.width = piece.font->WidthOf(piece.text);
    }
    return words;
}

} // namespace

TextPicture::TextPicture(std::string_view text, const Style& style)
    : size(style.size), alignment(style.alignment), lines(1) {
    // A text fits into the very width that it said it needs.
    const float widest = style.width > 0 ? style.width / size * 1.0001f : std::numeric_limits<float>::infinity();
    float end = 0; // of the present line, with the spaces that follow its last word
    for (const Word& word : SplitWords(text, style.language)) {
        if (!word.isSpace && end > 0 && end + word.width > widest) {
            lines.emplace_back();
            end = 0;
        }
        Line& line = lines.back();
        for (const Word::Piece& piece : word.pieces) {
            if (line.runs.empty() || line.runs.back().font != piece.font) line.runs.push_back({piece.font, "", end});
            line.runs.back().text += piece.text;
            end += piece.width;
        }
        if (!word.isSpace) line.width = end;
        width = std::max(width, line.width);
        if (word.endsLine) {
            lines.emplace_back();
            end = 0;
        }
    }
}

glm::vec2 TextPicture::Size() const { return {width * size, lineHeight * size * static_cast<float>(lines.size())}; }

// At once when they are taken: fonts belong to the main thread.
std::future<Pixels> TextPicture::Make(float scale) const {
    return std::async(std::launch::deferred, [this, scale] { return Draw(scale); });
}

Pixels TextPicture::Draw(float scale) const {
    const glm::vec2 whole = glm::ceil(Size() * scale);
    Pixels pixels(static_cast<int>(whole.x), static_cast<int>(whole.y));
    const float letters = size * scale;
    float top = 0;
    for (const Line& line : lines) {
        const float left = (width - line.width) * alignment;
        for (const Run& run : line.runs) {
            run.font->Draw(run.text, letters, (left + run.start) * letters, (top + baseLine) * letters, pixels);
        }
        top += lineHeight;
    }
    return pixels;
}

TextPicture& ShownText::For(const std::string& text, const TextPicture::Style& style) {
    if (!picture || pictureText != text || pictureStyle != style) {
        picture.emplace(text, style);
        pictureText = text;
        pictureStyle = style;
    }
    return *picture;
}

} // namespace Engine
