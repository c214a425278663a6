#pragma once

#include <vector>

#include "engine/scene/Component.h"
#include "engine/scene/Container.h"

namespace Engine {

// Hands a component the services that one of its classes asks for in `Construct`.
using Injection = void (*)(Component& component, Container& services);

template <class Class, class... Needs>
Class* DeclaringClassOf(void (Class::*construct)(Needs...));

// The class that T has its `Construct` from: itself or a base.
template <class T>
using Constructed = std::remove_pointer_t<decltype(DeclaringClassOf(&T::Construct))>;

template <class T>
void Inject(Component& component, Container& services) {
    services.Call(static_cast<T&>(component), &T::Construct);
}

// Those of a class and, as far as COMPONENT names them, of its bases. The base comes first.
std::vector<Injection> InjectionsOf(const std::type_info& type, Injection own);

template <class T>
std::vector<Injection> InjectionsOf() {
    if constexpr (requires { &T::Construct; }) {
        return InjectionsOf(typeid(Constructed<T>), &Inject<Constructed<T>>);
    } else {
        return {};
    }
}

} // namespace Engine
