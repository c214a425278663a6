#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace Engine {

// Ends the message about an unknown name: `; did you mean "narrator"?`, or nothing when no known name is close.
std::string Suggestion(std::string_view unknown, const std::vector<std::string_view>& known);

} // namespace Engine
