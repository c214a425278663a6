#pragma once

#include <memory>
#include <optional>
#include <utility>

#include "engine/scene/Routine.h"

namespace Engine {

// A routine that ends with a value, or fails.
//
//     Answer<int> Die::Throw() {
//         co_await Seconds(1);
//         co_return 6;
//     }
//
//     const int eyes = co_await die.Throw();
//
// Whoever wants no value starts it as a routine. What another thread finds out comes through World::Post, and finds
// nobody when the answer is no longer waited for:
//
//     const auto result = std::make_shared<std::optional<int>>();
//     Measure([world = &world, result](int found) { world->Post([=] { *result = found; }); });
//     co_await Until([&] { return result->has_value(); });
//     co_return **result;
template <class T>
class [[nodiscard]] Answer : public Routine {
public:
    class promise_type : public RoutineFrame {
    public:
        using RoutineFrame::RoutineFrame;

        Answer get_return_object() { return Answer(*this); }
        void return_value(T given) { value = std::move(given); }

        std::optional<T> value;
    };

    auto operator co_await() && {
        struct Awaited : AwaitedRoutine {
            T await_resume() {
                AwaitedRoutine::await_resume();
                return *std::move(static_cast<promise_type&>(Frame()).value);
            }
        };
        return Awaited(AwaitedRoutine(std::move(*this)));
    }

private:
    using Routine::Routine;
};

// Waits for an answer no longer than this, and gives nothing when it has not come; the work is then stopped.
//
//     const auto response = co_await Within(50, http.Send(request));
//     if (!response) …
template <class T>
class Within {
public:
    Within(double seconds, Answer<T> work) : seconds(seconds), work(std::move(work)) {}
    Within(const Within&) = delete;
    Within& operator=(const Within&) = delete;
    ~Within() { run.Stop(); }

    bool await_ready() const { return false; }
    bool await_suspend(auto waiting) {
        waiter = &RoutineRun::Of(waiting);
        end = waiter->Now() + seconds;
        run = waiter->StartBeside(Deliver(std::move(work), outcome));
        if (!run.IsRunning()) return false;
        waiter->WaitUntil([](void* self) { return static_cast<Within*>(self)->HasEnded(); }, this);
        return true;
    }
    std::optional<T> await_resume() {
        run.Stop();
        if (outcome->failure) std::rethrow_exception(outcome->failure);
        return std::move(outcome->value);
    }

private:
    struct Outcome {
        std::optional<T> value;
        std::exception_ptr failure;
    };

    // Shared, since work that stops the one who waits runs on to its next wait.
    static Routine Deliver(Answer<T> work, std::shared_ptr<Outcome> outcome) {
        try {
            outcome->value = co_await std::move(work);
        } catch (...) {
            outcome->failure = std::current_exception();
        }
    }

    bool HasEnded() const { return !run.IsRunning() || waiter->Now() >= end; }

    double seconds;
    Answer<T> work;
    RoutineRun* waiter = nullptr;
    double end = 0;
    std::shared_ptr<Outcome> outcome = std::make_shared<Outcome>();
    RoutineHandle run;
};

} // namespace Engine
