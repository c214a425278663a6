#include <gmock/gmock.h>

#include "engine/draw/AspectFitter.h"
#include "engine/draw/Button.h"
#include "engine/draw/Canvas.h"
#include "engine/draw/Drawing.h"
#include "engine/draw/Dropdown.h"
#include "engine/draw/Image.h"
#include "engine/draw/InputField.h"
#include "engine/draw/Label.h"
#include "engine/draw/LivePicture.h"
#include "engine/draw/RawImage.h"
#include "engine/draw/Rectangle.h"
#include "engine/draw/Slider.h"
#include "engine/draw/Toggle.h"
#include "support/Screen.h"
#include "support/Stage.h"

using namespace Engine;

namespace {

// A canvas of 1600 by 1000 units on a screen of 800 by 500 pixels.
class WidgetsTest : public testing::Test {
protected:
    WidgetsTest() { stage.world.System<Drawing>().screenSize = {800, 500}; }

    void Load(const std::string& objects) {
        stage.Load(R"({"objects": [{"name": "Canvas", "scale": [0.01, 0.01], "Rectangle": {}, "Canvas": {},
                       "children": [)" +
                   objects + "]}]}");
        stage.Frame();
    }

    Stage stage;
    Input& input = stage.world.System<Input>();
};

TEST_F(WidgetsTest, ACanvasCoversWhatItsCameraSeesOrTheScreen) {
    Load("");
    EXPECT_EQ(stage.Get<Rectangle>("Canvas").Area().Size(), glm::vec2(1600, 1000));
    stage.Add<Camera>("eye").size = 2.5f;
    stage["eye"].transform.SetPosition({3, 0, -10});
    stage.Frame();
    EXPECT_EQ(stage.Get<Rectangle>("Canvas").Corners()[2], glm::vec3(7, 2.5f, 0));

    Canvas& canvas = stage.Get<Canvas>("Canvas");
    stage["Canvas"].transform.SetLocalScale({1, 1, 1});
    canvas.isOverlay = true;
    canvas.height = 1000;
    stage.Frame();
    EXPECT_EQ(stage.Get<Rectangle>("Canvas").Corners()[0], glm::vec3(0, 0, 0));
    EXPECT_EQ(stage.Get<Rectangle>("Canvas").Corners()[2], glm::vec3(1600, 1000, 0));
    EXPECT_EQ(canvas.ScaleFactor(), 0.5f);
}

TEST_F(WidgetsTest, AButtonIsTappedUnlessItIsOffOrCovered) {
    Load(R"({"name": "Play", "position": [200, 0], "Rectangle": {"size": [200, 100]}, "Image": {},
             "Button": {"clicked": {"Done.SetActive": true}},
             "children": [{"name": "Text", "Rectangle": {}, "Label": {"text": "Play"}}]},
            {"name": "Done", "active": false},
            {"name": "Cover", "active": false, "Rectangle": {"size": [2000, 2000]},
             "Image": {"colour": "#ffffff00", "blocksInput": true}})");
    Button& button = stage.Get<Button>("Play");
    const auto answersAt = [&](glm::vec2 pixels) {
        stage["Done"].SetActive(false);
        stage.Tap(pixels);
        return stage["Done"].IsActive();
    };
    EXPECT_TRUE(answersAt({500, 250})) << "also on its text";
    EXPECT_TRUE(answersAt({548, 273}));
    EXPECT_FALSE(answersAt({552, 250}));
    button.interactable = false;
    EXPECT_FALSE(answersAt({500, 250}));
    button.interactable = true;
    stage["Cover"].SetActive(true);
    EXPECT_FALSE(answersAt({500, 250}));
}

TEST_F(WidgetsTest, ASecondTapDoesNotHitWhatHasJustAppeared) {
    Load(R"({"name": "Stop", "Rectangle": {"size": [200, 100]}, "Image": {},
             "Button": {"clicked": [{"Stop.SetActive": false}, {"Send.SetActive": true}]}},
            {"name": "Send", "active": false, "position": [40, 30], "Rectangle": {"size": [200, 100]}, "Image": {},
             "Button": {"clicked": {"Question.SetActive": true}}},
            {"name": "Question", "active": false, "Rectangle": {"size": [800, 800]}, "Image": {},
             "Button": {"clicked": {"Question.SetActive": false}}},
            {"name": "Beside", "position": [600, 0], "Rectangle": {"size": [100, 100]}, "Image": {},
             "Button": {"clicked": {"Beside.SetActive": false}}},
            {"name": "Upload", "position": [-600, 0], "Rectangle": {"size": [100, 100]}, "Image": {},
             "Button": {"clicked": {"Upload.SetActive": false}}})");
    const glm::vec2 place{400, 250};
    const auto isShown = [&](const char* name) { return stage[name].IsActive(); };
    for (int tap = 0; tap < 5; ++tap) {
        stage.Tap(place);
        stage.Play(0.3);
    }
    EXPECT_TRUE(isShown("Send"));
    EXPECT_FALSE(isShown("Question"));
    stage.Tap("Beside");
    EXPECT_FALSE(isShown("Beside")) << "it has been there all the time";

    Button& upload = stage.Get<Button>("Upload");
    for (const bool isReady : {false, true}) {
        upload.interactable = isReady;
        stage.Tap("Upload");
    }
    EXPECT_TRUE(isShown("Upload")) << "the taps began while it was grey";
    stage.Play(0.6);
    stage.Tap("Upload");
    EXPECT_FALSE(isShown("Upload"));
    stage.Play(0.5);
    for (int tap = 0; tap < 2; ++tap) stage.Tap(place);
    EXPECT_TRUE(isShown("Question")) << "it lies in front of another one";
    stage.Play(0.5);
    for (int tap = 0; tap < 2; ++tap) stage.Tap(place);
    EXPECT_FALSE(isShown("Question")) << "the one behind has just come to light";
}

