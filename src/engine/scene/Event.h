#pragma once

#include <array>
#include <cstring>
#include <functional>
#include <memory>
#include <vector>

#include "engine/base/Log.h"
#include "engine/scene/Object.h"

namespace Engine {

// Keeps a closure added to an event; the closure leaves with it.
using Connection = std::unique_ptr<Object>;

// A list of handlers, called one after the other in the order in which they were added.
//
// A handler is a target and one of its methods. The target is not kept: once it is gone, the handler is passed
// over. Added twice, a handler is called twice. A raise goes over the list as it was when the raise began.
template <class... Arguments>
class Event {
public:
    template <class Target, class Class, class Function>
    void Add(Target* target, Function Class::* method) {
        Change().push_back(MakeHandler(target, method));
    }

    // Removes the handler added last, if there is one.
    template <class Target, class Class, class Function>
    void Remove(Target* target, Function Class::* method) {
        const Handler wanted = MakeHandler(target, method);
        auto& list = Change();
        for (auto entry = list.rbegin(); entry != list.rend(); ++entry) {
            if (*entry == wanted) {
                list.erase(std::next(entry).base());
                return;
            }
        }
    }

    template <class Closure>
    [[nodiscard]] Connection Connect(Closure closure) {
        auto target = std::make_unique<ClosureTarget>(std::move(closure));
        Add(target.get(), &ClosureTarget::Call);
        return target;
    }

    void RemoveAll() { handlers.reset(); }

    bool HasHandlers() const { return handlers && !handlers->empty(); }

    void Raise(Arguments... arguments) const {
        Visit([&](const Handler& handler) { handler.call(handler, arguments...); });
    }

    // A handler's exception is logged, and the others are called all the same.
    void RaiseToAll(Arguments... arguments) const {
        Visit([&](const Handler& handler) {
            try {
                handler.call(handler, arguments...);
            } catch (const std::exception& error) {
                Log::Error("{}", error.what());
            }
        });
    }

private:
    // Large enough for a pointer to any member function.
    using MethodBytes = std::array<std::byte, 2 * sizeof(void*)>;

    struct Handler {
        Presence presence;
        void* target;
        MethodBytes method;
        void (*call)(const Handler&, Arguments&...);

        bool operator==(const Handler& other) const {
            return target == other.target && call == other.call && method == other.method;
        }
    };

    struct ClosureTarget : Object {
        explicit ClosureTarget(std::function<void(Arguments...)> closure) : closure(std::move(closure)) {}
        void Call(Arguments... arguments) { closure(arguments...); }

        std::function<void(Arguments...)> closure;
    };

    // The target is kept as the class that has the method, so that a subclass makes the same handler.
    template <class Target, class Class, class Function>
    static Handler MakeHandler(Target* target, Function Class::* method) {
        static_assert(sizeof method <= sizeof(MethodBytes));
        Handler handler{Presence(target), static_cast<Class*>(target), {}, &Call<Class, Function>};
        std::memcpy(handler.method.data(), &method, sizeof method);
        return handler;
    }

    template <class Class, class Function>
    static void Call(const Handler& handler, Arguments&... arguments) {
        Class* const target = static_cast<Class*>(handler.target);
        const Hold whileCalled(dynamic_cast<Object*>(target)); // the handler may delete it
        Function Class::* method;
        std::memcpy(&method, handler.method.data(), sizeof method);
        (target->*method)(arguments...);
    }

    template <class Call>
    void Visit(const Call& call) const {
        if (!HasHandlers()) return;
        const auto list = handlers;
        for (const Handler& handler : *list) {
            if (handler.presence.IsPresent()) call(handler);
        }
    }

    // A raise in progress keeps the list that it goes over; a change then works on a copy.
    std::vector<Handler>& Change() {
        if (!handlers) {
            handlers = std::make_shared<std::vector<Handler>>();
        } else {
            if (handlers.use_count() > 1) handlers = std::make_shared<std::vector<Handler>>(*handlers);
            std::erase_if(*handlers, [](const Handler& handler) { return !handler.presence.IsPresent(); });
        }
        return *handlers;
    }

    std::shared_ptr<std::vector<Handler>> handlers;
};

} // namespace Engine
