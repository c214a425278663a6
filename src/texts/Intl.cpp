#include "texts/Intl.h"

#include <iterator>
#include <unordered_map>

namespace Quillo::Intl {

namespace {

struct Language {
    const AppLanguage& strings;
    std::string_view code;
};

// In the order of AppLanguages.
constexpr Language languages[] = {{EnGB, "en"},       {DeDE, "de"}, {ItIT, "it"}, {FrFR, "fr"}, {TdCHN, "zh-Hant"},
                                  {SmCHN, "zh-Hans"}, {EsES, "es"}, {KoKO, "ko"}, {JaJA, "ja"}, {IdID, "id"}};

const Language* current = languages;

} // namespace

const AppLanguage& Strings() { return current->strings; }

std::string_view Code() { return current->code; }

void SetLanguage(AppLanguages language) {
    const auto index = static_cast<std::size_t>(language);
    if (index < std::size(languages)) current = &languages[index];
}

std::optional<std::string_view> Find(std::string_view key) {
    static const auto texts = [] {
        std::unordered_map<std::string_view, std::string_view AppLanguage::*> result;
        for (const auto& [name, text] : AppLanguage::keys) result.emplace(name, text);
        return result;
    }();
    const auto found = texts.find(key);
    if (found == texts.end()) return std::nullopt;
    return Strings().*found->second;
}

} // namespace Quillo::Intl
