/*
 * Runs coroutines step by step for a Scheduler. Start wraps a routine in a RoutineRun and steps it
 * at once, until a frame asks to wait and so puts the run in waits or endOfFrame. ResumeDue and
 * ResumeEndOfFrame take it from there and step it again. These lists hold shared pointers, so a
 * waiting run lives on without any handle, while owners have raw pointers that LeaveOwner removes.
 */
#include "engine/scene/Routine.h"

#include <algorithm>
#include <cassert>

#include "engine/base/Log.h"
#include "engine/scene/Scheduler.h"

namespace Engine {

namespace {

std::string Message(const std::exception_ptr& failure) {
    try {
        std::rethrow_exception(failure);
    } catch (const std::exception& error) {
        return error.what();
    } catch (...) {
        return "an exception of unknown type";
    }
}

} // namespace

RoutineRun::RoutineRun(Scheduler& scheduler, Routine started, const Object* owner, RoutineList* siblings)
    : scheduler(scheduler), routine(std::move(started)), current(routine.frame), owner(owner), siblings(siblings) {
    current->run = this;
    if (siblings) siblings->push_back(this);
}

// A loop resumes the routines, not one another: the stack stays flat however many are awaited in one step.
void RoutineRun::Step() {
    stepping = true;
    waiting = false;
    callsInStep = 0;
    while (!waiting) {
        RoutineFrame* const resumed = current;
        // Returns when the frame waits, calls another or ends. A called routine has then become
        // current, and the next turn of the loop resumes it.
        resumed->handle.resume();
        if (waiting) break;
        if (current == resumed) { // it did not call another, so it has ended
            assert(resumed->handle.done());
            current = resumed->caller;
            if (!current) {
                Finish();
                break;
            }
        }
        if (!MayGoOn()) WaitFrame(); // a loop in which nothing takes time would freeze the app
    }
    stepping = false;
    if (!IsRunning()) Drop();
}

void RoutineRun::Finish() {
    failure = routine.frame->failure;
    if (failure) Log::Error("{}: {}", owner ? owner->Describe() : "A routine", Message(failure));
    // A routine that was stopped during its last step stays Stopped, though its failure is still
    // logged and kept.
    if (IsRunning()) state = failure ? State::Failed : State::Finished;
    LeaveOwner();
}

void RoutineRun::Stop() {
    if (!IsRunning()) return;
    state = State::Stopped;
    LeaveOwner();
    // During a step or a test the frame is in use, so Step or Test drops it afterwards.
    if (!stepping) Drop();
}

void RoutineRun::LeaveOwner() {
    if (siblings) std::erase(*siblings, this);
    siblings = nullptr;
}

// The member is emptied first, so destructors of the frame's locals that reach this run find no
// routine in it.
void RoutineRun::Drop() { [[maybe_unused]] const Routine dropped = std::move(routine); }

void RoutineRun::Call(Routine& awaited) {
    awaited.frame->run = this;
    awaited.frame->caller = current;
    current = awaited.frame;
}

RoutineHandle RoutineRun::StartBeside(Routine other) { return scheduler.Start(std::move(other)); }

double RoutineRun::Now() const { return scheduler.clock.Now(); }

void RoutineRun::WaitFrame() {
    waiting = true;
    scheduler.waits.push_back({shared_from_this(), scheduler.clock.Frame()});
}

void RoutineRun::WaitSeconds(double seconds) {
    waiting = true;
    // At time 10, a wait of 0.5 is due at 10.5. Zero or less still takes a frame, since ResumeDue
    // passes over waits begun in the current one.
    scheduler.waits.push_back({shared_from_this(), scheduler.clock.Frame(), scheduler.clock.Now() + seconds});
}

void RoutineRun::WaitUntil(bool (*test)(void*), void* subject) {
    waiting = true;
    scheduler.waits.push_back({shared_from_this(), scheduler.clock.Frame(), 0, test, subject});
}

void RoutineRun::WaitEndOfFrame() {
    waiting = true;
    scheduler.endOfFrame.push_back(shared_from_this());
}

// The test may stop its own routine, whose frame it lives in.
bool RoutineRun::Test(bool (*test)(void*), void* subject) {
    stepping = true;
    const bool holds = test(subject);
    stepping = false;
    if (!IsRunning()) Drop();
    return holds;
}

void Scheduler::StopEverything() {
    // Destructors in a stopped routine may start others, which land in the emptied lists; hence
    // the loop.
    while (!waits.empty() || !endOfFrame.empty()) {
        for (const Wait& wait : std::exchange(waits, {})) wait.run->Stop();
        for (const auto& run : std::exchange(endOfFrame, {})) run->Stop();
    }
}

RoutineHandle Scheduler::Start(Routine routine, const Object* owner, RoutineList* siblings) {
    auto run = std::make_shared<RoutineRun>(*this, std::move(routine), owner, siblings);
    // Starts within starts within starts: an end that begins the next thing, again and again.
    if (nested == deepest) {
        // Too deep in nested starts, it takes its first step in a later frame instead of growing
        // the stack.
        run->WaitFrame();
    } else {
        ++nested;
        run->Step();
        --nested;
    }
    return RoutineHandle(std::move(run));
}

void Scheduler::StopAll(RoutineList& routines) {
    for (RoutineRun* run : RoutineList(routines)) run->Stop();
}

void Scheduler::ResumeDue() {
    std::vector<Wait> pending = std::exchange(waits, std::move(spare));
    // With A and C due and B not, B is swapped to the front while A and C run. Their new waits
    // then follow it: B, A, C.
    auto kept = pending.begin();
    for (Wait& wait : pending) {
        if (wait.begun == clock.Frame() || wait.due > clock.Now() + Clock::tolerance) {
            std::swap(*kept++, wait);
            continue;
        }
        RoutineRun& run = *wait.run;
        // Stop leaves the entry in the list; it is discarded here once due.
        if (!run.IsRunning()) continue;
        if (wait.test && !run.Test(wait.test, wait.subject)) {
            wait.begun = clock.Frame();
            waits.push_back(std::move(wait));
        } else if (run.IsRunning()) {
            run.Step();
        }
    }
    // What was kept has waited longer than what began to wait just now.
    pending.erase(kept, pending.end());
    if (!pending.empty()) {
        std::ranges::move(waits, std::back_inserter(pending));
        std::swap(waits, pending);
        pending.clear();
    }
    spare = std::move(pending);
}

void Scheduler::ResumeEndOfFrame() {
    // A routine that waits for the end of the frame again joins the fresh list, which this loop
    // does not visit.
    for (const auto& run : std::exchange(endOfFrame, {})) {
        if (run->IsRunning()) run->Step();
    }
}

} // namespace Engine
