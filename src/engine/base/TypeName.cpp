#include "engine/base/TypeName.h"

#include <cstdlib>
#include <memory>

#include <cxxabi.h>

namespace Engine {

std::string FullTypeName(const std::type_info& type) {
    int status = 0;
    const std::unique_ptr<char, decltype(&std::free)> name(abi::__cxa_demangle(type.name(), nullptr, nullptr, &status),
                                                           &std::free);
    return status == 0 ? name.get() : type.name();
}

std::string TypeName(const std::type_info& type) {
    std::string name = FullTypeName(type);
    // What a template is made of may hold colons of its own.
    const auto colon = name.rfind("::", name.find('<'));
    return colon == std::string::npos ? name : name.substr(colon + 2);
}

} // namespace Engine
