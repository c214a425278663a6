#pragma once

#include <cstdint>
#include <memory>
#include <vector>

#include "engine/scene/Clock.h"
#include "engine/scene/Routine.h"

namespace Engine {

// Resumes the routines that are due, first in, first out by the time of their last wait.
class Scheduler {
public:
    explicit Scheduler(const Clock& clock) : clock(clock) {}
    ~Scheduler() { StopEverything(); }

    // Runs the first step inside the call, or in the next frame when too many such calls stand within one another.
    RoutineHandle Start(Routine routine, const Object* owner = nullptr, RoutineList* siblings = nullptr);
    // Those started while the others are being stopped go on.
    static void StopAll(RoutineList& routines);
    void StopEverything();

    void ResumeDue();
    void ResumeEndOfFrame();

private:
    friend class RoutineRun;

    struct Wait {
        std::shared_ptr<RoutineRun> run;
        std::uint64_t begun;           // the frame in which the wait began
        double due = 0;                // the clock's time, for a wait in seconds
        bool (*test)(void*) = nullptr; // for a condition
        void* subject = nullptr;
    };

    static constexpr int deepest = 100;

    const Clock& clock;
    std::vector<Wait> waits;
    std::vector<Wait> spare; // keeps its memory from frame to frame
    std::vector<std::shared_ptr<RoutineRun>> endOfFrame;
    int nested = 0; // starts, one within the other
};

} // namespace Engine
