#pragma once

#include <cstddef>
#include <memory>
#include <span>
#include <vector>

#include "engine/scene/Event.h"
#include "engine/scene/Ref.h"
#include "engine/scene/Routine.h"

namespace Engine {

class Counterparts;
struct Operation;

// The operations that a scene file has an event call, in order.
class Wiring {
public:
    struct Call {
        const Operation* operation = nullptr;
        Ref<Object> target;
        void* owner;                    // the target as the operation takes it
        std::shared_ptr<void> argument; // null: those of the event
    };

    Wiring() = default;
    explicit Wiring(std::vector<Call> calls);

    std::size_t Count() const { return calls ? calls->size() : 0; }
    std::span<const Call> Calls() const { return calls ? std::span(*calls) : std::span<const Call>(); }
    std::vector<RoutineHandle> Run(void* const* eventArguments) const;

    // In a copied tree, the copies are called.
    Wiring For(const Counterparts& counterparts) const;

private:
    std::shared_ptr<const std::vector<Call>> calls;
};

// An event that scene files can wire to operations; these come first, then the handlers that code has added.
template <class... Arguments>
class SceneEvent : private Event<Arguments...> {
    using Code = Event<Arguments...>;

public:
    using Code::Add;
    using Code::Connect;
    using Code::Remove;
    using Code::RemoveAll; // the wired operations stay

    Wiring wiring;

    // Gives the routines that the wired operations have begun, for whoever waits for their end.
    std::vector<RoutineHandle> Raise(Arguments... arguments) const {
        const Code added = *this;
        void* const values[] = {const_cast<void*>(static_cast<const void*>(&arguments))..., nullptr};
        std::vector<RoutineHandle> begun = Wiring(wiring).Run(values); // one of them may replace the wiring
        added.Raise(arguments...);
        return begun;
    }
};

} // namespace Engine
