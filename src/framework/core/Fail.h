/*
 * Formats a message with fmt and throws it as std::runtime_error; [[noreturn]] lets functions with
 * a result end in it.
 */
#pragma once

#include <stdexcept>
#include <utility>

#include <fmt/core.h>

namespace Quillo::Zorbel {

template <class... Arguments>
[[noreturn]] void Fail(fmt::format_string<Arguments...> text, Arguments&&... arguments) {
    throw std::runtime_error(fmt::format(text, std::forward<Arguments>(arguments)...));
}

} // namespace Quillo::Zorbel
