#include <gtest/gtest.h>

#include "app/Colors.h"
#include "app/DateUtils.h"
#include "app/NounToQuilloPositionMapper.h"
#include "app/Rounding.h"
#include "support/Stage.h"

namespace Quillo {
namespace {

TEST(Utilities, MascotsHaveColours) {
    EXPECT_EQ(Colors::GetColor(QuilloInteraction{{}, QuilloColors::Yellow}), Engine::Colour::Bytes(255, 222, 85));
    EXPECT_EQ(Colors::GetColor(TapInteraction{2}), Engine::Colour::Bytes(0, 0, 0));
}

TEST(Utilities, MonthsHaveNames) {
    EXPECT_EQ(DateUtils::GetMonthName(12), "Dec");
    EXPECT_EQ(DateUtils::GetMonthName(13), "");
    EXPECT_EQ(DateUtils::ConvertMonthToInt("Dec"), 12);
    EXPECT_EQ(DateUtils::ConvertMonthToInt("dec"), -1);
}

TEST(Utilities, NumbersAreRoundedToEvenOnes) {
    const std::pair<double, int> cases[] = {{1, 2}, {2.9, 2}, {3, 4}, {5, 6}, {-1, -2}};
    for (const auto& [number, even] : cases) EXPECT_EQ(Rounding::ToNearestEvenInteger(number), even) << number;
}

TEST(Utilities, MascotsAndNounsGetTheSamePlaces) {
    Stage stage(R"({"objects": [
        {"name": "mapper", "NounToQuilloPositionMapper": {"quilloPositions": ["a", "b"], "nounPositions": ["c", "d"]}},
        {"name": "a", "position": [1, 0]}, {"name": "b", "position": [2, 0]},
        {"name": "c", "position": [3, 0]}, {"name": "d", "position": [4, 0]}]})");
    auto& mapper = stage.Get<Utilities::NounToQuilloPositionMapper>();
    stage.Draw({0});
    mapper.InitialiseIdPositions(2, true);
    EXPECT_EQ(mapper.GetAllRandomisedQuilloPositions(), (std::vector<glm::vec3>{{2, 0, 0}, {1, 0, 0}}));
    EXPECT_EQ(mapper.GetAllRandomisedNounPositions(), (std::vector<glm::vec3>{{4, 0, 0}, {3, 0, 0}}));
}

} // namespace
} // namespace Quillo
