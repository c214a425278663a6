#pragma once

#include <concepts>
#include <coroutine>
#include <exception>
#include <memory>
#include <type_traits>
#include <utility>
#include <vector>

#include "engine/scene/Object.h"

namespace Engine {

class AwaitedRoutine;
class RoutineHandle;
class RoutineRun;
class SceneObject;
class Scheduler;

// What every routine has while it runs, whatever it ends with.
class RoutineFrame {
public:
    RoutineFrame() = default;
    // A member function's routine receives its object first.
    template <class First, class... Others>
    explicit RoutineFrame(First& first, Others&...) : object(AsObject(first)) {}

    auto initial_suspend() noexcept { return FirstStep{*this}; }
    std::suspend_always final_suspend() noexcept { return {}; }
    void unhandled_exception() { failure = std::current_exception(); }

private:
    friend class Routine;
    friend class RoutineRun;

    // Its object's memory is kept from here on; until then the routine may lie within that very object.
    struct FirstStep : std::suspend_always {
        explicit FirstStep(RoutineFrame& frame) : frame(frame) {}
        void await_resume() const { frame.self = Hold(frame.object); }
        RoutineFrame& frame;
    };

    template <class T>
    static const Object* AsObject(const T& argument) {
        if constexpr (std::derived_from<T, Object>) {
            return &argument;
        } else {
            return nullptr;
        }
    }

    std::coroutine_handle<> handle;
    Presence object;
    Hold self;
    RoutineRun* run = nullptr;
    RoutineFrame* caller = nullptr;
    std::exception_ptr failure;
};

// Something that takes time, written in the order in which it happens.
//
// A routine does nothing until it is awaited or started. Awaited, it runs at once and costs no frame of its own:
// the caller goes on in the very step in which it ends, and receives its exception. Arguments are taken by value,
// since the caller may be gone before the routine ends.
class [[nodiscard]] Routine {
public:
    class promise_type;

    Routine(Routine&& other) noexcept : frame(std::exchange(other.frame, nullptr)) {}
    Routine& operator=(Routine other) noexcept {
        std::swap(frame, other.frame);
        return *this;
    }
    ~Routine() {
        if (frame) frame->handle.destroy();
    }

    AwaitedRoutine operator co_await() &&;

protected:
    template <class Promise>
    explicit Routine(Promise& promise) : frame(&promise) {
        frame->handle = std::coroutine_handle<Promise>::from_promise(promise);
    }

    RoutineFrame* frame;

private:
    friend class AwaitedRoutine;
    friend class RoutineRun;

    void RaiseFailure() const {
        if (frame->failure) std::rethrow_exception(frame->failure);
    }
};

class Routine::promise_type : public RoutineFrame {
public:
    using RoutineFrame::RoutineFrame;

    Routine get_return_object() { return Routine(*this); }
    void return_void() {}
};

using RoutineList = std::vector<RoutineRun*>;

// A started routine with all that it awaits.
class RoutineRun : public std::enable_shared_from_this<RoutineRun> {
public:
    enum class State { Running, Finished, Stopped, Failed };

    // `owner` names the routine in the log; `siblings` are all running routines of this owner.
    RoutineRun(Scheduler& scheduler, Routine routine, const Object* owner, RoutineList* siblings);

    State GetState() const { return state; }
    bool IsRunning() const { return state == State::Running; }
    const std::exception_ptr& Failure() const { return failure; }

    // Runs until the next wait or the end.
    void Step();
    // Ends the routine now; one that stops itself runs on to its next wait.
    void Stop();

    // The run of the routine that is about to wait.
    template <std::derived_from<RoutineFrame> Promise>
    static RoutineRun& Of(std::coroutine_handle<Promise> waiting) {
        return *static_cast<RoutineFrame&>(waiting.promise()).run;
    }
    void Call(Routine& awaited);
    // Starts another one without owner.
    RoutineHandle StartBeside(Routine other);
    double Now() const;
    void WaitFrame();
    void WaitSeconds(double seconds);
    void WaitEndOfFrame();
    void WaitUntil(bool (*test)(void*), void* subject);
    // False when so much has been done without waiting that the rest must wait for the next frame.
    bool MayGoOn() { return ++callsInStep < mostCallsInStep; }

private:
    friend class Scheduler;

    static constexpr int mostCallsInStep = 1'000'000;

    bool Test(bool (*test)(void*), void* subject);
    void Finish();
    void LeaveOwner();
    void Drop();

