#include <gtest/gtest.h>

#include <map>

#include "framework/core/Block.h"
#include "framework/mechanics/CardFlipper.h"
#include "gamescene/WordStage.h"

namespace Quillo::Games {
namespace {

TEST(UpdateCardsFromUnits, DealsTwoCardsForEachWord) {
    std::string cards, names;
    for (int card = 0; card < 4; ++card) {
        names += fmt::format(R"({}"{}")", card == 0 ? "" : ",", card);
        cards += fmt::format(R"({0}{{"name": "{1}", "SpriteRenderer": {{}},
            "PlayingCard": {{"picture": ".", "cardFront": "Front {1}", "cardBack": "Back {1}"}},
            "children": [{{"name": "Front {1}"}}, {{"name": "Back {1}"}}]}})",
                             card == 0 ? "" : ",", card);
    }
    WordStage stage(fmt::format(R"("UpdateCardsFromUnits": {{"cardFlipper": "Cards"}}}},
        {{"name": "Cards", "CardFlipper": {{"cards": [{}]}}, "children": [{}])",
                                names, cards));
    stage.Get<Zorbel::CommandBlock>("Block").Run();
    std::map<std::string, int> dealt;
    for (const auto& card : stage.Get<Zorbel::CardFlipper>().cards) {
        EXPECT_FALSE(card->IsFaceUp());
        const bool isDog = card->picture->sprite == stage.Get<NounPackage>("Dog").sticker;
        ++dealt[fmt::format("{} for {}", isDog ? "Dog" : "Cat", TextOf(Interactions{card->interaction}))];
    }
    EXPECT_EQ(dealt, (std::map<std::string, int>{{"Dog for Red", 2}, {"Cat for Blue", 2}}));
    EXPECT_TRUE(stage.Get<Zorbel::CardFlipper>().IsWaitingForInput());
}

} // namespace
} // namespace Quillo::Games
