#pragma once

#include <stdexcept>
#include <string>
#include <type_traits>
#include <typeinfo>

#include "engine/scene/Object.h"

namespace Engine {

// Raised by the use of a reference that was never set or whose object is gone.
class AbsentReference : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};

// `reference` is the address of the reference itself: when it is a component's field, the text names both.
[[noreturn]] void ThrowAbsent(const void* reference, const std::type_info& type);

// A checked reference. It does not keep its object; "never set" and "destroyed" both read as absent.
template <class T>
class Ref {
public:
    Ref() = default;
    Ref(std::nullptr_t) {}
    Ref(T* object) : pointer(object), presence(AsObject(object)) {}
    template <class U>
        requires(std::is_convertible_v<U*, T*> && !std::is_same_v<U, T>)
    Ref(const Ref<U>& other) : pointer(other.pointer), presence(other.presence) {}

    T* Get() const { return presence.IsPresent() ? pointer : nullptr; }
    explicit operator bool() const { return presence.IsPresent(); }

    T& operator*() const {
        if (!presence.IsPresent()) ThrowAbsent(this, typeid(T));
        return *pointer;
    }
    T* operator->() const { return &**this; }

    friend bool operator==(const Ref& one, const Ref& other) { return one.Get() == other.Get(); }
    friend bool operator==(const Ref& one, std::nullptr_t) { return !one; }

private:
    template <class U>
    friend class Ref;

    // An interface need not derive from Object; whatever implements it does.
    static const Object* AsObject(const T* object) {
        if constexpr (std::is_base_of_v<Object, T>) {
            return object;
        } else {
            return dynamic_cast<const Object*>(object);
        }
    }

    T* pointer = nullptr;
    Presence presence;
};

} // namespace Engine
