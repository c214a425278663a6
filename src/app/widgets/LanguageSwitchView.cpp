/*
 * Marks one language in a row of flags. Load turns a Config into a choice and the SetTo methods
 * name one directly, and both end in Choose, which repaints the whole row from one table. A new
 * language needs a row in that table, or Choose will pass over its flag.
 */
#include "app/widgets/LanguageSwitchView.h"

#include "engine/base/Text.h"
#include "engine/scene/ClassTable.h"
#include "texts/Intl.h"

namespace Quillo::Inputs {

using namespace Engine;

RECORD(LanguageSwitchView::FlagProperties, FIELDS(flag, flagName))
RECORD(LanguageSwitchView::Config,
       FIELDS(isEnglish, isGerman, isItalian, isFrench, isTraditionalChinese, isSimplifiedChinese, isSpanish))
COMPONENT(LanguageSwitchView, Component,
          FIELDS(defaultFlag, englishFlag, germanFlag, italianFlag, frenchFlag, simplifiedChineseFlag,
                 traditionalChineseFlag, spanishFlag, txtLanguageSelection, activeColor, inActiveColor)
              OPERATIONS(Load, SetToEnglish, SetToGerman, SetToItalian, SetToFrench, SetToTraditionalChinese,
                         SetToSimplifiedChinese, SetToSpanish))

namespace {

using View = LanguageSwitchView;

// Pointers to members tie each language's Config flag to its place in the view and its name in the
// texts, so that one loop serves them all. The order decides which flag wins in Load.
constexpr struct {
    bool View::Config::* isChosen;
    View::FlagProperties View::* flag;
    std::string_view AppLanguage::* name;
} languages[] = {
    {&View::Config::isEnglish, &View::englishFlag, &AppLanguage::MessageLanguageEnglishSelection},
    {&View::Config::isGerman, &View::germanFlag, &AppLanguage::MessageLanguageGermanSelection},
    {&View::Config::isItalian, &View::italianFlag, &AppLanguage::MessageLanguageItalianSelection},
    {&View::Config::isFrench, &View::frenchFlag, &AppLanguage::MessageLanguageFrenchSelection},
    {&View::Config::isTraditionalChinese, &View::traditionalChineseFlag,
     &AppLanguage::MessageLanguageTraditionalChineseSelection},
    {&View::Config::isSimplifiedChinese, &View::simplifiedChineseFlag,
     &AppLanguage::MessageLanguageSimplifiedChineseSelection},
    {&View::Config::isSpanish, &View::spanishFlag, &AppLanguage::MessageLanguageSpanishSelection},
};

} // namespace

void LanguageSwitchView::Load(Config config) {
    for (const auto& language : languages) {
        // If isGerman and isFrench are both set, German is chosen, as it stands earlier in the
        // table. If none is set, nothing is repainted.
        if (config.*language.isChosen) return Choose(this->*language.flag);
    }
}

void LanguageSwitchView::Choose(const FlagProperties& chosen) {
    for (const auto& language : languages) {
        const FlagProperties& each = this->*language.flag;
        // Read anew on each choice, so the names follow the texts in use at that time.
        const std::string_view name = Intl::Strings().*language.name;
        each.flag->colour = inActiveColor;
        each.flagName->text = name;
        // Compares addresses, not contents: chosen must refer to a member of this view. A copy
        // would match no row and leave every flag inactive.
        if (&each != &chosen) continue;
        each.flag->colour = activeColor;
        defaultFlag->sprite = each.flag->sprite;
        txtLanguageSelection->text = Fill(Intl::Strings().MessageLanguageSelection, name);
    }
}

} // namespace Quillo::Inputs
