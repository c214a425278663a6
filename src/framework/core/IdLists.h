#pragma once

#include <string>
#include <vector>

namespace Quillo::Zorbel {

// The ids of words, in the order in which they are heard or seen.
using IdList = std::vector<std::string>;

// Cuts the ids into as few parts as possible that are all available. Of several ways, the one with the shortest last
// part counts, then that with the shortest part before it, and so on. Without any way there are no parts.
std::vector<IdList> SplitIds(const IdList& ids, const std::vector<IdList>& available);

// The names of all places in a table of these sizes, the first index changing fastest: 2 and 2 give "0_0", "1_0",
// "0_1", "1_1".
std::vector<std::string> IndexCombinations(const std::vector<int>& counts);

} // namespace Quillo::Zorbel
