/*
 * Checks what the store accepts, how it finds values by key and kind, and what it keeps alive. An
 * empty key stands for any key. Where no value of the wanted kind is found, the store gives 0 or
 * an empty reference, while the property types throw and name the lack.
 */
#include "framework/core/GameStore.h"

#include <gmock/gmock.h>

#include "framework/ActivityStage.h"
#include "framework/core/Properties.h"
#include "support/FailureOf.h"

namespace Quillo::Zorbel {
namespace {

using namespace Engine;
using testing::ElementsAre;

// Not an Object: a Named* can't be saved, but a saved Thing is found when a Named is asked for.
struct Named {
    virtual ~Named() = default;
};
struct Thing : Object, Named {};
struct Points : Object, std::vector<int> {};
ENUMERATION(Moods, Sad, Happy)

template <class T>
constexpr bool canSave = requires(GameStore& store, T value) { store.Save("key", value); };
// Settled at compile time: a call to Save with a double, a bare list or a pointer to something
// that is no Object doesn't compile.
static_assert(canSave<bool> && canSave<Moods> && canSave<Thing*> && canSave<std::shared_ptr<Thing>>);
static_assert(!canSave<double> && !canSave<std::nullptr_t> && !canSave<std::vector<int>> &&
              !canSave<std::shared_ptr<int>> && !canSave<Named*>);

TEST(GameStore, FindsValuesByKeyAndKindInTheOrderOfTheirKeys) {
    GameStore store;
    Thing thing;
    auto gone = std::make_unique<Thing>();
    store.Save("word", std::string("tea"));
    store.Save("gone", gone.get());
    store.Save("lives", 3);
    store.Save("thing", &thing);
    store.Save("points", 7);
    store.Save("word", std::optional<std::string>());
    store.Save("lives", 4);
    gone.reset();

    EXPECT_EQ(store.First<int>(""), 4);
    EXPECT_EQ(store.First<int>("word"), 0);
    // "lives" was first saved before "points" and keeps that place with its new value, hence 4, 7.
    // "new" comes last below, so the order is that of first saving and not of the alphabet.
    EXPECT_THAT(store.FindAll<int>(""), ElementsAre(4, 7));
    EXPECT_THAT(store.FindAll<std::string>(""), ElementsAre());
    EXPECT_EQ(store.First<Named>("").Get(), &thing);
    EXPECT_FALSE(store.First<Named>("lives"));
    EXPECT_EQ(FailureOf([&] { store.Save("lives", 5, false); }), "State already contains a value for key lives");
    store.Save("new", 5, false);
    EXPECT_THAT(store.FindAll<int>(""), ElementsAre(4, 7, 5));
    store.ClearAll();
    EXPECT_EQ(store.First<int>("lives"), 0);
}

TEST(GameStore, KeepsWhatItIsGivenAndFindsPlainValuesByTheirType) {
    GameStore store;
    store.Save("thing", Make<Thing>());
    store.Save("word", "tea");
    store.Save("mood", Moods::Happy);
    store.Save("answer", Interaction(TapInteraction{2}));
    store.Save("points", Make<Points>());
    EXPECT_EQ(store.First<std::string>(""), "tea");
    EXPECT_EQ(store.First<Moods>(""), Moods::Happy);
    EXPECT_EQ(store.First<Interaction>(""), Interaction(TapInteraction{2}));
    store.First<Points>("")->push_back(7);
    EXPECT_EQ(store.First<Points>("points")->front(), 7) << "a list is shared";

    const Ref<Named> thing = store.First<Named>("thing");
    ASSERT_TRUE(thing);
    EXPECT_TRUE(store.Copy("thing", "copy"));
    // Frees only the first key. "copy" still holds the Thing until ClearAll, and then the
    // reference, which keeps nothing alive, turns empty.
    store.Save("thing", 0);
    EXPECT_EQ(store.First<Thing>("copy"), thing);
    store.ClearAll();
    EXPECT_FALSE(thing);
    EXPECT_FALSE(store.Copy("", "copy"));
}

TEST(GameStore, ReferencesThatFindNothingSaySo) {
    GameStore store;
    SerializableObjectProperty<Thing> property;
    StoredObjectProperty value{"map"};
    EXPECT_EQ(FailureOf([&] { property.Fetch(nullptr); }), "Cannot fetch from store. Store is null.");
    EXPECT_EQ(FailureOf([&] { property.Fetch(&store); }), "Cannot fetch Thing from store. Nothing matching id: ");
    EXPECT_EQ(FailureOf([&] { value.Fetch<int>(nullptr); }), "Cannot fetch mapper from store. Store is null.");
    EXPECT_EQ(FailureOf([&] { value.Fetch<int>(&store); }),
              "Cannot fetch mapper from store. Nothing matching id: map of type int");
    // A reference that is there but empty gives null instead of a failure. Likewise, a stored 0
    // counts as found.
    property.serializedController.emplace();
    EXPECT_FALSE(property.Fetch(&store));
    store.Save("map", 0);
    EXPECT_EQ(value.Fetch<int>(&store), 0);
}

} // namespace
} // namespace Quillo::Zorbel