    Scheduler& scheduler;
    Routine routine;
    RoutineFrame* current; // the innermost awaited one
    const Object* owner;
    RoutineList* siblings;
    State state = State::Running;
    bool stepping = false;
    bool waiting = false;
    int callsInStep = 0;
    std::exception_ptr failure;
};

// Tells how a started routine is doing, and can stop it. `co_await handle` waits until it has ended in any way;
// a failure is raised again there.
class RoutineHandle {
public:
    RoutineHandle() = default;
    explicit RoutineHandle(std::shared_ptr<RoutineRun> run) : run(std::move(run)) {}

    bool IsRunning() const { return run && run->IsRunning(); }
    bool HasFinished() const { return run && run->GetState() == RoutineRun::State::Finished; }
    bool WasStopped() const { return run && run->GetState() == RoutineRun::State::Stopped; }
    bool HasFailed() const { return run && run->GetState() == RoutineRun::State::Failed; }

    void Stop() {
        if (run) run->Stop();
    }

    auto operator co_await() const;

private:
    std::shared_ptr<RoutineRun> run;
};

// Goes on in the next frame.
struct NextFrame {
    bool await_ready() const { return false; }
    void await_suspend(auto waiting) const { RoutineRun::Of(waiting).WaitFrame(); }
    void await_resume() const {}
};

// Goes on in the first frame that is this much later, at least one frame later.
struct Seconds {
    explicit Seconds(double count) : count(count) {}

    bool await_ready() const { return false; }
    void await_suspend(auto waiting) const { RoutineRun::Of(waiting).WaitSeconds(count); }
    void await_resume() const {}

    double count;
};

// Goes on when all other routines of this frame have had their turn.
struct EndOfFrame {
    bool await_ready() const { return false; }
    void await_suspend(auto waiting) const { RoutineRun::Of(waiting).WaitEndOfFrame(); }
    void await_resume() const {}
};

// Goes on when the condition holds: tested at once, then once a frame.
template <std::predicate Condition>
class Until {
public:
    explicit Until(Condition condition) : condition(std::move(condition)) {}

    bool await_ready() const { return false; }
    bool await_suspend(auto waiting) {
        RoutineRun& run = RoutineRun::Of(waiting);
        if (run.MayGoOn() && condition()) return false;
        run.WaitUntil([](void* self) { return static_cast<Until*>(self)->Test(); }, this);
        return true;
    }
    void await_resume() const {
        if (failure) std::rethrow_exception(failure);
    }

private:
    // The condition's exception belongs to the routine that waits.
    bool Test() noexcept {
        try {
            return condition();
        } catch (...) {
            failure = std::current_exception();
            return true;
        }
    }

    Condition condition;
    std::exception_ptr failure;
};

class AwaitedRoutine {
public:
    explicit AwaitedRoutine(Routine routine) : routine(std::move(routine)) {}

    bool await_ready() const { return false; }
    void await_suspend(auto waiting) { RoutineRun::Of(waiting).Call(routine); }
    void await_resume() const { routine.RaiseFailure(); }

protected:
    RoutineFrame& Frame() const { return *routine.frame; }

private:
    Routine routine;
};

inline AwaitedRoutine Routine::operator co_await() && { return AwaitedRoutine(std::move(*this)); }

inline auto RoutineHandle::operator co_await() const {
    auto ended = [run = run] { return !run || !run->IsRunning(); };
    struct Awaited : Until<decltype(ended)> {
        std::shared_ptr<RoutineRun> run;

        void await_resume() const {
            if (run && run->Failure()) std::rethrow_exception(run->Failure());
        }
    };
    return Awaited{Until(ended), run};
}

// A routine's own object comes first, by reference, and looks like a function's first argument. Scene objects have no
// routines, so there it is an argument: refused, since keeping its memory would not keep that of its parents.
template <class... Arguments>
inline constexpr bool takesValues = (!std::is_reference_v<Arguments> && ...);
template <class First, class... Others>
inline constexpr bool takesValues<First, Others...> =
    (!std::is_reference_v<First> || (std::derived_from<std::remove_cvref_t<First>, Object> &&
                                     !std::same_as<std::remove_cvref_t<First>, SceneObject>)) &&
    (!std::is_reference_v<Others> && ...);

} // namespace Engine

template <std::derived_from<Engine::Routine> Result, class... Arguments>
struct std::coroutine_traits<Result, Arguments...> {
    static_assert(Engine::takesValues<Arguments...>,
                  "A routine takes its arguments by value, and belongs to a class derived from Engine::Object: "
                  "its caller may be gone before it ends. Scene objects are passed as Ref<SceneObject>");
    using promise_type = Result::promise_type;
};
