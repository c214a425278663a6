/*
 * Checks routines that hand a value or a failure to the routine awaiting them. Door's Ask waits
 * some frames and then answers or throws; Visit and VisitWithin await it and write down what they
 * got. A guard inside Ask writes "shut" when its work is over, and the fixture collects log lines
 * apart from the journal, so both the order of events and the failures can be compared.
 */
#include "engine/scene/Answer.h"

#include <gtest/gtest.h>

#include <thread>

#include "Journal.h"
#include "engine/base/Log.h"

using namespace Engine;

namespace {

struct Door : Object {
    Door(World& world, Journal& journal) : world(world), journal(journal) {}

    // The name is taken by value, since the routine goes on after the caller's string may be gone.
    Answer<std::string> Ask(std::string name, int frames) {
        // Its destructor runs on return, on a throw and when the routine is stopped while it
        // waits.
        const struct Guard {
            Journal& journal;
            ~Guard() { journal.Add("shut"); }
        } guard{journal};
        for (int i = 0; i < frames; ++i) co_await NextFrame();
        if (name.empty()) throw std::runtime_error("locked");
        co_return "come in, " + name;
    }

    Routine Visit(std::string name, int frames) { journal.Add(co_await Ask(name, frames)); }
    Routine VisitWithin(double seconds, std::string name, int frames) {
        const std::optional<std::string> welcome = co_await Within(seconds, Ask(name, frames));
        journal.Add(welcome.value_or("too late"));
    }

    // The other thread is done before the routine begins to wait.
    Answer<std::thread::id> AskAnotherThread() {
        // Shared with the posted function, which may run after the routine was stopped and its
        // locals are gone.
        const auto result = std::make_shared<std::optional<std::thread::id>>();
        std::thread([this, result] {
            world.Post([this, result] {
                *result = std::this_thread::get_id();
                journal.Add("posted");
            });
        }).join();
        co_await Until([&] { return result->has_value(); });
        co_return **result;
    }
    Routine Compare() {
        if (co_await AskAnotherThread() == std::this_thread::get_id()) journal.Add("main thread");
    }

    World& world;
    Journal& journal;
};

class AnswerTest : public testing::Test {
protected:
    void Frames(int count) {
        for (int i = 0; i < count; ++i) world.Frame(0.05f);
    }

    World world;
    Journal journal;
    Door door{world, journal};
    Journal errors;
    // Declared after the errors it writes to, so it goes first.
    const Log::Listener listener{[this](Log::Level, std::string_view line) { errors.Add(std::string(line)); }};
};

TEST_F(AnswerTest, GivesItsValueOrItsFailureInTheStepInWhichItEnds) {
    world.StartRoutine(door.Visit("Bo", 0));
    // Ask's locals are gone before the one who waits goes on, so "shut" comes first.
    EXPECT_EQ(journal.Take(), "shut come in, Bo");
    world.StartRoutine(door.Visit("Bo", 1));
    world.StartRoutine(door.Visit("", 1));
    // Started by itself, its answer goes nowhere, but the work is done.
    world.StartRoutine(door.Ask("nobody listens", 1));
    EXPECT_EQ(journal.Take(), "");
    Frames(1);
    EXPECT_EQ(journal.Take(), "shut come in, Bo shut shut");
    EXPECT_EQ(errors.Take(), "A routine: locked");
}

TEST_F(AnswerTest, WithinATimeItComesOrItsWorkIsStopped) {
    const struct {
        const char* name;
        int frames;
        const char* heard;
        const char* error;
    } cases[] = {{"Bo", 0, "shut come in, Bo", ""},
                 {"Bo", 1, "shut come in, Bo", ""},
                 {"Bo", 9, "shut too late", ""},
                 {"", 0, "shut", "A routine: locked"},
                 {"", 1, "shut", "A routine: locked"}};
    for (const auto& [name, frames, heard, error] : cases) {
        // Two frames are 0.1 seconds. Nine would take 0.45, so Ask is stopped, which shuts the
        // door before "too late" is written.
        world.StartRoutine(door.VisitWithin(0.1, name, frames));
        Frames(2);
        EXPECT_EQ(journal.Take(), heard) << name << frames;
        EXPECT_EQ(errors.Take(), error) << name << frames;
    }
    // Stopping the outer routine also ends the Ask that it waits for.
    world.StartRoutine(door.VisitWithin(1, "Bo", 1)).Stop();
    Frames(2);
    EXPECT_EQ(journal.Take(), "shut");
}

TEST_F(AnswerTest, WhatAnotherThreadFindsOutArrivesOnTheMainThreadOrNowhere) {
    world.StartRoutine(door.Compare());
    world.StartRoutine(door.Compare()).Stop();
    EXPECT_EQ(journal.Take(), "");
    Frames(1);
    // Both posts arrive, though one routine was stopped; just the other goes on to compare.
    EXPECT_EQ(journal.Take(), "posted posted main thread");
}

} // namespace
