#pragma once

#include <concepts>
#include <functional>
#include <memory>
#include <stdexcept>
#include <type_traits>
#include <typeindex>
#include <unordered_map>
#include <utility>
#include <vector>

#include "engine/scene/Object.h"

namespace Engine {

class MissingBinding : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};

// The services of the whole run or of one game: one instance for each binding, made when it is first asked for.
//
// What a service or a component needs stands in its constructor or in its operation `Construct`: a reference must
// be bound, a pointer may be absent. What a container lacks is looked for in its parent. Who needs a `Container` gets
// the one that it is in.
class Container : public std::enable_shared_from_this<Container> {
public:
    explicit Container(std::shared_ptr<Container> parent = nullptr) : parent(std::move(parent)) {}
    Container(const Container&) = delete;
    Container& operator=(const Container&) = delete;
    ~Container();

    // One instance of the class answers to the class itself and to all contracts named.
    template <class T, class... Contracts>
    void Bind() {
        BindMaker<T, Contracts...>([](Container& container) { return container.Create<T>(); });
    }
    template <class T, class... Contracts>
    void BindInstance(T& object) {
        BindMaker<T, Contracts...>(
            [&object](Container&) { return std::shared_ptr<T>(std::shared_ptr<void>(), &object); });
    }
    template <class T, class... Contracts>
    void BindMaker(std::function<std::shared_ptr<T>(Container&)> make) {
        auto binding = std::make_shared<Binding>();
        binding->make = [make = std::move(make)](Container& container, Binding& made) {
            std::shared_ptr<T> object = make(container);
            made.object = AsObject(object.get());
            made.instance = std::move(object);
        };
        bindings[typeid(T)] = {binding, [](void* object) { return object; }};
        ((bindings[typeid(Contracts)] = {binding, &Convert<T, Contracts>}), ...);
    }

    template <class T>
    T* Find() {
        return static_cast<T*>(Look(typeid(T)));
    }
    template <class T>
    T& Get(const std::type_info& requester = typeid(void)) {
        if (T* found = Find<T>()) return *found;
        ThrowMissing(typeid(T), requester);
    }

    // A new object of its own, with what its constructor needs.
    template <class T>
    std::shared_ptr<T> Create() {
        return CreateWith<T>();
    }

    template <class Target, class Class, class... Needs>
    void Call(Target& target, void (Class::*operation)(Needs...)) {
        (target.*operation)(Needed<Target>{*this}.template As<Needs>()...);
    }

    // True while a routine waits inside one of the services.
    bool IsHeld() const;

private:
    struct Binding {
        std::function<void(Container&, Binding&)> make;
        std::shared_ptr<void> instance;
        const Object* object = nullptr;
        bool making = false;
    };
    struct Contract {
        std::shared_ptr<Binding> binding;
        void* (*convert)(void*) = nullptr;
    };

    // Stands for any argument of a constructor whose parameters aren't known.
    template <class Requester>
    struct Needed {
        Container& container;

        template <class T>
            requires(std::is_class_v<T> && !std::same_as<std::remove_const_t<T>, Requester>)
        operator T&() const {
            return container.Get<std::remove_const_t<T>>(typeid(Requester));
        }
        template <class T>
        operator T*() const {
            return container.Find<std::remove_const_t<T>>();
        }

        template <class Parameter>
        Parameter As() const {
            return *this;
        }
    };

    template <class T, class... Arguments>
    std::shared_ptr<T> CreateWith() {
        if constexpr (std::is_constructible_v<T, Arguments...>) {
            return std::shared_ptr<T>(new T(Arguments{*this}...));
        } else {
            static_assert(sizeof...(Arguments) < 12, "The constructor must take services, by reference or pointer");
            return CreateWith<T, Arguments..., Needed<T>>();
        }
    }

    template <class T, class Contract>
    static void* Convert(void* object) {
        return static_cast<Contract*>(static_cast<T*>(object));
    }
    template <class T>
    static const Object* AsObject(const T* object) {
        if constexpr (std::derived_from<T, Object>) {
            return object;
        } else {
            return nullptr;
        }
    }

    void* Look(const std::type_info& contract);
    [[noreturn]] static void ThrowMissing(const std::type_info& contract, const std::type_info& requester);

    std::shared_ptr<Container> parent;
    std::unordered_map<std::type_index, Contract> bindings;
    std::vector<std::shared_ptr<Binding>> made; // in this order, so that what was needed goes last
};

} // namespace Engine
