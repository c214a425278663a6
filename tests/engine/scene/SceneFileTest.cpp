#include "engine/scene/SceneFile.h"

#include <gtest/gtest.h>

#include <filesystem>

#include "Journal.h"
#include "engine/base/Disk.h"
#include "engine/base/Log.h"
#include "engine/scene/ClassTable.h"

namespace SceneFileTest {

using namespace Engine;

ENUMERATION(Mood, Happy, Sad)

struct Speaker {
    virtual ~Speaker() = default;
    virtual void Say(std::string text) = 0;
};

struct Narrator : Component, Speaker {
    std::string language = "EN";

    void Construct(Journal& service) { journal = &service; }
    void OnWake() override { journal->Add(object->name + "-wakes"); }
    void Say(std::string text) override { journal->Add(object->name + ":" + text); }

    Journal* journal = nullptr;
};

struct Actor : Component {
    float speed = 1;

    virtual void Stop() = 0;
};

struct Line {
    std::string text;
    Ref<Speaker> speaker;
};

struct Greeter : Actor {
    Mood mood = Mood::Happy;
    std::vector<Line> lines;
    Ref<SceneObject> target;
    SceneEvent<std::string> greeted;

    void Stop() override { greeted.Raise("stop"); }
    Routine Greet(int times) {
        co_await NextFrame();
        for (int i = 0; i < times; ++i) greeted.Raise(lines.at(0).text);
    }
    void Use() { lines.at(1).speaker->Say(""); }
};

RECORD(Line, FIELDS(text, speaker))
COMPONENT(Narrator, Component, FIELDS(language) OPERATIONS(Say))
COMPONENT(Actor, Component, FIELDS(speed) OPERATIONS(Stop))
COMPONENT(Greeter, Actor, FIELDS(mood, lines, target, greeted) OPERATIONS(Greet))

class SceneFileTest : public testing::Test {
protected:
    SceneFileTest() { world.services->BindInstance(journal); }

    void Load(std::string_view text) {
        world.scenes.Define("scene", ReadScene(text, "scene.json"));
        world.scenes.Load("scene");
    }

    template <class T>
    T& Find(std::string_view name) {
        return *world.FindObject(name)->Get<T>();
    }

    Journal journal;
    World world;
};

TEST_F(SceneFileTest, FieldsAreSetAndReferToTheNearestObjectOfAName) {
    Load(R"({"objects": [
        {"name": "Narrator", "tag": "voice", "Narrator": {"enabled": false}},
        {"name": "Canvas", "scale": [0.01, 0.01], "children": [
            {"name": "Narrator", "active": false, "Narrator": {"language": "DE"}},
            {"name": "Bob", "position": [1, 2], "Greeter": {
                "speed": 3, "mood": "Sad", "target": "Canvas/Narrator",
                "lines": [{"text": "hello", "speaker": "Narrator"}, {"speaker": null}]}}]}]})");
    const Greeter& greeter = Find<Greeter>("Bob");
    EXPECT_EQ(greeter.speed, 3);
    EXPECT_EQ(greeter.mood, Mood::Sad);
    EXPECT_EQ(greeter.lines[0].text, "hello");
    EXPECT_FALSE(greeter.lines[1].speaker);
    EXPECT_EQ(greeter.target->Get<Narrator>()->language, "DE");
    EXPECT_EQ(greeter.target->Get<Speaker>(), greeter.lines[0].speaker);
    EXPECT_FALSE(greeter.target->IsActive());
    EXPECT_EQ(greeter.object->transform.Position(), glm::vec3(0.01f, 0.02f, 0));
    EXPECT_FALSE(world.FindTagged("voice").at(0)->Get<Narrator>()->IsEnabled());
    EXPECT_EQ(journal.Take(), "Narrator-wakes");
}

