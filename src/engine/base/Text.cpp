/*
 * Rewrites UTF-8 texts: fills numbered places, changes case, drops punctuation and splits at a
 * separator. Case and punctuation share one loop, which decodes a character, hands it to a mapping
 * function and encodes what comes back. Filling and splitting go by single bytes instead. Each
 * function builds a new result and leaves its input as it was.
 */
#include "engine/base/Text.h"

#include <utf8proc.h>

namespace Engine {

namespace {

// No character has a negative number, so this can't be mistaken for the result of a mapping.
constexpr utf8proc_int32_t nothing = -1;

// Puts map(character), or nothing, in the place of every character. What is no UTF-8 stays as it is.
std::string MapCharacters(std::string_view text, utf8proc_int32_t (*map)(utf8proc_int32_t)) {
    std::string result;
    result.reserve(text.size());
    while (!text.empty()) {
        utf8proc_int32_t character;
        const auto bytes = reinterpret_cast<const utf8proc_uint8_t*>(text.data());
        const auto length = utf8proc_iterate(bytes, static_cast<utf8proc_ssize_t>(text.size()), &character);
        // On a broken sequence only one byte is copied and decoding starts again at the next, so
        // the loop moves on and a good character behind it is still mapped.
        if (length <= 0) {
            result += text[0];
            text.remove_prefix(1);
            continue;
        }
        text.remove_prefix(static_cast<std::size_t>(length));
        if (const auto mapped = map(character); mapped != nothing) {
            // UTF-8 needs at most four bytes for a character.
            utf8proc_uint8_t encoded[4];
            const auto size = utf8proc_encode_char(mapped, encoded);
            result.append(reinterpret_cast<const char*>(encoded), static_cast<std::size_t>(size));
        }
    }
    return result;
}

utf8proc_int32_t DropPunctuation(utf8proc_int32_t character) {
    const utf8proc_category_t category = utf8proc_category(character);
    // Relies on utf8proc numbering its punctuation categories in one run from PC to PO.
    return category >= UTF8PROC_CATEGORY_PC && category <= UTF8PROC_CATEGORY_PO ? nothing : character;
}

} // namespace

std::string FillPlaces(std::string_view text, const std::vector<std::string>& arguments) {
    std::string result;
    while (!text.empty()) {
        // A place has a single digit: "{12}" is copied as it stands, since its third character is
        // no brace.
        if (text.size() >= 3 && text[0] == '{' && text[2] == '}' && text[1] >= '0') {
            const auto index = static_cast<std::size_t>(text[1] - '0');
            if (index < arguments.size()) {
                // The argument goes straight into the result and is not read again, so a "{0}"
                // inside it is not filled.
                result += arguments[index];
                text.remove_prefix(3);
                continue;
            }
        }
        result += text[0];
        text.remove_prefix(1);
    }
    return result;
}

std::string UpperCase(std::string_view text) { return MapCharacters(text, utf8proc_toupper); }

std::string LowerCase(std::string_view text) { return MapCharacters(text, utf8proc_tolower); }

std::string WithoutPunctuation(std::string_view text) { return MapCharacters(text, DropPunctuation); }

std::vector<std::string> Split(std::string_view text, char separator) {
    std::vector<std::string> pieces;
    while (true) {
        const std::size_t end = text.find(separator);
        // For the last piece end is npos, and substr takes all that is left. So "a,,b" gives "a",
        // "" and "b", and an empty text gives one empty piece.
        pieces.emplace_back(text.substr(0, end));
        if (end == text.npos) return pieces;
        text.remove_prefix(end + 1);
    }
}

} // namespace Engine
