/*
 * Raises AbsentReference when an unset or dead Ref is used, naming its field if FieldAt finds one,
 * otherwise its type.
 */
#include "engine/scene/Ref.h"

#include <fmt/core.h>

#include "engine/base/TypeName.h"
#include "engine/scene/ClassTable.h"

namespace Engine {

void ThrowAbsent(const void* reference, const std::type_info& type) {
    if (const std::string field = FieldAt(reference); !field.empty()) throw AbsentReference(field + " is absent");
    throw AbsentReference(TypeName(type) + " is absent");
}

} // namespace Engine
