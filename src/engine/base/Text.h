#pragma once

#include <string>
#include <string_view>
#include <vector>

#include <fmt/core.h>

// Work on texts for people and files. All texts are UTF-8.
namespace Engine {

std::string FillPlaces(std::string_view text, const std::vector<std::string>& arguments);

// Fills the places "{0}", "{1}", … of a text with the arguments. A place may come twice or out of order;
// a place without argument stays, and so do the braces inside an argument.
template <class... Arguments>
std::string Fill(std::string_view text, const Arguments&... arguments) {
    return FillPlaces(text, {fmt::format("{}", arguments)...});
}

std::string UpperCase(std::string_view text);
std::string LowerCase(std::string_view text);

// Symbols, such as "+" and "€", are no punctuation and stay.
std::string WithoutPunctuation(std::string_view text);

// Keeps empty pieces and spaces.
std::vector<std::string> Split(std::string_view text, char separator);

} // namespace Engine
