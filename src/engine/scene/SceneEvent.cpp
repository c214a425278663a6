#include "engine/scene/SceneEvent.h"

#include "engine/scene/ClassTable.h"

namespace Engine {

Wiring::Wiring(std::vector<Call> calls) : calls(std::make_shared<const std::vector<Call>>(std::move(calls))) {}

void Wiring::Run(void* const* eventArguments) const {
    if (!calls) return;
    for (const Call& call : *calls) {
        void* const fixed[] = {call.argument.get()};
        if (call.target) call.operation->call(call.owner, call.argument ? fixed : eventArguments);
    }
}

Wiring Wiring::For(const Counterparts& counterparts) const {
    if (!calls) return {};
    std::vector<Call> copies = *calls;
    for (Call& call : copies) {
        if (Object* copy = counterparts.Find(call.target.Get())) {
            auto* const component = dynamic_cast<Component*>(copy);
            call.owner = component ? static_cast<void*>(component) : dynamic_cast<SceneObject*>(copy);
            call.target = copy;
        }
        if (call.argument) {
            const Operation::Parameter& parameter = call.operation->parameters.front();
            const std::shared_ptr<void> original = std::exchange(call.argument, parameter.make());
            parameter.fieldType().Assign(call.argument.get(), original.get());
            parameter.fieldType().Detach(call.argument.get(), counterparts);
        }
    }
    return Wiring(std::move(copies));
}

}  // namespace Engine
