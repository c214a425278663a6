/*
 * Checks that labels show the text of their key in the current language and that the language
 * switch marks the chosen flag. The language belongs to Intl and not to a Stage, so it outlasts a
 * test. The fixture therefore sets it back to English at the end, which keeps later tests
 * independent of the order they run in.
 */
#include <gmock/gmock.h>

#include "app/widgets/LanguageSwitchView.h"
#include "support/Stage.h"
#include "texts/Intl.h"

namespace Quillo {
namespace {

using namespace Engine;
using Inputs::LanguageSwitchView;

class Languages : public testing::Test {
protected:
    ~Languages() override { Intl::SetLanguage(AppLanguages::EN); }
    const std::string& Text(std::string_view label) { return stage.Get<Label>(label).text; }

    Stage stage;
};

TEST_F(Languages, LabelsShowTheTextsOfTheirKeys) {
    // With both toUpper and toLower set, upper case wins. Keys are case-sensitive, so the one with
    // a small first letter is not found. The idle view has no label at all, and loading must cope
    // with that.
    stage.Load(R"({"objects": [
        {"name": "plain", "Label": {}, "TranslatedStringView": {"key": "LessonScreenTitle"}},
        {"name": "large", "Label": {}, "TranslatedStringView": {"key": "LessonScreenTitle", "toUpper": true, "toLower": true}},
        {"name": "small", "Label": {}}, {"name": "view", "TranslatedStringView": {"key": "LessonScreenTitle", "textField": "small", "toLower": true}},
        {"name": "wrong", "Label": {}, "TranslatedStringView": {"key": "lessonScreenTitle"}},
        {"name": "idle", "TranslatedStringView": {"key": "LessonScreenTitle"}}]})");
    EXPECT_EQ(Text("plain"), "Lesson {0}");
    EXPECT_EQ(Text("large"), "LESSON {0}");
    EXPECT_EQ(Text("small"), "lesson {0}");
    EXPECT_EQ(Text("wrong"), "Could not find string");

    Intl::SetLanguage(AppLanguages::DE);
    // A label looks its text up when it becomes active. After a change of language it keeps the
    // old text until it is switched off and on again.
    EXPECT_EQ(Text("plain"), "Lesson {0}");
    stage["plain"].SetActive(false);
    stage["plain"].SetActive(true);
    EXPECT_EQ(Text("plain"), "Einheit {0}");
}

TEST_F(Languages, FlagsShowWhichOneIsChosen) {
    stage.Load("language_switch");
    const auto bright = [&] {
        std::vector<std::string> flags;
        for (const Ref<SceneObject>& flag : stage["Switch"].Children()) {
            // Chosen is a child of the same parent but shows the result, so it is left out. A flag
            // counts as bright at full alpha.
            if (flag->name != "Chosen" && flag->Get<Image>()->colour.alpha == 1) flags.push_back(flag->name);
        }
        return flags;
    };
    const char* const names[] = {
        "english", "german", "italian", "french", "spanish", "simplified_chinese", "traditional_chinese"};
    for (const char* name : names) {
        stage.Tap(name);
        EXPECT_THAT(bright(), testing::ElementsAre(name));
        EXPECT_EQ(Text("Chosen/Name"), "Language: " + Text(std::string(name) + "/Name"));
        EXPECT_EQ(stage.Get<Image>("Chosen").sprite, stage.Get<Image>(name).sprite);
    }
    EXPECT_THAT(stage.Playing(), testing::ElementsAre("hello")) << "only English has a voice in this scene";

    // With two languages set at once, German comes before Spanish.
    stage.Get<LanguageSwitchView>().Load({.isGerman = true, .isSpanish = true});
    EXPECT_EQ(Text("Chosen/Name"), "Language: Deutsch");
}

} // namespace
} // namespace Quillo
