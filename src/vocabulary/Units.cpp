/*
 * Answers for whichever word or phrase is held.
 */
#include "vocabulary/Units.h"

#include <stdexcept>

namespace Quillo {

std::string_view Unit::UnitValue() const {
    return Read(std::string_view(), [](const auto& unit) { return unit.UnitValue(); });
}

UnitTypes Unit::UnitType() const {
    // The fallback that Read needs below would look like a real type, so an empty unit must stop
    // here.
    if (!*this) throw std::logic_error("There is no unit to tell the type of");
    return Read(UnitTypes(), [](const auto& unit) { return unit.UnitType(); });
}

std::string_view Phrase::UnitValue() const {
    return Read(std::string_view(), [](const auto& phrase) { return phrase.UnitValue(); });
}

} // namespace Quillo
