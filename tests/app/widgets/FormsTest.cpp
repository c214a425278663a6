/*
 * Fills in a form the way a user would, by tapping, typing and choosing from lists, and reads the
 * outcome from labels, images and the log. Most of the tests share one fixture that loads the same
 * scene and empties the log, so that later checks see just what the test itself caused. Objects
 * are found by paths such as Email/Paper/Text, which ties the tests to the structure of the scene.
 * The last two tests are about colouring pages and set up stages of their own.
 */
#include <gmock/gmock.h>

#include "app/widgets/BiSelectionButton.h"
#include "app/widgets/DatePickerView.h"
#include "app/widgets/InputFieldView.h"
#include "app/widgets/UiButton.h"
#include "engine/draw/ColouringCanvas.h"
#include "engine/input/Input.h"
#include "support/Screen.h"
#include "support/Stage.h"

namespace Quillo {
namespace {

using namespace Engine;
using namespace Inputs;
using testing::ElementsAre;

class Forms : public testing::Test {
protected:
    Forms() {
        // Bound before the scene is loaded, so that the service is there when the scene's
        // components look for it.
        stage.world.services->Bind<Handlers::UiAudioPlayerHandler>();
        stage.Load("forms");
        stage.Frame();
        // The result is dropped on purpose: what was logged during loading must not turn up in a
        // test's own TakeLog.
        stage.TakeLog();
    }
    const std::string& Text(std::string_view label) { return stage.Get<Label>(label).text; }
    // Waits half a second before the list is tapped and again before the option is, which gives an
    // earlier list time to close and this one time to open.
    void Choose(const std::string& list, const std::string& option) {
        stage.Play(0.5);
        stage.Tap(list);
        stage.Play(0.5);
        stage.Tap("options/" + option);
    }

