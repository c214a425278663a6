#include <gtest/gtest.h>

#include <optional>
#include <thread>

#include "Journal.h"
#include "engine/base/Log.h"

using namespace Engine;

namespace {

constexpr float frame = 0.05f;

class Actor : public Component {
public:
    Journal* journal = nullptr;

    Routine Say(std::string word) {
        journal->Add(word);
        co_return;
    }

    Routine Wait(std::string name, double seconds) {
        co_await Seconds(seconds);
        journal->Add(name);
    }

    Routine Frames(std::string name, int count) {
        for (int i = 0; i < count; ++i) co_await NextFrame();
        journal->Add(name);
    }

    Routine Fail(int frames) {
        for (int i = 0; i < frames; ++i) co_await NextFrame();
        throw std::runtime_error("no picture");
    }

    Routine SayAll(int count) {
        for (int i = 0; i < count; ++i) co_await Nothing();
        co_await Say("done");
    }
    Routine Nothing() { co_return; }
};

class RoutineTest : public testing::Test {
protected:
    RoutineTest() { actor->journal = &journal; }

    void Frames(int count) {
        for (int i = 0; i < count; ++i) world.Frame(frame);
    }

    Journal journal;
    World world;
    Ref<SceneObject> object = &world.scenes.Active().Add("Actor");
    Ref<Actor> actor = &object->Add<Actor>();
};

TEST_F(RoutineTest, DoesNothingUntilStartedAndRunsItsFirstStepInsideTheCall) {
    Routine kept = actor->Say("hello");
    EXPECT_EQ(journal.Take(), "");
    const RoutineHandle handle = actor->StartRoutine(std::move(kept));
    EXPECT_EQ(journal.Take(), "hello");
    EXPECT_TRUE(handle.HasFinished());
}

TEST_F(RoutineTest, GoesOnInTheStepInWhichTheAwaitedOneEndsHoweverMany) {
    actor->StartRoutine(actor->SayAll(50'000));
    EXPECT_EQ(journal.Take(), "done");
}

TEST_F(RoutineTest, WaitsEndInTheirFrame) {
    Frames(1);
    actor->StartRoutine(actor->Frames("frame", 1));
    actor->StartRoutine(actor->Wait("zero", 0));
    actor->StartRoutine(actor->Wait("quarter", 0.25));
    EXPECT_EQ(journal.Take(), "");
    Frames(1);
    EXPECT_EQ(journal.Take(), "frame zero");
    Frames(3);
    EXPECT_EQ(journal.Take(), "");
    Frames(1);
    EXPECT_EQ(journal.Take(), "quarter");
}

TEST_F(RoutineTest, ResumesInTheOrderOfTheLastWait) {
    actor->StartRoutine(actor->Wait("seconds", 0.1));
    actor->StartRoutine(actor->Frames("frames", 2));
    actor->StartRoutine(actor->Wait("later", 0.1));
    Frames(2);
    EXPECT_EQ(journal.Take(), "seconds later frames");
}

class Waiter : public Actor {
public:
    bool open = false;

    Routine EndsFrame() {
        co_await EndOfFrame();
        journal->Add("end");
        co_await EndOfFrame();
        journal->Add("next end");
    }

    Routine Door() {
        co_await Until([this] { return open; });
        journal->Add("open");
    }

    Routine Join(RoutineHandle other) {
        try {
            co_await other;
            journal->Add("joined");
        } catch (const std::exception& error) {
            journal->Add(error.what());
        }
    }

    Routine Guarded() {
        struct Guard {
            Journal& journal;
            ~Guard() { journal.Add("guard"); }
        } guard{*journal};
        co_await Frames("never", 10);
    }

    Routine HidesItself() {
        object->SetActive(false);
        journal->Add("goes on");
        co_await NextFrame();
        journal->Add("never");
    }

    Routine LoopOfCalls() {
        while (!open) co_await Nothing();
        journal->Add("calls");
    }
    Routine LoopOfWaits() {
        while (!open) co_await Until([] { return true; });
        journal->Add("waits");
    }
};

class WaiterTest : public RoutineTest {
protected:
    WaiterTest() { waiter->journal = &journal; }

    Ref<Waiter> waiter = &object->Add<Waiter>();
};

TEST_F(WaiterTest, EndOfFrameComesAfterTheOthersAndOnceAFrame) {
    waiter->StartRoutine(waiter->EndsFrame());
    waiter->StartRoutine(waiter->Frames("frame", 1));
    Frames(1);
    EXPECT_EQ(journal.Take(), "frame end");
    Frames(1);
    EXPECT_EQ(journal.Take(), "next end");
}

TEST_F(WaiterTest, AConditionIsTestedAtOnceAndThenOnceAFrame) {
    waiter->StartRoutine(waiter->Door());
    Frames(2);
    EXPECT_EQ(journal.Take(), "");
    waiter->open = true;
    EXPECT_EQ(journal.Take(), "");
    Frames(1);
    EXPECT_EQ(journal.Take(), "open");
    waiter->StartRoutine(waiter->Door());
    EXPECT_EQ(journal.Take(), "open");
}

TEST_F(WaiterTest, AHandleCanBeAwaitedHoweverItsRoutineEnds) {
    Log::Listener quiet([](auto, auto) {});
    waiter->StartRoutine(waiter->Join(waiter->StartRoutine(waiter->Frames("first", 2))));
    const RoutineHandle stopped = waiter->StartRoutine(waiter->Frames("never", 5));
    waiter->StartRoutine(waiter->Join(stopped));
    RoutineHandle copy = stopped;
    copy.Stop();
    EXPECT_TRUE(stopped.WasStopped());
    Frames(2);
    EXPECT_EQ(journal.Take(), "joined first joined");
    waiter->StartRoutine(waiter->Join(waiter->StartRoutine(waiter->Fail(1))));
    Frames(2);
    EXPECT_EQ(journal.Take(), "no picture");
}

TEST_F(WaiterTest, AnUncaughtFailureIsLoggedAndEndsThatRoutineAlone) {
    std::string heard;
    Log::Listener listener([&](auto, std::string_view line) { heard += line; });
    waiter->StartRoutine(waiter->Frames("other", 2));
    EXPECT_TRUE(waiter->StartRoutine(waiter->Fail(0)).HasFailed());
    EXPECT_EQ(heard, "Waiter of Actor: no picture");
    Frames(2);
    EXPECT_EQ(journal.Take(), "other");
}

TEST_F(WaiterTest, StoppingRunsTheGuardsAndLeavesWhatIsStartedAfterwards) {
    waiter->StartRoutine(waiter->Guarded());
    waiter->StopAllRoutines();
    EXPECT_EQ(journal.Take(), "guard");
    waiter->StartRoutine(waiter->Frames("new", 1));
    Frames(1);
    EXPECT_EQ(journal.Take(), "new");
}

TEST_F(WaiterTest, HidingItsObjectLetsARoutineRunToItsNextWaitAndEndsItForGood) {
    waiter->StartRoutine(waiter->HidesItself());
    EXPECT_EQ(journal.Take(), "goes on");
    object->SetActive(true);
    Frames(3);
    EXPECT_EQ(journal.Take(), "");
}

TEST_F(WaiterTest, ALoopInWhichNothingTakesTimeGoesOnInTheNextFrame) {
    waiter->StartRoutine(waiter->LoopOfCalls());
    waiter->StartRoutine(waiter->LoopOfWaits());
    waiter->open = true;
    Frames(1);
    EXPECT_EQ(journal.Take(), "calls waits");
}

struct Leaver : Waiter {
    void OnDisabled() override { StartRoutine(Frames("farewell", 2)); }
};

TEST_F(RoutineTest, WhatStartsWhenItsObjectIsHiddenLivesUntilItIsHiddenAgain) {
    Leaver& leaver = object->Add<Leaver>();
    leaver.journal = &journal;
    leaver.StartRoutine(leaver.Frames("never", 1));
    object->SetActive(false);
    Frames(2);
    EXPECT_EQ(journal.Take(), "farewell");
    object->SetActive(true);
    object->SetActive(false);
    object->SetActive(true);
    object->SetActive(false);
    Frames(2);
    EXPECT_EQ(journal.Take(), "farewell");
}

struct Echo : Component {
    Event<> ended;
    int count = 0;

    Routine Call() {
        ++count;
        ended.Raise();
        co_return;
    }
    void CallAgain() { StartRoutine(Call()); }
};

TEST_F(RoutineTest, AnEndThatStartsTheNextOneGoesOnFrameByFrame) {
    Echo& echo = object->Add<Echo>();
    echo.ended.Add(&echo, &Echo::CallAgain);
    echo.CallAgain();
    const int count = echo.count;
    EXPECT_LT(count, 1000);
    Frames(1);
    EXPECT_GT(echo.count, count);
    EXPECT_LT(echo.count, 1000);
}

// Its caller goes on living: a plain object, and a component of another object.
struct Wave : Object {
    explicit Wave(Journal& journal) : journal(journal) {}
    ~Wave() override { journal.Add("freed"); }

    Routine Play() {
        co_await NextFrame();
        journal.Add(text);
    }

    Journal& journal;
    std::string text = "still readable";
    std::optional<Routine> next;
};

TEST_F(WaiterTest, ADestroyedObjectStaysReadableUntilItsAwaitedRoutineHasEnded) {
    auto wave = std::make_unique<Wave>(journal);
    const Ref<Wave> reference = wave.get();
    world.StartRoutine(wave->Play());
    wave.reset();
    EXPECT_FALSE(reference);
    Frames(1);
    EXPECT_EQ(journal.Take(), "still readable freed");

    world.StartRoutine(waiter->Frames("component", 3));
    Destroy(object);
    Frames(1);
    EXPECT_FALSE(waiter);
    Frames(2);
    EXPECT_EQ(journal.Take(), "component");
}

TEST_F(WaiterTest, ARoutineThatWaitsForItsStartDoesNotKeepItsObject) {
    auto wave = std::make_unique<Wave>(journal);
    wave->next = wave->Play();
    Routine late = wave->Play();
    wave.reset();
    EXPECT_EQ(journal.Take(), "freed");

    std::string heard;
    const Log::Listener listener([&](auto, std::string_view line) { heard += line; });
    EXPECT_TRUE(world.StartRoutine(std::move(late)).HasFailed());
    EXPECT_EQ(heard, "A routine: The object of a routine is gone");
}

TEST(Ref, TravelsBetweenThreads) {
    auto object = std::make_unique<Object>();
    const Ref<Object> reference = object.get();
    const auto copy = [&reference] {
        for (int i = 0; i < 100'000; ++i) [[maybe_unused]]
            const Ref<Object> copied = reference;
    };
    std::thread other(copy);
    copy();
    other.join();
    EXPECT_TRUE(reference);
    object.reset();
    EXPECT_FALSE(reference);
}

static_assert(takesValues<Component&, std::string, Ref<SceneObject>>);
static_assert(!takesValues<Component&, const std::string&>);
static_assert(!takesValues<SceneObject&>);

} // namespace
