#pragma once

#include <concepts>
#include <utility>
#include <variant>

namespace Quillo {

// A value of one of several kinds, or nothing. Two are equal when they are of the same kind and equal in it.
template <class... Kinds>
class OneOf {
public:
    OneOf() = default;
    template <class Kind>
        requires(std::same_as<Kind, Kinds> || ...)
    OneOf(Kind kind) : value(std::move(kind)) {}

    explicit operator bool() const { return value.index() != 0; }

    // The value when it is of this kind, else null.
    template <class Kind>
    const Kind* As() const {
        return std::get_if<Kind>(&value);
    }

    bool operator==(const OneOf&) const = default;

protected:
    // What the function makes of the value, whatever its kind; `otherwise` when there is none.
    template <class Result, class Function>
    Result Read(Result otherwise, Function function) const {
        return std::visit(
            [&]<class Kind>(const Kind& kind) -> Result {
                if constexpr (std::same_as<Kind, std::monostate>)
                    return std::move(otherwise);
                else
                    return function(kind);
            },
            value);
    }

private:
    std::variant<std::monostate, Kinds...> value;
};

} // namespace Quillo
