/*
 * Translates between month numbers and the names in the current language.
 */
#include "app/DateUtils.h"

#include "texts/Intl.h"

namespace Quillo::DateUtils {

namespace {

// These point to members, not to texts, so each lookup reads the strings of the language that is
// current then. The order matters: January is at index 0.
constexpr std::string_view AppLanguage::* months[] = {
    &AppLanguage::DropdownJan,  &AppLanguage::DropdownFeb,  &AppLanguage::DropdownMarch, &AppLanguage::DropdownApril,
    &AppLanguage::DropdownMay,  &AppLanguage::DropdownJune, &AppLanguage::DropdownJuly,  &AppLanguage::DropdownAug,
    &AppLanguage::DropdownSept, &AppLanguage::DropdownOct,  &AppLanguage::DropdownNov,   &AppLanguage::DropdownDec};

} // namespace

std::string_view GetMonthName(int month) {
    return month >= 1 && month <= 12 ? Intl::Strings().*months[month - 1] : std::string_view();
}

int ConvertMonthToInt(std::string_view month) {
    for (int i = 1; i <= 12; ++i) {
        // The match is exact, so a name kept from before a change of language may not be found.
        if (GetMonthName(i) == month) return i;
    }
    return -1;
}

} // namespace Quillo::DateUtils
