#include <gtest/gtest.h>

#include "app/Colors.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/motion/Director.h"
#include "engine/motion/Skeleton.h"
#include "framework/ActivityStage.h"
#include "framework/core/Block.h"
#include "framework/interactions/InteractionCollectionController.h"
#include "framework/interactions/TargetMap.h"
#include "framework/mechanics/PhraseWords.h"

namespace Quillo::Zorbel {
namespace {

// A picture for phrases of one kind, and a child that has chosen these words.
class Phrase : public ActivityStage {
public:
    Phrase(const std::string& kind, const std::vector<std::string>& words) {
        Load(
            R"({"templates": {"time line": {"name": "{name}", "Director": {"seconds": 1}}}, "objects": [
            {"name": "Judge", "LoggingController": {}, "MultiInteractionCollectionHumble": {"interactionConfigs": [
                {"interactionConfigs": [{"interaction": {"tapId": 1}}]}, {"interactionConfigs": [{"interaction": {"tapId": 1}}]},
                {"interactionConfigs": [{"interaction": {"tapId": 1}}]}, {"interactionConfigs": [{"interaction": {"tapId": 1}}]}]},
             "InteractionCollectionController": {"interactionCollectionHumble": "Judge", "loggingConfig": "Judge"}},
            {"name": "Words", "Vocabulary": {}, "NounAssetManager": {}, "AtomicUnitAssetManager": {"nounAssets": "."},
             "SpriteResourceLoader": {"words": "."}, "ObjectStaticAssetResourceLoader": {"resources": {"uid_bucket": "Bucket"}}},
            {"name": "Unpainted", "SpriteResourceLoader": {"resources": {"uid_cake": {"sprite": "white_cake.svg"}}}},
            {"name": "Bucket", "active": false, "children": [{"name": "InsideTransform"}]},
            {"name": "Friend", "active": false, "Skeleton": {"asset": "skeletons/child.json"}},
            {"name": "Other", "active": false, "Skeleton": {"asset": "skeletons/child.json"}},
            {"name": "Holder", "active": false, "children": [{"name": "Thing", "SpriteRenderer": {}}]},
            {"name": "Bear", "active": false}, {"name": "Place"},
            {"template": "time line", "each": {"name": ["eat", "preposition_under", "twoSprite_preposition_under", "twoSpine_give_to"]}},
            {"name": "Phrase", "WrapGameAnimationGenerator": {"wrapGameType": ")" +
            kind +
            R"(", "finalSpine": "Friend", "secondSpine": "Other", "finalSpriteHolder": "Holder", "finalSprite": "Thing",
                "spriteScaleReference": "Bear", "secondSpriteEmpty": "Place", "spriteLoader": "Words.SpriteResourceLoader", "unpaintedLoader": "Unpainted",
                "gameObjectLoader": "Words.ObjectStaticAssetResourceLoader",
                "playableDirectorList": ["eat", "preposition_under", "twoSprite_preposition_under", "twoSpine_give_to"]}},
            {"name": "Show", "PassFetchedObjectToWrapControllerBlock": {"wrapAnimGenerator": "Phrase",
                "collectionConfig": "Judge", "option": "Accepted", "mapperConfig": "targets"}}]})");
        const auto targets = Engine::Make<TargetMap>();
        Store().Save("targets", targets);
        auto& judge = Get<InteractionCollectionController>();
        judge.Enable();
        for (const std::string& word : words) {
            (*targets)[TapInteraction{1}] = word;
            judge.OnUserInteraction(TapInteraction{1});
            Get<CommandBlock>("Show").Run();
        }
    }
    bool Shows(const char* object) { return (*this)[object].IsActive(); }
    bool Plays(const char* timeline) { return Get<Engine::Director>(timeline).IsPlaying(); }
    const Engine::SpriteRenderer& Thing() { return Get<Engine::SpriteRenderer>("Thing"); }
};

