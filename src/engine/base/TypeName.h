#pragma once

#include <string>
#include <typeinfo>

namespace Engine {

// "Quillo::Services::ConfigService"
std::string FullTypeName(const std::type_info& type);
// "ConfigService"
std::string TypeName(const std::type_info& type);

} // namespace Engine
