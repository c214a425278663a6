#pragma once

#include <algorithm>
#include <concepts>
#include <functional>
#include <memory>
#include <string_view>
#include <type_traits>
#include <typeinfo>
#include <utility>
#include <vector>

#include "engine/base/Records.h"
#include "engine/scene/Counterparts.h"
#include "engine/scene/SceneEvent.h"
#include "engine/scene/SceneObject.h"

// Makes a component class known to scene files. Stands in the class's .cpp; the header needs nothing.
//
//     COMPONENT(GuardianActor, GameActor, FIELDS(neutral, happy) OPERATIONS(Happy, Sad))
//
// Scenes can set the fields, and have events call the operations. Those of the base class need not be repeated.
#define COMPONENT(Type, Base, ...)                                                    \
    [[maybe_unused]] static const bool ENGINE_UNIQUE(isComponent, __COUNTER__) = [] { \
        using Engine::Component;                                                      \
        using Self [[maybe_unused]] = Type;                                           \
        using Owner [[maybe_unused]] = Component;                                     \
        Engine::AddClassTable<Type, Base>({.name = #Type, __VA_ARGS__});              \
        return true;                                                                  \
    }();

#define OPERATIONS(...) .operations = {__VA_OPT__(ENGINE_FOR_EACH(ENGINE_OPERATION, __VA_ARGS__))},
#define ENGINE_OPERATION(operation) Engine::NewOperation<Self, Owner>{#operation}->*&Self::operation,

namespace Engine {

// Something that a scene file can have an event do.
struct Operation {
    struct Parameter {
        const std::type_info* type;
        // Null when a scene file can't write the argument; only events then give it.
        const FieldType& (*fieldType)();
        std::shared_ptr<void> (*make)();
    };

    std::string_view name;
    std::vector<Parameter> parameters;
    // Gives the routine that it starts; an empty handle when it takes no time.
    std::function<RoutineHandle(void* owner, void* const* arguments)> call;
};

// Makes the operation of a class that is held as an Owner: NewOperation<Self, Owner>{"Happy"}->*&Self::Happy.
template <class Self, class Owner>
struct NewOperation {
    std::string_view name;

    template <class Result, class Class, class... Parameters>
    Operation operator->*(Result (Class::*operation)(Parameters...)) const {
        return Make<Result, Parameters...>(operation, std::index_sequence_for<Parameters...>());
    }
    template <class Result, class Class, class... Parameters>
    Operation operator->*(Result (Class::*operation)(Parameters...) const) const {
        return Make<Result, Parameters...>(operation, std::index_sequence_for<Parameters...>());
    }

private:
    template <class Result, class... Parameters, std::size_t... indices>
    Operation Make(auto operation, std::index_sequence<indices...>) const {
        return {name,
                {ParameterOf<std::remove_cvref_t<Parameters>>()...},
                [operation](void* owner, [[maybe_unused]] void* const* arguments) -> RoutineHandle {
                    Self& self = static_cast<Self&>(*static_cast<Owner*>(owner));
                    const auto run = [&] {
                        return (self.*operation)(*static_cast<std::remove_cvref_t<Parameters>*>(arguments[indices])...);
                    };
                    if constexpr (std::same_as<Result, Routine>) {
                        return self.StartRoutine(run());
                    } else {
                        run();
                        return {};
                    }
                }};
    }

    template <class T>
    static Operation::Parameter ParameterOf() {
        constexpr auto make = []() -> std::shared_ptr<void> { return std::make_shared<T>(); };
        if constexpr (std::default_initializable<T> && requires { sizeof(FieldKind<T>); }) {
            return {&typeid(T), &TypeOf<T>, make};
        } else if constexpr (std::default_initializable<T> && std::is_aggregate_v<T>) {
            return {&typeid(T), []() -> const FieldType& { return RecordTypeOf(typeid(T)); }, make};
        } else {
            return {&typeid(T), nullptr, nullptr};
        }
    }
};

// What scene files can do with a component class.
struct ClassTable {
    std::string_view name;
    Fields fields;
    std::vector<Operation> operations;
    // Null for an abstract class.
    Component& (*add)(SceneObject& object) = nullptr;
    // Null for a class without a `Construct` of its own.
    Injection inject = nullptr;

    static const ClassTable* Find(std::string_view name);
    // Of the real class; throws std::logic_error if it has none.
    static const ClassTable& Of(const Component& component);
    // As scenes call the real class.
    static std::string NameOf(const Component& component);
    // Of all classes that scenes can use.
    static std::vector<std::string_view> Names();
};

void AddClassTable(const std::type_info& type, const std::type_info& base, ClassTable table);

// Names the component's field that an address lies in: "GreetBlock.narrator of Panel". Empty if there is none.
std::string FieldAt(const void* address);

template <std::derived_from<Component> T, class Base>
    requires std::derived_from<T, Base>
void AddClassTable(ClassTable table) {
    if constexpr (!std::is_abstract_v<T>) {
        table.add = [](SceneObject& object) -> Component& { return object.Add<T>(); };
    }
    if constexpr (requires { requires std::same_as<Constructed<T>, T>; }) table.inject = &Inject<T>;
    AddClassTable(typeid(T), typeid(Base), std::move(table));
}

// Finds the nearest object of the name or path in the JSON that `accept` takes, or makes a template from a description.
// "Bell.AudioSource" asks for a component of this class; else `className` is empty.
void ReadReference(const Json& json, Reading& reading, const std::type_info& wanted,
                   const std::function<bool(SceneObject& object, std::string_view className)>& accept);

// A reference to an object, or to the first component of a class or interface on it. Where any Object will do, only a
// name with a class means the component.
template <class T>
struct FieldKind<Ref<T>> {
    static void Read(Ref<T>& reference, const Json& json, Reading& reading) {
        reference = nullptr;
        if (json.IsNull()) return;
        ReadReference(json, reading, typeid(T), [&](SceneObject& object, std::string_view className) {
            if constexpr (std::derived_from<SceneObject, T>) {
                if (className.empty()) reference = &object;
            }
            if constexpr (!std::same_as<T, SceneObject>) {
                if (reference) return true;
                const auto all = object.GetAll<T>();
                const auto found = std::ranges::find_if(all, [&](const Ref<T>& each) {
                    return className.empty() || ClassTable::Of(dynamic_cast<Component&>(*each)).name == className;
                });
                if (found != all.end()) reference = *found;
            }
            return static_cast<bool>(reference);
        });
    }
    static void Detach(Ref<T>& reference, const Counterparts& counterparts) {
        if (!reference) return;
        if (Object* copy = counterparts.Find(dynamic_cast<const Object*>(&*reference)))
            reference = dynamic_cast<T*>(copy);
    }
};

Wiring ReadWiring(const Json& json, Reading& reading, const std::vector<const std::type_info*>& arguments);

template <class... Arguments>
struct FieldKind<SceneEvent<Arguments...>> {
    static void Read(SceneEvent<Arguments...>& event, const Json& json, Reading& reading) {
        event.wiring = ReadWiring(json, reading, {&typeid(Arguments)...});
    }
    static void ForEachPart(SceneEvent<Arguments...>& event, const FieldType::Visit& visit) {
        visit(&event.wiring, TypeOf<Wiring>());
    }
    static void Detach(SceneEvent<Arguments...>& event, const Counterparts& counterparts) {
        event.RemoveAll();
        event.wiring = event.wiring.For(counterparts);
    }
};

} // namespace Engine