TEST(PhrasePicture, ShowsWhoDoesWhat) {
    struct Case {
        const char* phrase;
        std::vector<std::string> words;
        const char* skin;
        const char* animation;
    };
    for (const Case& each : {Case{"noun_verb", {"uid_bob", "uid_running"}, "Bob", "run_happy"},
                             Case{"noun_verb", {"noun_pip", "verb_jump"}, "Pip", "jump"},
                             Case{"humanNoun_verb", {"uid_daddy", "uid_running"}, "Daddy", "running"},
                             Case{"quilloNoun_verb_adverb", {"uid_dot", "uid_hop"}, "Dot", "hop"}}) {
        Phrase phrase(each.phrase, each.words);
        EXPECT_TRUE(phrase.Shows("Friend"));
        EXPECT_EQ(phrase.Get<Engine::Skeleton>("Friend").skin, each.skin);
        EXPECT_EQ(phrase.Get<Engine::Skeleton>("Friend").animation, each.animation);
    }
}

TEST(PhrasePicture, IsCompleteWithTheLastWordOfItsPhrase) {
    Phrase phrase("noun_verb", {"uid_bob", "uid_run", "uid_pip"});
    EXPECT_EQ(phrase.Get<Engine::Skeleton>("Friend").skin, "Bob");
    EXPECT_TRUE(Phrase("verb_preposition_noun", {"uid_sleep", "uid_under"}).Shows("Holder"));
}

TEST(PhrasePicture, HasEverybodyAndAllThatTheyDo) {
    Phrase phrase("noun_verb", {});
    auto& character = phrase.Get<Engine::Skeleton>("Friend");
    for (const auto& [word, skin] : PhraseWords::skins) EXPECT_TRUE(character.asset->skins.Find(skin)) << word;
    for (const auto* names : {&PhraseWords::animations, &PhraseWords::humanAnimations}) {
        for (const auto& [word, animation] : *names) EXPECT_GT(character.SecondsOf(std::string(animation)), 0) << word;
    }
}

TEST(PhrasePicture, ShowsThingsAndWhatTheyAreLike) {
    Phrase cake("noun_verb_noun", {"uid_pip", "uid_eat", "uid_cake"});
    EXPECT_EQ(cake.Thing().sprite, Engine::Asset<Engine::Sprite>::Named("pictures/words/cake.svg"));
    EXPECT_TRUE(cake.Shows("Holder") && cake.Plays("eat"));
    Phrase red("noun_adjective", {"noun_cake", "uid_red"});
    EXPECT_EQ(red.Thing().colour, Colors::Red);
    EXPECT_EQ(red.Thing().sprite, Engine::Asset<Engine::Sprite>::Named("white_cake.svg")) << "else it would be brown";
    EXPECT_EQ(Phrase("noun_adjective", {"uid_cup", "uid_red"}).Thing().colour, Colors::Red) << "nobody has a white one";
    Phrase small("noun_adjective", {"uid_cake", "uid_small"});
    EXPECT_EQ(small["Holder"].transform.LocalScale(), glm::vec3(0.25f, 0.25f, 1));
    EXPECT_TRUE(small.Shows("Bear"));
}

TEST(PhrasePicture, PutsTwoTogether) {
    EXPECT_TRUE(Phrase("verb_preposition_noun", {"uid_sleep", "uid_under", "uid_bed"}).Plays("preposition_under"));
    Phrase give("noun_quilloNoun_verb", {"uid_cake", "uid_dot", "uid_give"});
    EXPECT_EQ(give.Get<Engine::Skeleton>("Other").skin, "Dot");
    EXPECT_TRUE(give.Shows("Friend") && give.Plays("twoSpine_give_to"));
    EXPECT_TRUE(
        Phrase("noun_noun_preposition", {"uid_cake", "uid_bucket", "uid_under"}).Plays("twoSprite_preposition_under"));

    Phrase in("noun_noun_preposition", {"uid_cake", "uid_bucket", "uid_in"});
    EXPECT_FALSE(in.Shows("Holder"));
    const auto cake = in["Place/Bucket/InsideTransform"].GetBelow<Engine::SpriteRenderer>();
    ASSERT_EQ(cake.size(), 1);
    EXPECT_EQ(cake.front()->sprite, in.Thing().sprite);
    EXPECT_EQ(cake.front()->maskInteraction, Engine::MaskInteraction::VisibleInsideMask);
}

} // namespace
} // namespace Quillo::Zorbel
