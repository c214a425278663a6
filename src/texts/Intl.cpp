#include "texts/Intl.h"

#include <unordered_map>

namespace Quillo::Intl {

static const AppLanguage* current = &EnGB;

static const AppLanguage* TableOf(AppLanguages language) {
    switch (language) {
    case AppLanguages::EN: return &EnGB;
    case AppLanguages::DE: return &DeDE;
    case AppLanguages::IT: return &ItIT;
    case AppLanguages::FR: return &FrFR;
    case AppLanguages::TdCHN: return &TdCHN;
    case AppLanguages::SmCHN: return &SmCHN;
    case AppLanguages::ES: return &EsES;
    case AppLanguages::KO: return &KoKO;
    case AppLanguages::JA: return &JaJA;
    case AppLanguages::ID: return &IdID;
    }
    return nullptr;
}

const AppLanguage& Strings() { return *current; }

void SetLanguage(AppLanguages language) {
    if (const AppLanguage* table = TableOf(language)) current = table;
}

std::optional<std::string_view> Find(std::string_view key) {
    static const auto texts = [] {
        std::unordered_map<std::string_view, std::string_view AppLanguage::*> result;
        for (const auto& [name, text] : AppLanguage::keys) result.emplace(name, text);
        return result;
    }();
    const auto found = texts.find(key);
    if (found == texts.end()) return std::nullopt;
    return current->*found->second;
}

} // namespace Quillo::Intl
