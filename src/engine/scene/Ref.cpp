#include "engine/scene/Ref.h"

#include "engine/base/TypeName.h"

namespace Engine {

void ThrowAbsent(const void*, const std::type_info& type) { throw AbsentReference(TypeName(type) + " is absent"); }

} // namespace Engine
