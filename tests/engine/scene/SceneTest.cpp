#include <gtest/gtest.h>

#include "Journal.h"
#include "engine/base/Log.h"
#include "engine/scene/Copy.h"

using namespace Engine;

namespace {

struct Probe : Component {
    Journal* journal = nullptr;
    std::function<void(Probe&)> atInjection = [](Probe&) {};
    std::function<void(Probe&)> atWake = [](Probe&) {};
    std::function<void(Probe&)> atStart = [](Probe&) {};
    std::function<void(Probe&)> atDisabled = [](Probe&) {};
    std::function<void(Probe&)> atDestroyed = [](Probe&) {};

    void Construct(Journal& service) {
        journal = &service;
        Note("inject");
        atInjection(*this);
    }
    void OnWake() override {
        Note("wake");
        atWake(*this);
    }
    void OnEnabled() override { Note("enabled"); }
    void OnStart() override {
        Note("start");
        atStart(*this);
    }
    void OnFrame() override { Note("frame"); }
    void OnDisabled() override {
        Note("disabled");
        atDisabled(*this);
    }
    void OnDestroyed() override {
        Note("destroyed");
        atDestroyed(*this);
    }

    void Note(const std::string& what) { journal->Add(object->name + ":" + what); }
};

class SceneTest : public testing::Test {
protected:
    SceneTest() { world.services->BindInstance(journal); }

