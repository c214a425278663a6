/*
 * Look() finds a binding here or in the parent, makes its instance on first demand with the
 * container that holds the binding, and returns it converted to the contract asked for.
 */
#include "engine/scene/Container.h"

#include <algorithm>

#include <fmt/core.h>

#include "engine/base/TypeName.h"

namespace Engine {

Container::~Container() {
    while (!made.empty()) {
        // `bindings` still shares the Binding, so popping alone wouldn't let the instance go in
        // this order.
        made.back()->instance.reset();
        made.pop_back();
    }
}

void* Container::Look(const std::type_info& contract) {
    if (contract == typeid(Container)) return this;
    const auto found = bindings.find(contract);
    if (found == bindings.end()) return parent ? parent->Look(contract) : nullptr;

    const auto [binding, convert] = found->second;
    if (!binding->instance) {
        // If A needs B and B needs A, the second request for A ends here.
        if (binding->making) {
            throw std::logic_error(fmt::format("{} can't be made: it needs itself", TypeName(contract)));
        }
        binding->making = true;
        try {
            binding->make(*this, *binding);
        } catch (...) {
            binding->making = false;
            throw;
        }
        binding->making = false;
        // Comes after `make`: if A needs B, the list reads B, A, and A goes first.
        made.push_back(binding);
    }
    return convert(binding->instance.get());
}

void Container::ThrowMissing(const std::type_info& contract, const std::type_info& requester) {
    if (requester == typeid(void)) throw MissingBinding(fmt::format("{} is not bound", TypeName(contract)));
    throw MissingBinding(fmt::format("{} is not bound; {} needs it", TypeName(contract), TypeName(requester)));
}

bool Container::IsHeld() const {
    return std::ranges::any_of(made, [](const auto& binding) { return binding->object && binding->object->IsHeld(); });
}

} // namespace Engine
