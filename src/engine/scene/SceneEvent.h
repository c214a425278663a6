#pragma once

#include <cstddef>
#include <memory>
#include <vector>

#include "engine/scene/Event.h"
#include "engine/scene/Ref.h"

namespace Engine {

class Counterparts;
struct Operation;

// The operations that a scene file has an event call, in order.
class Wiring {
public:
    struct Call {
        const Operation* operation;
        Ref<Object> target;
        void* owner;                    // the target as the operation takes it
        std::shared_ptr<void> argument; // null: those of the event
    };

    Wiring() = default;
    explicit Wiring(std::vector<Call> calls);

    std::size_t Count() const { return calls ? calls->size() : 0; }
    void Run(void* const* eventArguments) const;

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

    void Raise(Arguments... arguments) const {
        const Code added = *this;
        void* const values[] = {const_cast<void*>(static_cast<const void*>(&arguments))..., nullptr};
        Wiring(wiring).Run(values); // one of the operations may replace the wiring
        added.Raise(arguments...);
    }
};

} // namespace Engine
