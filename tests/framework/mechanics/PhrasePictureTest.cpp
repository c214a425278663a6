#include <gtest/gtest.h>

#include "app/Colors.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/motion/Director.h"
#include "framework/core/Block.h"
#include "framework/interactions/AnsweredStage.h"

namespace Quillo::Zorbel {
namespace {

// The child has found the hat, which is the first word of a phrase.
class Phrase : public AnsweredStage {
public:
    explicit Phrase(const std::string& word)
        : AnsweredStage(R"({"name": "Words", "Vocabulary": {}, "NounAssetManager": {}, "AdjectiveAssetManager": {},
                "AtomicUnitAssetManager": {"nounAssets": ".", "adjectiveAssets": "."}},
            {"name": "Thing", "active": false, "SpriteRenderer": {}},
            {"name": "Under", "active": false, "Director": {"seconds": 1}},
            {"name": "Phrase", "WrapGameAnimationGenerator": {"words": "Words", "wrapGameType": "one",
                "phrases": {"one": [{"shows": "Thing", "looks": "Thing", "plays": {"under": "Under"}}]}}},
            {"name": "Show", "PassFetchedObjectToWrapControllerBlock":
                {"wrapAnimGenerator": "Phrase", "collectionConfig": "Judge", "mapperConfig": "targets"}})") {
        (*Store().First<TargetMap>("targets"))[TapInteraction{1}] = word;
        Get<CommandBlock>("Show").Run();
    }
    const Engine::SpriteRenderer& Thing() { return Get<Engine::SpriteRenderer>("Thing"); }
};

TEST(PhrasePicture, ShowsWhatAWordMeans) {
    Phrase hat("noun_hat");
    EXPECT_EQ(hat.Thing().sprite, Engine::Asset<Engine::Sprite>::Named("pictures/words/hat.svg"));
    EXPECT_TRUE(hat["Thing"].IsActive());
    EXPECT_FALSE(hat["Under"].IsActive());
    Phrase red("adjective_red");
    EXPECT_EQ(red.Thing().colour, Colors::Red);
    (*red.Store().First<TargetMap>("targets"))[TapInteraction{1}] = "noun_hat";
    red.Get<CommandBlock>("Show").Run();
    EXPECT_EQ(red.Thing().colour, Engine::Colour()) << "of the next phrase";
    EXPECT_GT(Phrase("uid_huge")["Thing"].transform.LocalScale().x, 1);
    EXPECT_TRUE(Phrase("uid_under").Get<Engine::Director>("Under").IsPlaying());
}

} // namespace
} // namespace Quillo::Zorbel