TEST_F(WidgetsTest, ADropdownSpreadsItsOptionsAndTakesOne) {
    Load(R"({"name": "Month", "Rectangle": {"size": [200, 100]}, "Image": {},
             "Dropdown": {"label": "Text", "options": ["May", "June", "July"]},
             "children": [{"name": "Text", "Rectangle": {}, "Label": {}}]})");
    Dropdown& month = stage.Get<Dropdown>("Month");
    std::vector<int> changes;
    const Connection connection = month.changed.Connect([&](int index) { changes.push_back(index); });
    const auto isOpen = [&] { return static_cast<bool>(stage.world.FindObject("options")); };
    std::string& text = stage.Get<Label>("Month/Text").text;
    EXPECT_EQ(std::exchange(text, "Which?"), "May");

    stage.Tap({400, 250});
    ASSERT_TRUE(isOpen());
    stage.Play(0.5);
    stage.Tap({10, 10});
    EXPECT_FALSE(isOpen());
    EXPECT_EQ(text, "Which?");
    stage.Play(0.5);
    stage.Tap({400, 250});
    stage.Play(0.5);
    stage.Tap("options/May");
    EXPECT_FALSE(isOpen());
    EXPECT_EQ(text, "May");
    EXPECT_THAT(changes, testing::ElementsAre(0));

    month.Clear();
    EXPECT_EQ(month.ShownText(), "");
    month.Add("one");
    EXPECT_EQ(text, "one");
    month.Select(7);
    EXPECT_EQ(month.ShownText(), "one");
}

TEST_F(WidgetsTest, AnInputFieldTakesWhatItsKindLetsIn) {
    Load(R"({"name": "Field", "Rectangle": {"size": [200, 100]}, "Image": {},
             "InputField": {"label": "Text", "placeholder": "Hint"},
             "children": [{"name": "Text", "Rectangle": {}, "Label": {}}, {"name": "Hint"}]})");
    InputField& field = stage.Get<InputField>("Field");
    const auto type = [&](InputContent content, const std::vector<std::string>& keys) {
        field.content = content;
        field.text = "";
        for (const std::string& key : keys) input.Add(TypedText{key});
        stage.Frame();
        return field.text;
    };
    EXPECT_EQ(type(InputContent::Standard, {"a"}), "") << "nobody has tapped it";
    EXPECT_TRUE(stage["Hint"].IsActive());
    stage.Tap({400, 250});
    EXPECT_EQ(type(InputContent::Standard, {"Zo", "é", "\b", "ë"}), "Zoë");
    EXPECT_FALSE(stage["Hint"].IsActive());
    EXPECT_EQ(type(InputContent::IntegerNumber, {"-", "4", "-", ".", "x", "2"}), "-42");
    EXPECT_EQ(type(InputContent::DecimalNumber, {"4", ".", ".", "2"}), "4.2");
    EXPECT_EQ(type(InputContent::Pin, {"1", "a", "2"}), "12");
    EXPECT_EQ(stage.Get<Label>("Text").text, "••");
    stage["Field"].SetActive(false);
    EXPECT_FALSE(input.typist) << "a phone's keyboard would stay";
}

