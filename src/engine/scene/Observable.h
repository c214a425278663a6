#pragma once

#include <concepts>
#include <exception>
#include <functional>
#include <memory>
#include <optional>
#include <stdexcept>
#include <utility>

#include "engine/scene/World.h"

namespace Engine {

class TimeoutError : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};

// The value of work that has none but its end.
struct Unit {};

// Takes the value of one subscription. Whoever holds a copy can give it.
template <class T>
class Observer {
public:
    void Give(T given) const { *value = std::move(given); }
    bool HasValue() const { return value->has_value(); }

private:
    template <class>
    friend class Observable;

    std::shared_ptr<std::optional<T>> value = std::make_shared<std::optional<T>>();
};

// Work that takes time and ends with a value, or fails. Nothing happens before somebody subscribes or awaits it,
// and each time the work is done anew.
//
//     Observable<Answer> Asker::Ask(std::string question) {
//         return {world, [=, this](Observer<Answer> observer) { return Ask(question, observer); }};
//     }
//
//     asker.Ask("Who?").Subscribe([](Answer answer) { … });     // returns at once; the handle can stop it
//     const Answer answer = co_await asker.Ask("Who?");         // in a routine
template <class T = Unit>
class Observable {
public:
    // The work is a function that returns a routine. The routine gives its value to the observer before it ends;
    // for a Unit it needs no observer.
    template <class Work>
    Observable(World& world, Work work) : world(&world) {
        if constexpr (std::invocable<Work&>) {
            this->work = [work](const Observer<T>& observer) {
                observer.Give({});
                return work();
            };
        } else {
            this->work = std::move(work);
        }
    }

    // The work goes on through every change of scene. Once stopped, it gives no value and no failure.
    // A failure that no handler takes is logged.
    RoutineHandle Subscribe() const {
        return Subscribe([] {});
    }
    template <class OnValue>
    RoutineHandle Subscribe(OnValue onValue, std::function<void(std::exception_ptr)> onFailure = nullptr) const {
        return world->StartRoutine(Deliver(*this, std::move(onValue), std::move(onFailure)));
    }

    // Stops the work after this time and fails with a TimeoutError.
    Observable Timeout(double seconds) const {
        return {*world, [source = *this, seconds](Observer<T> observer) { return Race(source, seconds, observer); }};
    }

    auto operator co_await() const {
        struct Awaited {
            Observer<T> observer;
            Routine routine;

            bool await_ready() const { return false; }
            void await_suspend(Routine::Frame awaiting) { RoutineRun::Of(awaiting).Call(awaiting, routine); }
            T await_resume() {
                RoutineRun::RaiseFailure(routine);
                if (!observer.HasValue()) throw std::logic_error("An observable ended without a value");
                return std::move(**observer.value);
            }
        };
        const Observer<T> observer;
        return Awaited{observer, work(observer)};
    }

private:
    template <class OnValue>
    static Routine Deliver(Observable source, OnValue onValue, std::function<void(std::exception_ptr)> onFailure) {
        std::optional<T> value;
        try {
            value = co_await source;
        } catch (...) {
            if (!onFailure) throw;
            onFailure(std::current_exception());
            co_return;
        }
        if constexpr (std::invocable<OnValue&>) {
            onValue();
        } else {
            onValue(std::move(*value));
        }
    }

    static Routine Race(Observable source, double seconds, Observer<T> observer) {
        struct Runner {
            std::exception_ptr failure;
            RoutineHandle handle;
            ~Runner() { handle.Stop(); }
        } runner;
        runner.handle = source.Subscribe([observer](T value) { observer.Give(std::move(value)); },
                                         [&runner](const std::exception_ptr& failure) { runner.failure = failure; });

        const Clock& clock = source.world->clock;
        const double end = clock.Now() + seconds;
        co_await Until([&] { return !runner.handle.IsRunning() || clock.Now() >= end; });
        if (runner.failure) std::rethrow_exception(runner.failure);
        if (runner.handle.IsRunning()) throw TimeoutError("The operation has timed out");
    }

    World* world;
    std::function<Routine(Observer<T>)> work;
};

// A value that tells each subscriber what it is, at once, and then what it becomes. Being set to an equal value
// tells nothing. Records are held by pointer, so that another record is another value.
template <class T>
class ObservableValue {
public:
    explicit ObservableValue(T value = {}) : value(std::move(value)) {}

    const T& Get() const { return value; }
    void Set(T next) {
        if (next == value) return;
        value = std::move(next);
        changed.Raise(value);
    }

    // The subscription leaves with the connection.
    [[nodiscard]] Connection Subscribe(std::function<void(T)> handler) {
        handler(value);
        return changed.Connect(std::move(handler));
    }

private:
    T value;
    Event<T> changed;
};

} // namespace Engine
