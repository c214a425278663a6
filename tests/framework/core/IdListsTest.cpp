#include "framework/core/IdLists.h"

#include <gmock/gmock.h>

namespace Quillo::Zorbel {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

IdList Letters(std::string_view text) {
    IdList ids;
    for (const char letter : text) ids.emplace_back(1, letter);
    return ids;
}

// "ab c" for the ids a, b in one part and c in the next.
std::string Split(std::string_view ids, std::initializer_list<std::string_view> available) {
    std::vector<IdList> lists;
    for (const std::string_view each : available) lists.push_back(Letters(each));
    std::string parts;
    for (const IdList& part : SplitIds(Letters(ids), lists)) {
        if (!parts.empty()) parts += ' ';
        for (const std::string& id : part) parts += id;
    }
    return parts;
}

TEST(IdLists, AreCutIntoAsFewPartsAsPossible) {
    EXPECT_EQ(Split("xyz", {"x", "yz", "xyz"}), "xyz");
    EXPECT_EQ(Split("xyz", {"x", "yz", "xy", "z"}), "xy z");
    EXPECT_EQ(Split("abcde", {"a", "bcd", "e", "ab", "c", "de"}), "a bcd e");
    EXPECT_EQ(Split("aaaaa", {"a", "aaa", "", "aa"}), "aaa aa");
    EXPECT_EQ(Split("xyz", {"x", "y"}), "");
    EXPECT_EQ(Split("", {"x"}), "");
}

TEST(IdLists, NumberThePlacesOfATable) {
    EXPECT_THAT(IndexCombinations({2, 3}), ElementsAre("0_0", "1_0", "0_1", "1_1", "0_2", "1_2"));
    EXPECT_THAT(IndexCombinations({3}), ElementsAre("0", "1", "2"));
    EXPECT_THAT(IndexCombinations({}), ElementsAre(""));
    EXPECT_THAT(IndexCombinations({2, 0}), IsEmpty());
}

} // namespace
} // namespace Quillo::Zorbel
