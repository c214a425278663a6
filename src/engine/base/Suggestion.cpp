#include "engine/base/Suggestion.h"

#include <algorithm>
#include <cctype>
#include <numeric>
#include <utility>

#include <fmt/core.h>

namespace Engine {

namespace {

// How many letters have to be changed, added or left out to get from one name to the other, whatever their case.
std::size_t Distance(std::string_view one, std::string_view other) {
    std::vector<std::size_t> row(other.size() + 1);
    std::iota(row.begin(), row.end(), 0);
    for (std::size_t i = 0; i < one.size(); ++i) {
        std::size_t diagonal = std::exchange(row[0], i + 1);
        for (std::size_t k = 0; k < other.size(); ++k) {
            const bool isSame =
                std::tolower(static_cast<unsigned char>(one[i])) == std::tolower(static_cast<unsigned char>(other[k]));
            const std::size_t changed = diagonal + (isSame ? 0 : 1);
            diagonal = row[k + 1];
            row[k + 1] = std::min({changed, diagonal + 1, row[k] + 1});
        }
    }
    return row.back();
}

} // namespace

std::string Suggestion(std::string_view unknown, const std::vector<std::string_view>& known) {
    std::string_view nearest;
    std::size_t least = std::min<std::size_t>(unknown.size() / 3, 3) + 1;
    for (const std::string_view name : known) {
        if (const std::size_t distance = Distance(unknown, name); distance < least) {
            least = distance;
            nearest = name;
        }
    }
    if (nearest.empty() && !unknown.empty()) { // "dog" for "noun_dog"
        const auto found = std::ranges::find_if(
            known, [&](std::string_view name) { return name.ends_with(fmt::format("_{}", unknown)); });
        if (found != known.end()) nearest = *found;
    }
    return nearest.empty() ? "" : fmt::format("; did you mean \"{}\"?", nearest);
}

} // namespace Engine
