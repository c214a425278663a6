/*
 * Checks which handlers an event calls, in which order, and what happens when the list changes or
 * a target goes away. Hearer writes its name and the number raised; its RemoveOther changes the
 * event while that event is being raised. Handlers are given either as an object with a method or
 * as a closure, which stays for as long as its Connection.
 */
#include <gtest/gtest.h>

#include "Journal.h"

using namespace Engine;

namespace {

struct Hearer : Object {
    Hearer(Journal& journal, std::string name) : journal(journal), name(std::move(name)) {}
    void Hear(int number) { journal.Add(name + std::to_string(number)); }
    void RemoveOther(int) {
        event->Remove(other, &Hearer::Hear);
        event->Add(this, &Hearer::Hear);
    }

    Journal& journal;
    std::string name;
    Event<int>* event = nullptr;
    Hearer* other = nullptr;
};

TEST(Event, CallsItsHandlersInOrderAndRemovesTheLastEqualOne) {
    Journal journal;
    Hearer a(journal, "a"), b(journal, "b");
    Event<int> event;
    event.Raise(0);
    event.Add(&a, &Hearer::Hear);
    event.Add(&b, &Hearer::Hear);
    event.Add(&a, &Hearer::Hear);
    event.Raise(1);
    EXPECT_EQ(journal.Take(), "a1 b1 a1");
    // The later of the two equal ones goes, leaving a before b.
    event.Remove(&a, &Hearer::Hear);
    // Was not added, so nothing is removed.
    event.Remove(&a, &Hearer::RemoveOther);
    event.Raise(2);
    EXPECT_EQ(journal.Take(), "a2 b2");

    struct LoudHearer : Hearer {
        using Hearer::Hearer;
    } loud(journal, "loud");
    event.Add(&loud, &LoudHearer::Hear);
    // Added as LoudHearer and removed as Hearer: it is the same object and the same inherited
    // method, so the two are equal.
    event.Remove(static_cast<Hearer*>(&loud), &Hearer::Hear);
    event.Raise(3);
    EXPECT_EQ(journal.Take(), "a3 b3");
}

TEST(Event, ARaiseGoesOverTheListAsItWasWhenItBegan) {
    Journal journal;
    Hearer changer(journal, "new"), other(journal, "removed");
    Event<int> event;
    changer.event = &event;
    changer.other = &other;
    event.Add(&changer, &Hearer::RemoveOther);
    event.Add(&other, &Hearer::Hear);
    event.Raise(1);
    // The removed one is still called in this round, and the one just added isn't yet.
    EXPECT_EQ(journal.Take(), "removed1");
    event.Remove(&changer, &Hearer::RemoveOther);
    event.Raise(2);
    EXPECT_EQ(journal.Take(), "new2");
}

TEST(Event, PassesOverTargetsThatAreGone) {
    Journal journal;
    Event<int> event;
    auto gone = std::make_unique<Hearer>(journal, "gone");
    event.Add(gone.get(), &Hearer::Hear);
    Connection closure = event.Connect([&](int number) { journal.Add("closure" + std::to_string(number)); });
    // The event still has the entry, but must not call into the freed object.
    gone.reset();
    event.Raise(1);
    EXPECT_EQ(journal.Take(), "closure1");
    closure.reset();
    event.Raise(2);
    EXPECT_EQ(journal.Take(), "");
}

TEST(Event, AHandlerMayLetGoOfItself) {
    Journal journal;
    Event<> event;
    Connection once;
    // Captures the connection by reference, since it gets its value after Connect has returned.
    // The text lives in the closure, which therefore must last until the call is over, though it
    // lets go of itself first.
    once = event.Connect([&once, &journal, text = std::string("still there after it was let go")] {
        once.reset();
        journal.Add(text);
    });
    event.Raise();
    event.Raise();
    EXPECT_EQ(journal.Take(), "still there after it was let go");
}

} // namespace
