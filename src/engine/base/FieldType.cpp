/*
 * Words the mistakes that a Reading collects, and gives FieldType its defaults, where Detach and
 * Holds pass through the parts that ForEachPart visits.
 */
#include "engine/base/FieldType.h"

#include <fmt/core.h>

namespace Engine {

namespace {

std::string Describe(const Json& json) {
    if (json.If<Json::List>()) return "a list";
    if (json.If<Json::Members>()) return "an object";
    const std::string text = json.Write();
    return text.size() <= 60 ? text : "a long text";
}

} // namespace

// No parts by default, which is where the recursion of Detach and Holds ends.
void FieldType::ForEachPart(void*, const Visit&) const {}

void FieldType::Detach(void* value, const Counterparts& counterparts) const {
    ForEachPart(value, [&](void* part, const FieldType& type) { type.Detach(part, counterparts); });
}

bool FieldType::Holds(const void* value, const void* address) const {
    bool holds = false;
    // The cast only satisfies the signature; this visitor changes nothing.
    ForEachPart(const_cast<void*>(value),
                [&](void* part, const FieldType& type) { holds = holds || type.Holds(part, address); });
    return holds;
}

void Reading::Report(std::string_view predicate) {
    mistakes.push_back(fmt::format("{} {}", last ? PlaceOf(last) : std::string(subject), predicate));
}

void Reading::ReportKind(std::string_view expected, const Json& found) {
    Report(fmt::format("must be {}, not {}", expected, Describe(found)));
}

std::string Reading::PlaceOf(const Step* step) {
    // Steps link from the innermost outwards, so the outer place is built first. An empty member
    // name marks an item: 2 within `activities` gives `activities[2]`.
    const std::string outer = step->outer ? PlaceOf(step->outer) : "";
    if (step->member.empty()) return fmt::format("{}[{}]", outer, step->item);
    return outer.empty() ? std::string(step->member) : fmt::format("{}.{}", outer, step->member);
}

} // namespace Engine