TEST_F(WidgetsTest, ASliderFollowsTheFinger) {
    Load(R"({"name": "Bar", "position": [200, 0], "Rectangle": {"size": [400, 60]}, "Image": {},
             "Slider": {"greatest": 100, "handle": "Knob", "filled": "Fill"},
             "children": [{"name": "Fill", "Rectangle": {}, "Image": {}},
                          {"name": "Knob", "Rectangle": {"lowerAnchor": [0, 0.5], "upperAnchor": [0, 0.5]}}]},
            {"name": "Page", "position": [0, 200], "Rectangle": {"size": [400, 60]}, "Image": {},
             "ScrollBar": {"handle": "Seen", "seen": 0.5},
             "children": [{"name": "Seen", "Rectangle": {"size": [0, 0], "lowerAnchor": [0, 0], "upperAnchor": [0, 1]}}]})");
    Slider& slider = stage.Get<Slider>("Bar");
    std::vector<int> changes;
    const Connection connection = slider.changed.Connect([&](float value) { changes.push_back(std::lround(value)); });
    // The bar reaches from 400 to 600 pixels.
    for (const auto& [kind, x] : {std::pair(PointerChange::Kind::Pressed, 450),
                                  {PointerChange::Kind::Moved, 500},
                                  {PointerChange::Kind::Moved, 700},
                                  {PointerChange::Kind::Released, 700}}) {
        input.Add(PointerChange{kind, glm::vec2(x, 250)});
        stage.Frame();
    }
    EXPECT_THAT(changes, testing::ElementsAre(25, 50, 100));
    slider.SetValue(25);
    stage.Frame();
    EXPECT_EQ(stage.Get<Image>("Fill").fill, 0.25f);
    EXPECT_EQ(stage.OnScreen("Knob").x, 450);
    slider.interactable = false;
    stage.Tap({550, 250});
    EXPECT_EQ(slider.value, 25);

    ScrollBar& page = stage.Get<ScrollBar>("Page"); // from 300 to 500 pixels
    stage.Tap({400, 350});
    EXPECT_EQ(page.value, 0.5f);
    stage.Tap({310, 350});
    EXPECT_EQ(page.value, 0);
    EXPECT_EQ(stage.Get<Rectangle>("Seen").Corners()[2].x, 0);
}

TEST_F(WidgetsTest, AToggleChangesWithEachTap) {
    Load(R"({"name": "Music", "Rectangle": {}, "Image": {}, "Toggle": {"mark": "Tick"},
             "children": [{"name": "Tick"}]})");
    Toggle& music = stage.Get<Toggle>("Music");
    std::vector<bool> events;
    const Connection connection = music.changed.Connect([&](bool on) { events.push_back(on); });
    EXPECT_FALSE(stage["Tick"].IsActive());
    stage.Tap("Music");
    EXPECT_TRUE(stage["Tick"].IsActive());
    stage.Tap("Music");
    EXPECT_THAT(events, testing::ElementsAre(true, false));
}

TEST_F(WidgetsTest, APictureKeepsItsShapeAndCanBeMirrored) {
    Load(R"({"name": "Frame", "Rectangle": {"size": [400, 400]}, "children": [
             {"name": "Film", "Rectangle": {}, "RawImage": {"partFrom": [1, 0], "partTo": [0, 1]}, "AspectFitter": {}}]})");
    const auto sizeOf = [&](float aspect, bool covers) {
        stage.Get<AspectFitter>("Film").aspect = aspect;
        stage.Get<AspectFitter>("Film").covers = covers;
        stage.Frame();
        return stage.Get<Rectangle>("Film").Area().Size();
    };
    EXPECT_EQ(sizeOf(2, false), glm::vec2(400, 200));
    EXPECT_EQ(sizeOf(0.5f, false), glm::vec2(200, 400));
    EXPECT_EQ(sizeOf(2, true), glm::vec2(800, 400));
    EXPECT_EQ(sizeOf(0.5f, true), glm::vec2(400, 800));

    Pixels halves(2, 1);
    halves.bytes = {255, 0, 0, 255, 0, 0, 255, 255};
    auto film = std::make_shared<LivePicture>(halves);
    stage.Get<RawImage>("Film").picture = film;
    sizeOf(1, false);
    const auto left = [&] { return ColourAt(PictureOf(stage.world), {310, 250}); };
    EXPECT_EQ(left(), "#0000ff");
    halves.bytes = {255, 0, 0, 255, 0, 255, 0, 255};
    film->Replace(halves);
    EXPECT_EQ(left(), "#00ff00") << "the next picture of the film";
}

TEST_F(WidgetsTest, ImagesFadeByThemselvesAndHoldTheirFill) {
    Image& image = stage.Add<Image>("picture");
    image.colour.alpha = 0.5f;
    image.FadeTo(0, 0);
    EXPECT_EQ(image.DrawnAlpha(), 0);
    image.FadeTo(1, 2);
    stage.Play(0.5);
    EXPECT_NEAR(image.DrawnAlpha(), 0.25f, 0.01f);
    stage.Play(2);
    EXPECT_EQ(image.DrawnAlpha(), 1);
    EXPECT_EQ(image.colour.alpha, 0.5f);

    image.fill += 0.2f;
    EXPECT_EQ(image.fill, 1);
    image.fill -= 3;
    EXPECT_EQ(image.fill, 0);
}

TEST_F(WidgetsTest, ALabelTellsAtOnceHowMuchRoomItNeeds) {
    Label& label = stage.Add<Label>("text");
    label.text = "Hello";
    const float width = label.PreferredWidth();
    const float height = label.PreferredHeight();
    label.text = "Hello hello hello";
    EXPECT_GT(label.PreferredWidth(), 2.5f * width);
    EXPECT_EQ(label.PreferredHeight(), height);
    label.object->Add<Rectangle>().size = {1.2f * width, 10};
    EXPECT_NEAR(label.PreferredHeight(), 3 * height, 0.01f);
    label.fontSize *= 2;
    EXPECT_GT(label.PreferredWidth(), 5 * width);
}

} // namespace