    Stage stage;
};

TEST_F(Forms, AskForTheMonthOfABirthday) {
    using namespace std::chrono;
    auto& picker = stage.Get<DatePickerView>();
    EXPECT_EQ(stage.Get<Dropdown>("Year").options.size(), 21u);
    // Although the year already reads 2020, the list has all twelve months until a year is chosen.
    EXPECT_EQ(stage.Get<Dropdown>("Month").options.size(), 12u);
    EXPECT_EQ(picker.strYear, "2020") << "this year";
    EXPECT_FALSE(picker.selectedYear || picker.selectedMonth);

    Choose("Month", "March");
    Choose("Year", "2018");
    // A month has no day to choose, so the birthday is the first of it.
    EXPECT_EQ(picker.Birthday(), 2018y / March / 1);
    EXPECT_EQ(picker.strYear + picker.strMonth, "2018March");
    EXPECT_TRUE(picker.selectedYear && picker.selectedMonth);

    Choose("Year", "2020");
    EXPECT_EQ(stage.Get<Dropdown>("Month").options.size(), 6u) << "July 2020 is still to come";
    EXPECT_EQ(picker.strMonth, Text("Month/Text"));
    // Eight steps are more than the six months allow: the month stops at June and does not wrap
    // round to January.
    for (int i = 0; i < 8; ++i) picker.IncrementMonth();
    // Years are listed from the newest down, so incrementing goes from 2020 back to 2019. The
    // three decrements below come to 2020 after one step and stay there.
    picker.IncrementYear();
    EXPECT_EQ(picker.Birthday(), 2019y / June / 1);
    for (int i = 0; i < 3; ++i) picker.DecrementYear();
    picker.DecrementMonth();
    EXPECT_EQ(picker.Birthday(), 2020y / May / 1);

    // An index into the list, not a year: 0 is 2020, 1 is 2019 and 2 is 2018.
    picker.ChangeYear(2);
    EXPECT_EQ(picker.strYear, "2018");
    // The list for 2020 had indexes 0 to 5, so 6 is one past its end.
    EXPECT_THROW(picker.ChangeMonth(6), std::out_of_range);
    EXPECT_THAT(stage.TakeLog(), ElementsAre("Changed to:2018"));

    Choose("Year", "2017");
    // The month chosen before survives the change of year.
    EXPECT_EQ(picker.Birthday(), 2017y / May / 1);
    Choose("Month", "Dec");
    EXPECT_EQ(picker.Birthday(), 2017y / December / 1) << "earlier years have all months";
}

TEST_F(Forms, TakeTextsAndTellWhatIsWrong) {
    auto& email = stage.Get<InputFieldView>("Email");
    EXPECT_EQ(Text("Email/Paper/Text"), "alex@");
    EXPECT_TRUE(stage["Email/Wrong"].IsActive() && stage["Email/Error"].IsActive());
    EXPECT_FALSE(stage["Email/Right"].IsActive());

    stage.Tap("Email");
    stage.world.System<Input>().Add(TypedText{"a b.de"});
    stage.world.System<Input>().Add(TypedText{"ab.de"});
    stage.Frame();
    EXPECT_EQ(email.InputText(), "alex@ab.de");
    // Load starts afresh: what is not named falls back to its default, so the typed text and the
    // error disappear.
    email.Load({.placeholderText = "Email", .showSuccessBorder = true});
    EXPECT_EQ(email.InputText(), "");
    EXPECT_EQ(Text("Email/Paper/Hint"), "Email");
    EXPECT_FALSE(stage["Email/Wrong"].IsActive() || stage["Email/Error"].IsActive());
    EXPECT_TRUE(stage["Email/Right"].IsActive());

    // Two words of seven letters look the same, as each letter is shown as one dot.
    for (const char* password : {"rosebud", "seaweed"}) {
        email.Load({.defaultText = password, .contentType = InputContent::Password});
        stage.Frame();
        EXPECT_EQ(Text("Email/Paper/Text"), "•••••••");
    }
}

TEST_F(Forms, ShowWhichOfTwoOptionsIsChosen) {
    // Background and text of A, then background and text of B. The chosen option is orange with
    // white text, the other one the reverse.
    const auto colours = [&] {
        return std::vector{stage.Get<Image>("Sex/A").colour, stage.Get<Label>("Sex/A/Text").colour,
                           stage.Get<Image>("Sex/B").colour, stage.Get<Label>("Sex/B/Text").colour};
    };
    // A Colour made without arguments is white.
    const Colour orange = Colour::Bytes(238, 176, 52), white;
    EXPECT_THAT(colours(), ElementsAre(orange, white, white, orange));
    EXPECT_EQ(Text("Sex/A/Text") + Text("Sex/B/Text"), "GirlBoy");
    stage.Tap("Sex/B");
    EXPECT_THAT(colours(), ElementsAre(white, orange, orange, white));
    EXPECT_FALSE(stage.Get<BiSelectionButtonView>().IsASelected);
}

TEST_F(Forms, CountWhatIsNewInABadge) {
    const auto badge = [&](const std::string& place) {
        if (!stage[place + "/Badge"].IsActive()) return std::string("none");
        return Text(place + "/Badge/Number") + (stage[place + "/Badge/Plus"].IsActive() ? "+" : "");
    };
    EXPECT_EQ(badge("Cup") + " " + badge("Ball") + " " + badge("Star"), "none 3 9+");
    // Tells whether a place is chosen by its own image, and checks on the way that exactly one of
    // its On and Off images is enabled.
    const auto isChosen = [&](const std::string& place) {
        EXPECT_NE(stage.Get<Image>(place + "/On").IsEnabled(), stage.Get<Image>(place + "/Off").IsEnabled());
        return stage.Get<Image>(place).IsEnabled();
    };
    EXPECT_TRUE(isChosen("Cup") && !isChosen("Star"));
    stage.Tap("Places/Star");
    EXPECT_TRUE(!isChosen("Cup") && isChosen("Star"));
    // Going to a place takes its badge away.
    EXPECT_EQ(badge("Star"), "none");
}

TEST_F(Forms, HaveButtonsThatAreHeardOnce) {
    auto& apple = stage.Get<UI::UnitStickerButton>();
    apple.InitialiseButtonClickSound();
    // A second call must not add a second listener; otherwise one tap would be logged twice.
    apple.InitialiseButtonClickSound();
    stage.Tap("Apple");
    EXPECT_THAT(stage.TakeLog(), ElementsAre("Button has been clicked"));
    EXPECT_THAT(stage.Playing(), ElementsAre("button"));

    // Three different colours, so that swapped arguments would show: the first goes to the
    // filling, the second to the button itself and the third to the ring.
    apple.Initialise({1, 0, 0}, {0, 1, 0}, stage.Get<Image>("Dog/Picture").sprite, {0, 0, 1}, "dog");
    EXPECT_EQ(stage.Get<Image>("Apple/Fill").colour, (Colour{1, 0, 0}));
    EXPECT_EQ(stage.Get<Image>("Apple").colour, (Colour{0, 1, 0}));
    EXPECT_EQ(stage.Get<Image>("Apple/Ring").colour, (Colour{0, 0, 1}));
    EXPECT_EQ(stage.Get<Image>("Apple/Sticker").sprite, stage.Get<Image>("Dog/Picture").sprite);
    EXPECT_EQ(Text("Apple/Title"), "dog");
}

TEST(SetActivePageconfig, OpensAPageToColourIn) {
    Stage stage(R"({"objects": [{"name": "canvas", "ColouringCanvas": {}}, {"name": "page", "ColouringPage": {}},
        {"name": "picture", "Image": {}, "Button": {}, "SetActivePageconfig": {"canvas": "canvas", "page": "page"}}]})");
    stage.Frame();
    stage.Tap("picture");
    // The address is compared, so it has to be the very page of the scene and not an equal one.
    EXPECT_EQ(stage.Get<ColouringCanvas>().activePage.Get(), &stage.Get<ColouringPage>());
}

TEST(Colouring, AChildPaintsOnOnePageAfterTheOther) {
    Stage stage("colouring");
    stage.Play(0.1);
    // A place on the sheet away from its middle. Painting and measuring use the same point.
    const glm::vec2 sky = stage.OnScreen("Sheet") + glm::vec2(330, 260);
    // Draws the scene anew with each call, so the colour is that of the present moment.
    const auto colour = [&] { return ColourAt(PictureOf(stage.world), sky); };
    EXPECT_EQ(colour(), "#ffffff");
    stage.Tap("#6fb4e3");
    stage.Tap("Width 2.5");
    stage.Tap(sky);
    EXPECT_EQ(colour(), "#6fb4e3");
    // Each page keeps its own paint: the snail's is still white, and on the way back the fish's
    // dab is there again.
    stage.Tap("snail page");
    EXPECT_EQ(colour(), "#ffffff");
    stage.Tap("fish page");
    EXPECT_EQ(colour(), "#6fb4e3");
    stage.Tap("Clear");
    EXPECT_EQ(colour(), "#ffffff");
}

} // namespace
} // namespace Quillo
