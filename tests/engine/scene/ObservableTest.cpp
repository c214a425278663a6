/*
 * Checks work that begins when someone subscribes to it or awaits it, and a value that tells of
 * its changes. Door's Open and Ask return such work without starting it; Turn and Answer are the
 * routines that do it, and a counter shows how often Turn began. Results go to the journal and
 * logged failures to a second one, with frames of 0.05 seconds.
 */
#include "engine/scene/Observable.h"

#include <gtest/gtest.h>

#include "Journal.h"
#include "engine/base/Log.h"

using namespace Engine;

namespace {

struct Door : Object {
    explicit Door(World& world) : world(world) {}

    Observable<> Open(int frames) {
        // Copies the number, as the function runs later, once per subscription.
        return {world, [=, this] { return Turn(frames); }};
    }
    Observable<std::string> Ask(std::string name) {
        return {world, [=, this](Observer<std::string> observer) { return Answer(name, observer); }};
    }

    Routine Turn(int frames) {
        ++turned;
        for (int i = 0; i < frames; ++i) co_await NextFrame();
        // A negative number skips the loop, so it fails at once, before any frame.
        if (frames < 0) throw std::runtime_error("locked");
    }
    Routine Answer(std::string name, Observer<std::string> observer) {
        // Opens the door first, so asking counts as a turn too and takes a frame.
        co_await Open(1);
        observer.Give("Come in, " + name);
    }
    Routine AskAndNote(Journal* journal) {
        journal->Add(co_await Ask("Bo"));
        try {
            // Three frames are 0.15 seconds, so the time is up after the second.
            co_await Open(3).Timeout(0.1);
        } catch (const TimeoutError&) {
            journal->Add("late");
        }
        co_await Open(1).Timeout(0.1);
        journal->Add("open");
        // This failure isn't caught and ends the routine, in the same step in which "open" was
        // written.
        co_await Open(-1).Timeout(1);
    }

    World& world;
    int turned = 0;
};

class ObservableTest : public testing::Test {
protected:
    void Frames(int count) {
        for (int i = 0; i < count; ++i) world.Frame(0.05f);
    }

    World world;
    Door door{world};
    Journal journal;
    Journal errors;
    const Log::Listener listener{[this](Log::Level, std::string_view line) { errors.Add(std::string(line)); }};
};

TEST_F(ObservableTest, EachSubscriptionDoesTheWorkAnew) {
    const auto ask = door.Ask("Bo");
    Frames(2);
    EXPECT_EQ(door.turned, 0);

    const auto note = [this](const std::string& answer) { journal.Add(answer); };
    ask.Subscribe(note);
    ask.Subscribe(note).Stop();
    ask.Subscribe([this] { journal.Add("answered"); });
    // The stopped subscription had begun its work as well, but its answer doesn't come.
    EXPECT_EQ(door.turned, 3);
    EXPECT_EQ(journal.Take(), "");
    Frames(2);
    EXPECT_EQ(journal.Take(), "Come in, Bo answered");
}

TEST_F(ObservableTest, AFailureGoesToItsHandlerOrTheLog) {
    const auto note = [this] { journal.Add("open"); };
    door.Open(-1).Subscribe(note, [this](std::exception_ptr failure) {
        EXPECT_THROW(std::rethrow_exception(failure), std::runtime_error);
        journal.Add("shut");
    });
    EXPECT_EQ(journal.Take(), "shut");
    EXPECT_EQ(errors.Take(), "");

    // With no handler for the failure it goes to the log, and the handler for success isn't
    // called.
    door.Open(-1).Subscribe(note);
    EXPECT_EQ(journal.Take(), "");
    EXPECT_EQ(errors.Take(), "A routine: locked");
}

TEST_F(ObservableTest, ARoutineAwaitsTheValueOrTheTimeOut) {
    const RoutineHandle run = world.StartRoutine(door.AskAndNote(&journal));
    Frames(1);
    EXPECT_EQ(journal.Take(), "Come in, Bo");
    Frames(2);
    EXPECT_EQ(journal.Take(), "late");
    Frames(1);
    EXPECT_EQ(journal.Take(), "open");
    EXPECT_TRUE(run.HasFailed());
    EXPECT_EQ(errors.Take(), "A routine: locked");
}

TEST_F(ObservableTest, AValueTellsWhatItIsAndWhatItBecomes) {
    ObservableValue<int> slide(3);
    {
        // Subscribing tells the present value, 3, at once. Setting 3 again changes nothing and
        // isn't told; 4 is. The connection ends with the block, so 5 goes unheard.
        const Connection connection = slide.Subscribe([this](int value) { journal.Add(std::to_string(value)); });
        slide.Set(3);
        slide.Set(4);
    }
    slide.Set(5);
    EXPECT_EQ(journal.Take(), "3 4");
    EXPECT_EQ(slide.Get(), 5);
}

} // namespace
