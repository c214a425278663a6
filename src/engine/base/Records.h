#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <typeinfo>
#include <vector>

#include "engine/base/FieldKinds.h"
#include "engine/base/FieldType.h"

// Tells JSON about a plain record. Stands in the record's .cpp; the header needs nothing.
//
//     RECORD(GameEntry, FIELDS(gameId, interactions = "interactionModes", version))
//
// The members are written in this order, under the names of the fields or under names of their own. Inherited fields
// are listed like the others.
#define RECORD(Type, ...)                                                          \
    [[maybe_unused]] static const bool ENGINE_UNIQUE(isRecord, __COUNTER__) = [] { \
        using Self [[maybe_unused]] = Type;                                        \
        using Owner [[maybe_unused]] = Type;                                       \
        Engine::AddRecordType(typeid(Type), Engine::RecordTable{__VA_ARGS__});     \
        return true;                                                               \
    }();

#define FIELDS(...) .fields = {__VA_OPT__(ENGINE_FOR_EACH(ENGINE_FIELD, __VA_ARGS__))},
#define ENGINE_FIELD(field) Engine::NewField<Self, Owner>{#field}->*&Self::field,

// Puts all arguments, one after the other, into a macro; up to 340 of them.
#define ENGINE_FOR_EACH(macro, ...) ENGINE_EXPAND(ENGINE_FOR_FIRST(macro, __VA_ARGS__))
#define ENGINE_FOR_FIRST(macro, first, ...) \
    macro(first) __VA_OPT__(ENGINE_FOR_REST ENGINE_PARENTHESES(macro, __VA_ARGS__))
#define ENGINE_FOR_REST() ENGINE_FOR_FIRST
#define ENGINE_PARENTHESES ()
#define ENGINE_EXPAND(...) ENGINE_EXPAND1(ENGINE_EXPAND1(ENGINE_EXPAND1(ENGINE_EXPAND1(__VA_ARGS__))))
#define ENGINE_EXPAND1(...) ENGINE_EXPAND2(ENGINE_EXPAND2(ENGINE_EXPAND2(ENGINE_EXPAND2(__VA_ARGS__))))
#define ENGINE_EXPAND2(...) ENGINE_EXPAND3(ENGINE_EXPAND3(ENGINE_EXPAND3(ENGINE_EXPAND3(__VA_ARGS__))))
#define ENGINE_EXPAND3(...) ENGINE_EXPAND4(ENGINE_EXPAND4(ENGINE_EXPAND4(ENGINE_EXPAND4(__VA_ARGS__))))
#define ENGINE_EXPAND4(...) __VA_ARGS__
#define ENGINE_UNIQUE(name, number) ENGINE_JOIN(name, number)
#define ENGINE_JOIN(one, other) one##other

namespace Engine {

// A field of a record or a component, as JSON knows it.
struct Field {
    std::string_view name;
    const FieldType& (*type)();
    std::function<void*(void* owner)> in;

    // Gives the field another name in JSON.
    Field& operator=(const char* other) {
        name = other;
        return *this;
    }
};

// Makes the field of a class that is held as an Owner: NewField<Self, Owner>{"name"}->*&Self::name.
template <class Self, class Owner>
struct NewField {
    std::string_view name;

    template <class Class, class Value>
    Field operator->*(Value Class::* field) const {
        return {name, &TypeOf<Value>,
                [field](void* owner) -> void* { return &(static_cast<Self*>(static_cast<Owner*>(owner))->*field); }};
    }
};

using Fields = std::vector<Field>;

void ReadField(const Fields& fields, void* owner, std::string_view name, const Json& value, Reading& reading);
void ReadFields(const Fields& fields, void* owner, const Json& json, Reading& reading);

struct RecordTable {
    Fields fields;
};
void AddRecordType(const std::type_info& type, RecordTable table);

void ReadText(void* value, const FieldType& type, std::string_view text);

// Reads any value that a field can hold: a record, a list, a shared pointer, which null leaves empty.
// Members without a field are ignored, fields without a member keep their default. Throws JsonError.
template <class T>
T FromJson(std::string_view text) {
    T value{};
    ReadText(&value, TypeOf<T>(), text);
    return value;
}

template <class T>
std::string ToJson(const T& value) {
    return TypeOf<T>().Write(&value).Write();
}

} // namespace Engine
