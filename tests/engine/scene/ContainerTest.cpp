/*
 * Checks how a container makes services from what their constructors ask for, and how components
 * get theirs through Construct before OnWake. A container may have a parent, in which it looks for
 * what it doesn't bind itself. The small classes at the top are the services; Speaker and its
 * descendants note in OnWake what the voice said, which shows whether and how often Construct ran.
 */
#include <gtest/gtest.h>

#include "Journal.h"
#include "engine/base/Log.h"
#include "engine/scene/ClassTable.h"

using namespace Engine;

namespace {

struct IVoice {
    virtual ~IVoice() = default;
    virtual std::string Speak() = 0;
};
struct IEar {
    virtual ~IEar() = default;
};
struct INothing {
    virtual ~INothing() = default;
};
struct Tongue : Object {
    std::string word = "hello";
};
struct Head : Object, IVoice, IEar {
    // A pointer marks a service that may be missing and is then null; a reference, as in Silent,
    // must be bound.
    Head(Tongue& tongue, INothing* nothing) : tongue(tongue) { EXPECT_EQ(nothing, nullptr); }
    std::string Speak() override { return tongue.word; }
    Tongue& tongue;
};
struct Silent : Object {
    explicit Silent(INothing&) {}
};
struct Circle : Object {
    explicit Circle(Circle*) {}
};

TEST(Container, MakesOneInstanceBehindAllItsContractsWithWhatItNeeds) {
    auto project = std::make_shared<Container>();
    project->Bind<Tongue>();
    Container game(project);
    game.Bind<Head, IVoice, IEar>();
    EXPECT_EQ(game.Get<IVoice>().Speak(), "hello");
    // Both contracts lead to the same Head, not to one each.
    EXPECT_EQ(dynamic_cast<Head*>(&game.Get<IEar>()), &game.Get<Head>());
    EXPECT_EQ(&game.Get<Tongue>(), &project->Get<Tongue>());
    // The parent doesn't see what its child binds.
    EXPECT_EQ(project->Find<IVoice>(), nullptr);
}

TEST(Container, NamesWhatIsMissingAndWhoNeedsIt) {
    Container container;
    container.Bind<Silent>();
    container.Bind<Circle>();
    try {
        container.Get<Silent>();
        FAIL();
    } catch (const MissingBinding& error) {
        EXPECT_STREQ(error.what(), "INothing is not bound; Silent needs it");
    }
    // It needs itself, which can't be solved even though it asks by pointer.
    EXPECT_THROW(container.Get<Circle>(), std::logic_error);
}

struct Speaker : Component {
    Ref<IVoice> voice;
    void Construct(IVoice& service) { voice = &service; }
    void OnWake() override { said = voice->Speak(); }
    std::string said;
};
// Has neither a Construct nor a COMPONENT line of its own; it is served as a Speaker.
struct LoudSpeaker : Speaker {};

struct Singer : Speaker {
    Ref<Tongue> tongue;
    // Hides the base's Construct, yet both are called, the base's first; otherwise the voice would
    // be empty here.
    void Construct(Tongue& service) {
        tongue = &service;
        service.word = voice->Speak() + " la"; // the base has its own already
    }
};
struct Choir : Singer {};
COMPONENT(Speaker, Component)
COMPONENT(Singer, Speaker)
COMPONENT(Choir, Singer)

TEST(Container, ComponentsGetTheirServicesBeforeTheyWakeAlsoThroughTheirBase) {
    World world;
    const auto game = world.MakeContainer();
    game->Bind<Tongue>();
    game->Bind<Head, IVoice>();
    world.scenes.Define("game", [](Scene& scene) { scene.Add("speaker").Add<LoudSpeaker>(); });
    Scene& scene = world.scenes.Load("game", game);
    EXPECT_EQ(scene.Roots()[0]->Get<Speaker>()->said, "hello");

    std::string heard;
    Log::Listener listener([&](auto, std::string_view line) { heard += std::string(line) + "\n"; });
    // Loaded without the game's container. Construct can't be called, which is one line in the
    // log, and OnWake then uses the empty voice, which is the second.
    world.scenes.Load("game");
    EXPECT_EQ(heard,
              "LoudSpeaker of speaker: IVoice is not bound; Speaker needs it\n"
              "LoudSpeaker of speaker: IVoice is absent\n");
}

TEST(Container, EachClassGetsTheServicesThatItAsksForItself) {
    World world;
    world.services->Bind<Tongue>();
    world.services->Bind<Head, IVoice>();
    // Head speaks the word that Singer changed. If Choir ran the inherited Construct once more, it
    // would be "hello la la".
    EXPECT_EQ(world.scenes.Active().Add("choir").Add<Choir>().said, "hello la");
}

TEST(Container, AGamesServicesStayUntilTheEndOfTheFrameInWhichItIsLeft) {
    Journal journal;
    World world;
    struct Service : Object {
        explicit Service(Journal& journal) : journal(journal) {}
        ~Service() override { journal.Add("freed"); }
        Routine Work() {
            co_await NextFrame();
            co_await NextFrame();
            journal.Add("worked");
        }
        Journal& journal;
    };
    // The journal stands before the world and outlives it, as the service writes to it when freed.
    world.services->BindInstance(journal);
    auto game = world.MakeContainer();
    game->Bind<Service>();
    world.StartRoutine(game->Get<Service>().Work());
    // The test lets go of the container while the service's routine still has two frames to wait.
    // The service must last until "worked" is written.
    game.reset();
    world.Frame(0.1f);
    EXPECT_EQ(journal.Take(), "");
    world.Frame(0.1f);
    EXPECT_EQ(journal.Take(), "worked freed");
}

} // namespace
