/*
 * Works on lists of ids and indices without keeping any state. SplitIds cuts a list into available
 * parts by finding the best cut for each shorter beginning first; IndexCombinations counts through
 * all index tuples.
 */
#include "framework/core/IdLists.h"

#include <algorithm>

#include <fmt/ranges.h>

namespace Quillo::Zorbel {

std::vector<IdList> SplitIds(const IdList& ids, const std::vector<IdList>& available) {
    // How the first ids can be cut, for each number of them.
    struct Cut {
        std::size_t parts = 0; // 0: there is no way
        const IdList* last = nullptr;
    };
    // cuts[0] stands for the empty beginning: no parts, and no last one.
    std::vector<Cut> cuts(ids.size() + 1);
    for (std::size_t end = 1; end <= ids.size(); ++end) {
        Cut& best = cuts[end];
        for (const IdList& part : available) {
            if (part.empty() || part.size() > end) continue;
            const std::size_t start = end - part.size();
            const std::size_t parts = cuts[start].parts + 1;
            // A part can only follow a beginning that can itself be cut, or stand at the very
            // start.
            if (start > 0 && !cuts[start].last) continue;
            // Fewer parts win, and on a tie the shorter last part. For a b c with [a], [b c], [a
            // b] and [c], the result is [a b], [c].
            if (best.last && (parts > best.parts || (parts == best.parts && part.size() >= best.last->size())))
                continue;
            if (std::equal(part.begin(), part.end(), ids.begin() + static_cast<std::ptrdiff_t>(start))) {
                best = {parts, &part};
            }
        }
    }

    std::vector<IdList> parts;
    // Follows the last parts back to the start, hence the reversal below. If the whole list cannot
    // be cut, the loop ends at once and the result is empty.
    for (std::size_t end = ids.size(); cuts[end].last; end -= cuts[end].last->size()) parts.push_back(*cuts[end].last);
    std::ranges::reverse(parts);
    return parts;
}

std::vector<std::string> IndexCombinations(const std::vector<int>& counts) {
    std::vector<std::string> all;
    // A count of zero leaves no combinations, while an empty list of counts gives one empty text.
    if (std::ranges::any_of(counts, [](int count) { return count <= 0; })) return all;
    std::vector<int> indices(counts.size());
    while (true) {
        all.push_back(fmt::format("{}", fmt::join(indices, "_")));
        // Counts up with a carry, the first index fastest: counts 2 and 2 give 0_0, 1_0, 0_1, 1_1.
        // A carry past the last place means that all have been listed.
        std::size_t place = 0;
        while (place < counts.size() && ++indices[place] == counts[place]) indices[place++] = 0;
        if (place == counts.size()) return all;
    }
}

} // namespace Quillo::Zorbel