TEST_F(SceneFileTest, EventsCallOperationsInTheirOrderAndThenWhatCodeHasAdded) {
    Load(R"({"objects": [
        {"name": "Narrator", "Narrator": {}},
        {"name": "Bob", "Greeter": {"lines": [{"text": "hello"}],
            "greeted": ["Narrator.Say", {"Narrator.Narrator.Say": "fixed", "Narrator.SetActive": false}]}},
        {"name": "Pip", "Greeter": {"greeted": {"Bob.Greet": 2}}}]})");
    Greeter& bob = Find<Greeter>("Bob");
    const Connection connection = bob.greeted.Connect([&](const std::string& text) { journal.Add("code:" + text); });
    journal.Take();
    Find<Greeter>("Pip").Stop();
    EXPECT_EQ(journal.Take(), "") << "a wired routine is started, and this one waits";
    world.Frame(0.1f);
    EXPECT_EQ(journal.Take(), "Narrator:hello Narrator:fixed code:hello Narrator:hello Narrator:fixed code:hello");
    EXPECT_FALSE(world.FindObject("Narrator"));
}

TEST_F(SceneFileTest, TemplatesTakeValuesAndCanBeOverriddenWhereTheyAreUsed) {
    const std::string folder = testing::TempDir() + "scene-file-test/";
    Disk::MakeFolder(folder + "shared");
    Disk::Write(folder + "shared/people.json", R"({"templates": {
        "person": {"name": "{name}", "Greeter": {"speed": "{speed}", "mood": "Sad", "lines": [{"text": "I am {name}, {0}"}]},
                   "children": [{"name": "Hat", "position": [0, 2]}, {"name": "Voice", "Narrator": {}}]},
        "child": {"template": "person", "with": {"name": "little {name}", "speed": 1}}}})");
    Disk::Write(folder + "play.json", R"({"use": ["shared/people.json"], "objects": [
        {"template": "person", "with": {"name": "Bob", "speed": 2.5}, "Greeter": {"mood": "Happy"},
         "children": [{"name": "Hat", "tag": "hat"}, {"template": "child", "with": {"name": "Pip"}}]}]})");
    world.scenes.source = ScenesIn(folder);
    world.scenes.Load("play");
    std::filesystem::remove_all(folder);

    const Greeter& bob = Find<Greeter>("Bob");
    EXPECT_EQ(bob.speed, 2.5f);
    EXPECT_EQ(bob.mood, Mood::Happy);
    EXPECT_EQ(bob.lines[0].text, "I am Bob, {0}");
    EXPECT_EQ(bob.object->ChildCount(), 3u);
    EXPECT_EQ(bob.object->Child("Hat")->tag, "hat");
    EXPECT_EQ(bob.object->Child("Hat")->transform.LocalPosition().y, 2);
    EXPECT_EQ(Find<Greeter>("little Pip").mood, Mood::Sad);
    EXPECT_THROW(world.scenes.Load("../play"), std::runtime_error);
}

TEST_F(SceneFileTest, AllMistakesAreReportedTogetherAndNothingIsLoaded) {
    const auto mistakesOf = [&](std::string_view text) -> std::string {
        try {
            Load(text);
            return "none";
        } catch (const std::runtime_error& error) {
            return error.what();
        }
    };
    EXPECT_EQ(mistakesOf(R"({"object": 1, "use": ["shared.json"], "templates": {
            "box": {"name": "{name}", "children": [{"template": "box", "with": {"name": "inner"}}]}},
        "objects": [4, {"nam": "x"}, {"template": "bx"}, {"template": "box", "with": {"nme": "Box"}},
            {"name": "Panel", "position": "left", "Greter": {}, "Actor": {}, "children": [
                {"name": "Bob", "Greeter": {"narrator": "x", "sped": 1, "speed": "fast", "mood": "Sadd",
                    "lines": [{"text": 1, "spiker": ""}, {"speaker": "Panel"}], "target": "Panl",
                    "greeted": ["Bob.Greet", "Bob.Gret", {"Bob.Stop": 1}, {"Bob.Greet": "x"}, 7]}}]}]})"),
              R"(scene.json: the file has no field "object"; did you mean "objects"?
