/*
 * Both overloads bring the units into one list for each interaction and raise the same event, so
 * listeners handle a single shape.
 */
#include "app/log/LessonActionsService.h"

namespace Quillo::Services {

void LessonActionsService::MappedUnits(const Units& units, const Interactions& interactions) {
    if (!OnMappedUnits.HasHandlers()) return;
    std::vector<Units> lists;
    for (const Unit& unit : units) lists.push_back({unit});
    OnMappedUnits.RaiseToAll(lists, interactions);
}

void LessonActionsService::MappedUnits(const std::vector<Units>& units, const Interactions& interactions) {
    if (!OnMappedUnits.HasHandlers()) return;
    std::vector<Units> lists = units;
    // A list that becomes empty stays, or else entry i would no longer belong to interaction i.
    for (Units& list : lists) std::erase(list, Unit());
    OnMappedUnits.RaiseToAll(lists, interactions);
}

} // namespace Quillo::Services