    Journal journal;
    World world;
};

TEST_F(SceneTest, ALoadedSceneIsInjectedThenWakesThenIsEnabledThenStarts) {
    world.scenes.Define("game", [](Scene& scene) {
        SceneObject& a = scene.Add("a");
        a.Add<Probe>();
        a.AddChild("b").Add<Probe>();
    });
    world.scenes.Load("game");
    EXPECT_EQ(journal.Take(), "a:inject b:inject a:wake b:wake a:enabled b:enabled");
    world.Frame(0.1f);
    EXPECT_EQ(journal.Take(), "a:start b:start a:frame b:frame");
    world.scenes.Unload("game");
    EXPECT_EQ(journal.Take(), "a:disabled b:disabled a:destroyed b:destroyed");
    EXPECT_FALSE(world.scenes.IsLoaded("game"));
}

TEST_F(SceneTest, WhatIsShownDuringInjectionWakesAfterItsOwn) {
    world.scenes.Define("game", [](Scene& scene) {
        SceneObject& hidden = scene.Add("b");
        hidden.SetActive(false);
        scene.Add("a").Add<Probe>([&](Probe& probe) { probe.atInjection = [&](Probe&) { hidden.SetActive(true); }; });
        hidden.Add<Probe>();
    });
    world.scenes.Load("game");
    EXPECT_EQ(journal.Take(), "a:inject b:inject a:wake b:wake a:enabled b:enabled");
}

TEST_F(SceneTest, HiddenObjectsWakeWhenFirstShownAndStartBeforeTheirFirstFrame) {
    SceneObject& parent = world.scenes.Active().Add("p");
    parent.SetActive(false);
    SceneObject& child = parent.AddChild("c");
    child.Add<Probe>();
    world.Frame(0.1f);
    EXPECT_EQ(journal.Take(), "c:inject");
    parent.SetActive(true);
    parent.SetActive(true);
    parent.SetActive(false);
    EXPECT_EQ(journal.Take(), "c:wake c:enabled c:disabled");
    EXPECT_TRUE(child.IsActive());
    world.Frame(0.1f);
    EXPECT_EQ(journal.Take(), "");
    parent.SetActive(true);
    world.Frame(0.1f);
    EXPECT_EQ(journal.Take(), "c:enabled c:start c:frame");
    child.Get<Probe>()->SetEnabled(false);
    world.Frame(0.1f);
    EXPECT_EQ(journal.Take(), "c:disabled");
}

TEST_F(SceneTest, WhatAStartCallbackShowsStartsInTheSameFrame) {
    SceneObject& second = world.scenes.Active().Add("2");
    second.SetActive(false);
    second.Add<Probe>();
    world.scenes.Active().Add("1").Add<Probe>(
        [&](Probe& probe) { probe.atStart = [&](Probe&) { second.SetActive(true); }; });
    journal.Take();
    world.Frame(0.1f);
    EXPECT_EQ(journal.Take(), "1:start 2:wake 2:enabled 2:start 1:frame 2:frame");
}

TEST_F(SceneTest, DestructionWaitsForTheEndOfTheFrameAndSparesChildrenTakenOutBefore) {
    SceneObject& box = world.scenes.Active().Add("box");
    Ref<SceneObject> kept = &box.AddChild("kept");
    Ref<Probe> lost = &box.AddChild("lost").Add<Probe>();
    // Until the last callback has returned, all still read as live.
    lost->atDestroyed = [&](Probe& self) { self.Note(lost && self.object->Parent() ? "live" : "absent"); };
    Destroy(&box);
    Destroy(&box);
    kept->LeaveParent();
    EXPECT_TRUE(world.FindObject("box"));
    journal.Take();
    world.Frame(0.1f);
    EXPECT_EQ(journal.Take(), "lost:start lost:frame lost:disabled lost:destroyed lost:live");
    EXPECT_FALSE(lost);
    EXPECT_FALSE(world.FindObject("box"));
    EXPECT_TRUE(kept);
    Destroy(Ref<SceneObject>());
    EXPECT_THROW(lost->Note(""), AbsentReference);
}

TEST_F(SceneTest, NothingCanBeAddedToWhatIsDestroyed) {
    world.scenes.Define("game", [](Scene& scene) { scene.Add("a"); });
    Scene& scene = world.scenes.Load("game");
    SceneObject& object = *scene.Roots()[0];
    world.scenes.Unload(scene);
    EXPECT_THROW(scene.Add("b"), AbsentReference);
    EXPECT_THROW(object.AddChild("b"), AbsentReference);
    EXPECT_THROW(object.Add<Probe>(), AbsentReference);

    SceneObject& survivor = world.scenes.Active().Add("survivor");
    EXPECT_THROW(object.SetParent(&survivor), AbsentReference);
    EXPECT_THROW(survivor.SetParent(&object), AbsentReference);
    EXPECT_THROW(Copy(Ref(&survivor), Ref<SceneObject>()), AbsentReference);
    EXPECT_EQ(survivor.ChildCount(), 0u);
}

TEST_F(SceneTest, RoutinesOfTemplatesEndWithTheirScene) {
    struct Walker : Component {
        Routine Walk() {
            for (;;) co_await NextFrame();
        }
    };
    RoutineHandle walk;
    world.scenes.Define("game", [&](Scene& scene) {
        Walker& walker = scene.Templates().Add("template").Add<Walker>();
        walk = walker.StartRoutine(walker.Walk());
    });
    world.scenes.Load("game");
    world.Frame(0.1f);
    EXPECT_TRUE(walk.IsRunning());
    world.scenes.Unload("game");
    EXPECT_TRUE(walk.WasStopped());
    world.Frame(0.1f);
}

TEST_F(SceneTest, ASceneCanUnloadItselfFromInsideAStepAndBeLoadedAgain) {
    struct Root : Component {
        Journal* journal = nullptr;
        int own = 7;
        void Construct(Journal& service) { journal = &service; }
        void OnStart() override { StartRoutine(Leave()); }
        Routine Leave() {
            co_await NextFrame();
            World& theWorld = world;
            theWorld.scenes.Unload("game");
            journal->Add(object ? "present" : "absent");
            journal->Add(std::to_string(own));
            theWorld.scenes.Load("game");
            co_await NextFrame();
            journal->Add("never");
        }
    };
    world.scenes.Define("game", [](Scene& scene) { scene.Add("root").Add<Root>(); });
    world.scenes.Load("game");
    world.Frame(0.1f);
    world.Frame(0.1f);
    EXPECT_EQ(journal.Take(), "absent 7");
    EXPECT_TRUE(world.scenes.IsLoaded("game"));
    EXPECT_EQ(world.scenes.All().size(), 1u);
}

TEST_F(SceneTest, ALaterLoadIsDoneOnceItsObjectsHaveStarted) {
    world.scenes.Define("game", [](Scene& scene) { scene.Add("a").Add<Probe>(); });
    const SceneOperation load = world.scenes.LoadLater("game");
    const SceneOperation missing = world.scenes.LoadLater("nowhere");
    EXPECT_FALSE(load.IsDone());
    world.Frame(0.1f);
    EXPECT_TRUE(load.IsDone());
    EXPECT_EQ(journal.Take(), "a:inject a:wake a:enabled a:start a:frame");
    EXPECT_EQ(missing.Failure(), "There is no scene \"nowhere\"");

    struct Loader : Component {
        Routine Load() { co_await world.scenes.LoadLater("nowhere"); }
    };
    Loader& loader = world.scenes.Active().Add("loader").Add<Loader>();
    const RoutineHandle waiting = loader.StartRoutine(loader.Load());
    std::string heard;
    const Log::Listener listener([&](auto, std::string_view line) { heard += std::string(line) + "\n"; });
    world.scenes.LoadLater("nobody waits");
    world.Frame(0.1f);
    EXPECT_TRUE(waiting.HasFailed());
    EXPECT_EQ(heard, "There is no scene \"nobody waits\"\nLoader of loader: There is no scene \"nowhere\"\n");
}

TEST_F(SceneTest, AnExceptionEndsItsCallbackAlone) {
    std::string heard;
    Log::Listener listener([&](auto, std::string_view line) { heard += line; });
    SceneObject& object = world.scenes.Active().Add("a");
    object.Add<Probe>([](Probe& probe) { probe.atStart = [](Probe&) { throw std::runtime_error("no map"); }; });
    object.Add<Probe>();
    journal.Take();
    world.Frame(0.1f);
    EXPECT_EQ(heard, "Probe of a: no map");
    EXPECT_EQ(journal.Take(), "a:start a:start a:frame a:frame");
}

TEST_F(SceneTest, ReparentingKeepsThePlaceInTheWorldAndAppliesTheNewParentsFlag) {
    SceneObject& canvas = world.scenes.Active().Add("canvas");
    canvas.transform.SetLocalScale({0.01f, 0.01f, 1});
    canvas.transform.SetLocalPosition({5, 0, 0});
    canvas.transform.SetLocalRotation({0, 0, 90});
    SceneObject& item = world.scenes.Active().Add("item");
    item.transform.SetLocalPosition({1, 2, 3});
    item.transform.SetLocalScale({-1, 1, 1});
    item.SetParent(&canvas);
    EXPECT_TRUE(NearlyEqual(item.transform.Position(), {1, 2, 3}));
    EXPECT_TRUE(NearlyEqual(item.transform.Rotation(), {0, 0, 0}));
    EXPECT_NEAR(item.transform.Scale().x, -1, 1e-4);
    EXPECT_NEAR(item.transform.LocalPosition().x, 200, 1e-3);
    item.LeaveParent(SceneObject::Keep::Local);
    EXPECT_NEAR(item.transform.Position().x, 200, 1e-3);
    canvas.SetActive(false);
    item.SetParent(&canvas);
    EXPECT_TRUE(item.IsActive());
    EXPECT_FALSE(item.IsActiveInScene());
    EXPECT_THROW(canvas.SetParent(&item), std::logic_error);

    // Under a parent that is turned and mirrored there is no exact answer, but the size stays.
    SceneObject& mirror = world.scenes.Active().Add("mirror");
    mirror.transform.SetLocalRotation({0, 0, 45});
    mirror.transform.SetLocalScale({-1, 1, 1});
    SceneObject& flower = world.scenes.Active().Add("flower");
    flower.SetParent(&mirror);
    EXPECT_NEAR(std::abs(flower.transform.LocalScale().x), 1, 1e-4);
}

TEST(Transform, TurnsStayTheDegreesThatWereSet) {
    World world;
    Transform& transform = world.scenes.Active().Add("wheel").transform;
    transform.SetLocalRotation({0, 0, 126});
    for (int i = 0; i < 12; ++i) transform.Turn(2);
    EXPECT_EQ(transform.LocalRotation().z, 150);
    transform.Turn(-151);
    EXPECT_EQ(transform.Rotation().z, 359);

    // Squeezed flat, a parent still has places for its children.
    SceneObject& flat = world.scenes.Active().Add("flat");
    flat.transform.SetLocalScale({2, 2, 0});
    SceneObject& child = flat.AddChild("child");
    child.transform.SetPosition({4, 6, 0});
    EXPECT_EQ(child.transform.LocalPosition(), glm::vec3(2, 3, 0));
}

} // namespace
