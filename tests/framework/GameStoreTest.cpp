#include "framework/core/GameStore.h"

#include <gmock/gmock.h>

#include "framework/ActivityStage.h"
#include "framework/core/Properties.h"
#include "support/FailureOf.h"

namespace Quillo::Zorbel {
namespace {

using namespace Engine;
using testing::ElementsAre;

struct Named {
    virtual ~Named() = default;
};
struct Thing : Object, Named {};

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

TEST(GameStore, ReferencesThatFindNothingSaySo) {
    GameStore store;
    SerializableObjectProperty<Thing> property;
    StoredObjectProperty value{"map"};
    EXPECT_EQ(FailureOf([&] { property.Fetch(nullptr); }), "Cannot fetch from store. Store is null.");
    EXPECT_EQ(FailureOf([&] { property.Fetch(&store); }), "Cannot fetch Thing from store. Nothing matching id: ");
    EXPECT_EQ(FailureOf([&] { value.Fetch<int>(nullptr); }), "Cannot fetch mapper from store. Store is null.");
    EXPECT_EQ(FailureOf([&] { value.Fetch<int>(&store); }),
              "Cannot fetch mapper from store. Nothing matching id: map of type int");
    property.serializedController.emplace();
    EXPECT_FALSE(property.Fetch(&store));
    store.Save("map", 0);
    EXPECT_EQ(value.Fetch<int>(&store), 0);
}

} // namespace
} // namespace Quillo::Zorbel
