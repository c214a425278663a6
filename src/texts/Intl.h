#pragma once

#include <optional>
#include <string_view>

#include "texts/AppLanguage.h"
#include "texts/AppLanguages.h"

// The interface texts in the current language, which is English until another is set:
//
//     Intl::Strings().ButtonDone       "Done"
//     Intl::Find("ButtonDone")         the same, for a key that a scene names; nothing for a name that is no key
//
// Texts that are shown already stay as they are when the language changes.
namespace Quillo::Intl {

const AppLanguage& Strings();
std::string_view Code();                 // of the language: "en" or "zh-Hant"
void SetLanguage(AppLanguages language); // a number that is no language changes nothing

std::optional<std::string_view> Find(std::string_view key);

} // namespace Quillo::Intl
