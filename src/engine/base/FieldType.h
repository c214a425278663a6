#pragma once

#include <cstddef>
#include <functional>
#include <string>
#include <string_view>
#include <type_traits>
#include <typeinfo>
#include <vector>

#include "engine/base/Json.h"

namespace Engine {

class Counterparts; // of objects that are being copied; plain values never ask for them
class Reading;

// How the values of one type are read, written and copied. There is one for each type: TypeOf<T>().
class FieldType {
public:
    virtual void Read(void* value, const Json& json, Reading& reading) const = 0;
    virtual Json Write(const void* value) const = 0;
    virtual void Assign(void* value, const void* original) const = 0;

    // Calls `visit` with each value that this one consists of: items of a list, fields of a record.
    using Visit = std::function<void(void* part, const FieldType& type)>;
    virtual void ForEachPart(void* value, const Visit& visit) const;

    // Makes an assigned value independent of its original, and points its references to the copied objects.
    virtual void Detach(void* value, const Counterparts& counterparts) const;

    // Whether an address lies in the value or in one of its parts.
    virtual bool Holds(const void* value, const void* address) const;

protected:
    ~FieldType() = default;
};

// Accompanies the reading of a JSON value: knows the place, and collects the mistakes.
class Reading {
public:
    Reading() = default;
    Reading(const Reading&) = delete;
    Reading& operator=(const Reading&) = delete;
    virtual ~Reading() = default;

    // In a file written by people an unknown member is a mistake; in messages from other programs it is ignored.
    bool refusesUnknownMembers = false;
    bool refusesMisspeltMembers = false; // only those that look like a known one
    // What a mistake outside of every member is about.
    std::string_view subject = "the JSON value";
    std::vector<std::string> mistakes;

    // The sentence begins with the place: `lesson.activities[2]` + `must be a list, not 3`.
    void Report(std::string_view predicate);
    void ReportKind(std::string_view expected, const Json& found);

    // Stands at a member or an item for as long as it lives.
    class Step {
    public:
        Step(Reading& reading, std::string_view member) : reading(reading), outer(reading.last), member(member) {
            reading.last = this;
        }
        Step(Reading& reading, std::size_t item) : reading(reading), outer(reading.last), item(item) {
            reading.last = this;
        }
        Step(const Step&) = delete;
        Step& operator=(const Step&) = delete;
        ~Step() { reading.last = outer; }

    private:
        friend class Reading;

        Reading& reading;
        const Step* outer;
        std::string_view member;
        std::size_t item = 0;
    };

private:
    static std::string PlaceOf(const Step* step);

    const Step* last = nullptr;
};

// Makes a type usable in fields. Specialise it with
//
//     static void Read(T& value, const Json& json, Reading& reading);
//     static Json Write(const T& value);
//
// and, where values consist of others or share something, with ForEachPart and Detach, as in FieldType. What only
// scenes hold needs no Write.
// Plain records have a RECORD instead.
template <class T>
struct FieldKind;

const FieldType& RecordTypeOf(const std::type_info& type);

// The classes that fields hold, but that have neither a FieldKind nor a RECORD. There should be none.
std::vector<std::string> MissingRecords();

bool NeedRecord(const std::type_info& type);
template <class T>
inline const bool needsRecord = NeedRecord(typeid(T));

template <class T>
class FieldTypeOfKind final : public FieldType {
    using Kind = FieldKind<T>;

    void Read(void* value, const Json& json, Reading& reading) const override {
        Kind::Read(*static_cast<T*>(value), json, reading);
    }
    Json Write(const void* value) const override {
        if constexpr (requires { &Kind::Write; }) {
            return Kind::Write(*static_cast<const T*>(value));
        } else {
            return {}; // only scenes hold such values, and they are not written
        }
    }
    void Assign(void* value, const void* original) const override {
        *static_cast<T*>(value) = *static_cast<const T*>(original);
    }
    void ForEachPart(void* value, const Visit& visit) const override {
        if constexpr (requires { &Kind::ForEachPart; }) Kind::ForEachPart(*static_cast<T*>(value), visit);
    }
    void Detach(void* value, const Counterparts& counterparts) const override {
        if constexpr (requires { &Kind::Detach; }) {
            Kind::Detach(*static_cast<T*>(value), counterparts);
        } else {
            FieldType::Detach(value, counterparts);
        }
    }
    bool Holds(const void* value, const void* address) const override {
        const std::less<> isBefore;
        const bool isInside = !isBefore(address, value) && isBefore(address, static_cast<const T*>(value) + 1);
        return isInside || FieldType::Holds(value, address);
    }
};

template <class T>
const FieldType& TypeOf() {
    if constexpr (requires { sizeof(FieldKind<T>); }) {
        static const FieldTypeOfKind<T> type;
        return type;
    } else {
        // An interface needs no RECORD; the classes behind it do.
        if constexpr (!std::is_polymorphic_v<T>) static_cast<void>(&needsRecord<T>);
        static const FieldType& type = RecordTypeOf(typeid(T));
        return type;
    }
}

} // namespace Engine