scene.json: there is no file shared.json
scene.json: an object must be {…}, not 4
scene.json: the object has no field "nam"; did you mean "name"?
scene.json: the object needs a name
scene.json: bx: there is no template "bx"
scene.json: {name} (template "box" of scene.json): the template "box" needs a "name"
scene.json: {name} (template "box" of scene.json): the template "box" takes no "nme"; did you mean "name"?
scene.json: {name} (template "box" of scene.json): the template "box" contains itself
scene.json: Panel: position must be a list of 3 numbers, not "left"
scene.json: Panel: the object has an unknown component "Greter"; did you mean "Greeter"?
scene.json: Panel: the object can't have "Actor" itself, only a component that builds on it
scene.json: Panel/Bob: Greeter has no field "narrator"
scene.json: Panel/Bob: Greeter has no field "sped"; did you mean "speed"?
scene.json: Panel/Bob: Greeter.speed must be a number, not "fast"
scene.json: Panel/Bob: Greeter.mood cannot be "Sadd"; did you mean "Sad"?
scene.json: Panel/Bob: Greeter.lines[0].text must be a text, not 1
scene.json: Panel/Bob: Greeter.lines[0] has no field "spiker"; did you mean "speaker"?
scene.json: Panel/Bob: Greeter.lines[1].speaker names "Panel", which has no Speaker
scene.json: Panel/Bob: Greeter.target names "Panl", which is not in the scene; did you mean "Panel"?
scene.json: Panel/Bob: Greeter.greeted[0] must give "Bob.Greet" an argument: {"Bob.Greet": …}
scene.json: Panel/Bob: Greeter.greeted[1] calls "Bob.Gret", which is not in the scene; did you mean "Greet"?
scene.json: Panel/Bob: Greeter.greeted[2] can't give "Bob.Stop" an argument
scene.json: Panel/Bob: Greeter.greeted[3].Bob.Greet must be a whole number, not "x"
scene.json: Panel/Bob: Greeter.greeted[4] must be the name of an operation, not 7)");
    EXPECT_EQ(mistakesOf("{").substr(0, 29), "scene.json: line 1, column 1:");
    EXPECT_TRUE(world.scenes.All().empty());
    EXPECT_EQ(journal.Take(), "");
}

TEST_F(SceneFileTest, ACopyRefersToItselfAndSharesNothing) {
    Load(R"({"objects": [{"name": "Outside", "Narrator": {}}, {"name": "Parent"},
        {"name": "Template", "position": [1, 2], "active": false, "children": [
            {"name": "Bob", "Greeter": {"target": "Template", "greeted": ["Voice.Say", "Outside.Say"],
                "lines": [{"text": "hello", "speaker": "Voice"}, {"speaker": "Outside"}]}},
            {"name": "Voice", "Narrator": {"enabled": false}}]}]})");
    const auto original = world.scenes.Find("scene")->Roots().at(2);
    const auto bob = original->Child("Bob")->Get<Greeter>();
    const Connection connection = bob->greeted.Connect([&](const std::string&) { journal.Add("code"); });
    bob->speed = 7;
    journal.Take();

    const Ref<SceneObject> copy = Copy(original, world.FindObject("Parent"));
    EXPECT_EQ(copy->Describe(), "Parent/Template");
    EXPECT_EQ(copy->transform.LocalPosition(), glm::vec3(1, 2, 0));
    EXPECT_FALSE(copy->IsActive());
    EXPECT_EQ(journal.Take(), "");
    copy->SetActive(true);
    EXPECT_EQ(journal.Take(), "Voice-wakes");

    const auto other = copy->Child("Bob")->Get<Greeter>();
    EXPECT_EQ(other->speed, 7);
    EXPECT_EQ(other->target, copy);
    EXPECT_EQ(other->lines[0].speaker, copy->Child("Voice")->Get<Speaker>());
    EXPECT_EQ(other->lines[1].speaker, bob->lines[1].speaker);
    EXPECT_FALSE(copy->Child("Voice")->Get<Narrator>()->IsEnabled());
    Destroy(original);
    world.Frame(0.1f);
    other->Stop();
    EXPECT_EQ(journal.Take(), "Voice:stop Outside:stop");

    // A component's copy is made with its whole object, also inside of the original.
    const auto third = Copy(other, copy);
    EXPECT_EQ(third->object->Describe(), "Parent/Template/Bob");
    EXPECT_EQ(Copy(copy, copy)->ChildCount(), 3u);
}

TEST_F(SceneFileTest, AnAbsentReferenceIsNamedWithComponentAndField) {
    Load(R"({"objects": [{"name": "Bob", "Greeter": {"lines": [{}, {}]}}]})");
    try {
        Find<Greeter>("Bob").Use();
        FAIL() << "used nothing";
    } catch (const AbsentReference& error) {
        EXPECT_STREQ(error.what(), "Greeter.lines of Bob is absent");
    }
}

}  // namespace SceneFileTest
