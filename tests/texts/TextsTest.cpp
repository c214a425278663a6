#include <gtest/gtest.h>

#include <algorithm>
#include <set>
#include <vector>

#include "engine/base/Text.h"
#include "texts/AppLanguage_OLD.h"
#include "texts/Intl.h"

namespace Quillo {
namespace {

std::vector<std::string_view> Places(std::string_view text) {
    std::vector<std::string_view> places;
    for (auto open = text.find('{'); open != text.npos; open = text.find('{', open + 1)) {
        places.push_back(text.substr(open, 3));
    }
    std::ranges::sort(places);
    return places;
}

class Texts : public testing::Test {
protected:
    ~Texts() override { Intl::SetLanguage(AppLanguages::EN); }
};

TEST_F(Texts, OfAllLanguagesTakeTheSameArgumentsAndTellMonthsApart) {
    for (AppLanguages language : Engine::ValuesOf<AppLanguages>()) {
        SCOPED_TRACE(Engine::NameOf(language));
        Intl::SetLanguage(language);
        std::set<std::string_view> months;
        std::set<std::string_view> shortMonths;
        for (const auto& [key, member] : AppLanguage::keys) {
            const std::string_view text = Intl::Strings().*member;
            if (!text.empty()) EXPECT_EQ(Places(text), Places(EnGB.*member)) << key << ": " << text;
            EXPECT_EQ(text.find("???"), text.npos) << key << " isn't translated: " << text;
            if (key.starts_with("Month")) months.insert(text);
            if (key.starts_with("Dropdown")) shortMonths.insert(text);
        }
        EXPECT_EQ(months.size(), 12);
        EXPECT_EQ(shortMonths.size(), 12);
    }
}

TEST(OlderTexts, AreCompleteAndKeepTheirOwnOrderOfArguments) {
    for (const auto& [key, text] : AppLanguage_OLD::keys) {
        EXPECT_FALSE((EnGB_OLD.*text).empty()) << key;
        EXPECT_FALSE((DeDE_OLD.*text).empty()) << key;
    }
    EXPECT_EQ(std::ranges::count(DeDE_OLD.OpenBox, '\n'), 3);
    EXPECT_EQ(Engine::Fill(EnGB_OLD.ChildBirthDateQuestionConfirmation, "Mia", "May 2020"),
              "Just to confirm, is Mia's date of birth May 2020?");
    EXPECT_EQ(Engine::Fill(DeDE_OLD.ChildBirthDateQuestionConfirmation, "Mia", "Mai 2020"),
              "Mai 2020 ist das Geburtsdatum von Mia, richtig?");
}

TEST_F(Texts, AreFoundByTheNamesOfTheirKeys) {
    using enum AppLanguages;
    const struct {
        AppLanguages language;
        const char* key;
        const char* filled; // with 1, 2, 3, 4
    } rows[] = {
        {EN, "LessonOnboardingReRecord", "Re-record"},
        {EN, "ButtonRerecord", "Rerecord"},
        {EN, "MessageWallChartCongratulations",
         "Fantastic!\nYou've finished:\nStage: 1, Level: 2\nTime to place sticker 2 on your wall"},
        {EN, "EmailFooterSupportDeviceVersion", "\n\nDevice version: 1\nDevice: 2\nApp Version: 3"},
        {DE, "LessonScreenTitle", "Einheit 1"},
        {DE, "MessageTutorChildTitle", "Name: 1 \nGbt.: 2 3\n Geschlecht: 4"},
        {DE, "CameraDisabled", ""},
        {DE, "PunchcardAge", ""},
        {DE, "ParentInbox", "Inbox"},
        {IT, "MessageTutorAccountTitle", "I dettagli del tuo account: \n Nome: 1 \n Indirizzo Email: 2"},
        {IT, "NationalityTW", "Taiwan"},
        {FR, "DropdownAug", "Aou"},
        {FR, "WelcomeSplashAlreadyAccount", ""},
        {ES, "DropdownJan", "Enero"},
        {ES, "MessageSelectChildAvatarMale",
         "Acabas de desbloquear la primera lección. ¿Qué avatar le gusta a 1 para su perfil de Quillo?"},
        {SmCHN, "LessonScreenTitle", "课程 1"},
        {SmCHN, "MessageLanguageSelection", "语言：1"},
        {SmCHN, "MessageInGameCalibrationRecognised", "1 方块已成功被识别, \u200b\u200b请将他从框框内删除!"},
        {SmCHN, "NativePopupTitle", "NO TRANSLATION REQUIRED"},
        {TdCHN, "LessonScreenTitle", "第 1 課"},
        {TdCHN, "MessageLanguageSimplifiedChineseSelection", "简体中文"},
        {TdCHN, "WelcomeChinaGetCode", ""},
        {KO, "LessonOnboardingReRecord", "다시 촬영하기"},
        {JA, "LessonScreenTitle", "レッスン 1"},
        {JA, "DropdownSept", "Sept"},
        {ID, "ButtonDone", "Selesai"},
        {ID, "MCDone", "Done"},
    };
    for (const auto& [language, key, filled] : rows) {
        Intl::SetLanguage(language);
        EXPECT_EQ(Engine::Fill(Intl::Find(key).value(), 1, 2, 3, 4), filled) << key;
    }

    EXPECT_FALSE(Intl::Find("lessonScreenTitle"));
    EXPECT_FALSE(Intl::Find(""));
}

TEST_F(Texts, StayInTheirLanguageWhenAnUnknownOneIsSet) {
    EXPECT_EQ(Intl::Strings().ButtonDone, "Done");
    Intl::SetLanguage(AppLanguages::KO);
    Intl::SetLanguage(static_cast<AppLanguages>(10));
    Intl::SetLanguage(static_cast<AppLanguages>(-1));
    EXPECT_EQ(Intl::Strings().ButtonDone, "확인");
    EXPECT_EQ(Intl::Code(), "ko");
}

} // namespace
} // namespace Quillo
