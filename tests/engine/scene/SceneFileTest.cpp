#include "engine/scene/SceneFile.h"

#include <gmock/gmock.h>

#include "engine/base/Disk.h"
#include "engine/base/Log.h"
#include "engine/scene/ClassTable.h"
#include "engine/scene/Copy.h"
#include "support/FailureOf.h"
#include "support/Stage.h"
#include "support/TemporaryFolder.h"

namespace SceneFileTest {

using namespace Engine;
using testing::ElementsAre;

ENUMERATION(Mood, Happy, Sad)

struct Speaker {
    virtual ~Speaker() = default;
    virtual void Say(std::string text) = 0;
};

struct Narrator : Component, Speaker {
    std::string language = "EN";

    void OnWake() override { Log::Info("{} wakes", object->name); }
    void Say(std::string text) override { Log::Info("{}: {}", object->name, text); }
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
    Ref<Component> helper;
    SceneEvent<std::string> greeted;

    void Stop() override { greeted.Raise("stop"); }
    Routine Greet(int times) {
        co_await NextFrame();
        for (int i = 0; i < times; ++i) greeted.Raise(lines.at(0).text);
    }
    void Use() { lines.at(1).speaker->Say(""); }
    void Say(int) {}
};

RECORD(Line, FIELDS(text, speaker))
COMPONENT(Narrator, Component, FIELDS(language) OPERATIONS(Say))
COMPONENT(Actor, Component, FIELDS(speed) OPERATIONS(Stop))
COMPONENT(Greeter, Actor, FIELDS(mood, lines, target, helper, greeted) OPERATIONS(Greet, Say))

TEST(SceneFile, FieldsAreSetAndReferToTheNearestObjectOfAName) {
    Stage stage(R"({"objects": [
        {"name": "Narrator", "tag": "voice", "Narrator": {"enabled": false}},
        {"name": "Canvas", "scale": [0.01, 0.01], "children": [
            {"name": "Narrator", "active": false, "Narrator": {"language": "DE"}},
            {"name": "Bob", "position": [1, 2], "Narrator": {}, "Greeter": {
                "speed": 3, "mood": "Sad", "target": "Canvas/Narrator", "helper": "Bob.Greeter",
                "lines": [{"text": "hello", "speaker": "Narrator"}, {"speaker": null}]}}]}]})");
    const Greeter& greeter = stage.Get<Greeter>("Bob");
    EXPECT_EQ(greeter.speed, 3);
    EXPECT_EQ(greeter.mood, Mood::Sad);
    EXPECT_EQ(greeter.lines[0].text, "hello");
    EXPECT_FALSE(greeter.lines[1].speaker);
    EXPECT_EQ(greeter.helper.Get(), &greeter);
    EXPECT_EQ(greeter.target->Get<Narrator>()->language, "DE");
    EXPECT_EQ(greeter.target->Get<Speaker>(), greeter.lines[0].speaker);
    EXPECT_FALSE(greeter.target->IsActive());
    EXPECT_EQ(greeter.object->transform.Position(), glm::vec3(0.01f, 0.02f, 0));
    EXPECT_FALSE(stage.world.FindTagged("voice").at(0)->Get<Narrator>()->IsEnabled());
    EXPECT_THAT(stage.TakeLog(), ElementsAre("Narrator wakes", "Bob wakes"));
}

TEST(SceneFile, EventsCallOperationsInTheirOrderAndThenWhatCodeHasAdded) {
    Stage stage(R"({"objects": [
        {"name": "Narrator", "Greeter": {}, "Narrator": {}},
        {"name": "Bob", "Greeter": {"lines": [{"text": "hello"}],
            "greeted": ["Narrator.Say", {"Narrator.Narrator.Say": "fixed", "Narrator.SetActive": false}]}},
        {"name": "Pip", "Greeter": {"greeted": {"Bob.Greet": 2}}}]})");
    Greeter& bob = stage.Get<Greeter>("Bob");
    const Connection connection = bob.greeted.Connect([](const std::string& text) { Log::Info("code: {}", text); });
    stage.TakeLog();
    stage.Get<Greeter>("Pip").Stop();
    EXPECT_THAT(stage.TakeLog(), ElementsAre()) << "a wired routine is started, and this one waits";
    stage.Frame();
    EXPECT_THAT(stage.TakeLog(), ElementsAre("Narrator: hello", "Narrator: fixed", "code: hello", //
                                             "Narrator: hello", "Narrator: fixed", "code: hello"));
    EXPECT_FALSE(stage["Narrator"].IsActive());
}

TEST(SceneFile, TemplatesTakeValuesAndCanBeOverriddenWhereTheyAreUsed) {
    const TemporaryFolder folder;
    Disk::MakeFolder(folder.path + "/shared");
    Disk::Write(folder.path + "/shared/people.json", R"({"templates": {
        "person": {"name": "{name}", "Greeter": {"speed": "{speed}", "mood": "Sad", "lines": [{"text": "I am {name}, {0}"}],
                                            "greeted": {"{name}/Voice.Say": "hi"}},
                   "children": [{"name": "Hat", "position": [0, 2]}, {"name": "Voice", "Narrator": {}}]},
        "child": {"template": "person", "with": {"name": "little {name}", "speed": 1}}}})");
    Disk::Write(folder.path + "/play.json", R"({"use": ["shared/people.json"], "objects": [
        {"template": "person", "with": {"name": "Bob", "speed": 2.5}, "Greeter": {"mood": "Happy"},
         "children": [{"name": "Hat", "tag": "hat"}, {"template": "child", "with": {"name": "Pip"}}]}]})");
    Stage stage;
    stage.world.scenes.source = ScenesIn(folder.path);
    stage.Load("play");

    const Greeter& bob = stage.Get<Greeter>("Bob");
    EXPECT_EQ(bob.speed, 2.5f);
    EXPECT_EQ(bob.mood, Mood::Happy);
    EXPECT_EQ(bob.lines[0].text, "I am Bob, {0}");
    EXPECT_EQ(bob.greeted.wiring.Count(), 1u);
    EXPECT_EQ(bob.object->ChildCount(), 3u);
    EXPECT_EQ(bob.object->Child("Hat")->tag, "hat");
    EXPECT_EQ(bob.object->Child("Hat")->transform.LocalPosition().y, 2);
    EXPECT_EQ(stage.Get<Greeter>("little Pip").mood, Mood::Sad);
    EXPECT_THROW(stage.Load("../play"), std::runtime_error);
}

TEST(SceneFile, ATemplateIsUsedForEachOfSomeValuesAndHasDefaults) {
    Stage stage(R"({"templates": {
            "person": {"defaults": {"speed": 2, "mood": "Sad"}, "name": "{name}",
                       "Greeter": {"speed": "{speed}", "mood": "{mood}"}},
            "family": {"children": [{"template": "person", "each": {"name": "{names}"}, "with": {"speed": 5}}]}},
        "objects": [{"template": "person", "each": {"name": ["Bob", "Pip"], "speed": [3, 4]}, "with": {"mood": "Happy"}},
                    {"template": "family", "with": {"names": ["Fern", "Otto"]}}]})");
    std::vector<std::string> people;
    for (const auto& each : stage.world.FindAll<Greeter>()) {
        people.push_back(fmt::format("{} {} {}", each->object->Describe(), each->speed, NameOf(each->mood)));
    }
    EXPECT_THAT(people, ElementsAre("Bob 3 Happy", "Pip 4 Happy", "family/Fern 5 Sad", "family/Otto 5 Sad"));
}

TEST(SceneFile, BlocksKeepTheirOrderAndThoseOfAUseComeFirst) {
    Stage stage(R"({"templates": {
            "talk": {"blocks": [{"Narrator": {"language": "2"}}, {"Greeter": {"speed": 3}}, {"template": "say"}]},
            "say": {"Narrator": {"language": "4"}}},
        "objects": [{"template": "talk", "Narrator": {"language": "last"},
                     "blocks": [{"Greeter": {"speed": 0}}, {"template": "say", "Narrator": {"language": "1"}}]}]})");
    std::string blocks;
    for (const auto& block : stage["talk"].GetAll<Component>()) {
        const auto* greeter = dynamic_cast<Greeter*>(block.Get());
        blocks += (greeter ? fmt::format("{}", greeter->speed) : dynamic_cast<Narrator&>(*block).language) + " ";
    }
    EXPECT_EQ(blocks, "0 1 2 3 4 last ");
}

TEST(SceneFile, AllMistakesAreReportedTogetherAndNothingIsLoaded) {
    Stage stage;
    EXPECT_EQ(FailureOf([&] {
                  stage.Load(R"({"object": 1, "use": ["shared.json"], "templates": {
            "box": {"name": "{name}", "children": [{"template": "box", "with": {"name": "inner"}}]}},
        "objects": [4, {"nam": "x"}, {"template": "bx"}, {"template": "box", "with": {"nme": "Box"}},
            {"template": "box", "each": {"name": "Box"}}, {"template": "box", "each": {"name": ["a"], "nme": []}},
            {"name": "Story", "blocks": [{"Greter": {}}, 5, {"Greeter": {"sped": 1}}], "children": {}},
            {"name": "Moon", "position": [0, 9e18]}, {"name": "Sun", "scale": [1e308, 1]},
            {"name": "Panel", "position": "left", "Greter": {}, "Actor": {}, "children": [
                {"name": "Bob", "Greeter": {"narrator": "x", "sped": 1, "speed": "fast", "mood": "Sadd",
                    "lines": [{"text": 1, "spiker": ""}, {"speaker": "Panel"}], "target": "Panl",
                    "greeted": ["Bob.Greet", "Bob.Gret", {"Bob.Stop": 1}, {"Bob.Greet": "x"}, 7]}}]}]})");
              }),
              R"(test: the file has no field "object"; did you mean "objects"?
test: there is no file shared.json
test: an object must be {…}, not 4
test: the object has no field "nam"; did you mean "name"?
test: the object needs a name
test: bx: there is no template "bx"
test: {name} (template "box" of test): the template "box" needs a "name"
test: {name} (template "box" of test): the template "box" takes no "nme"; did you mean "name"?
test: {name} (template "box" of test): the template "box" contains itself
test: each.name of template "box" must be a list, not "Box"
test: each.nme of template "box" must be a list of 1 values, not []
test: Story: children must be a list, not an object
test: Story: the object has an unknown component "Greter"; did you mean "Greeter"?
test: Story: a block must be {…}, not 5
test: Moon: position[1] must be from -1000000 to 1000000, not 9e+18
test: Sun: scale[0] must be from -1000000 to 1000000, not 1e+308
test: Panel: position must be a list of 3 numbers, not "left"
test: Panel: the object has an unknown component "Greter"; did you mean "Greeter"?
test: Panel: the object can't have "Actor" itself, only a component that builds on it
test: Story: Greeter has no field "sped"; did you mean "speed"?
test: Panel/Bob: Greeter has no field "narrator"
test: Panel/Bob: Greeter has no field "sped"; did you mean "speed"?
test: Panel/Bob: Greeter.speed must be a number, not "fast"
test: Panel/Bob: Greeter.mood cannot be "Sadd"; did you mean "Sad"?
test: Panel/Bob: Greeter.lines[0].text must be a text, not 1
test: Panel/Bob: Greeter.lines[0] has no field "spiker"; did you mean "speaker"?
test: Panel/Bob: Greeter.lines[1].speaker names "Panel", which has no Speaker
test: Panel/Bob: Greeter.target names "Panl", which is not in the scene; did you mean "Panel"?
test: Panel/Bob: Greeter.greeted[0] must give "Bob.Greet" an argument: {"Bob.Greet": …}
test: Panel/Bob: Greeter.greeted[1] calls "Bob.Gret", which is not in the scene; did you mean "Greet"?
test: Panel/Bob: Greeter.greeted[2] can't give "Bob.Stop" an argument
test: Panel/Bob: Greeter.greeted[3].Bob.Greet must be a whole number, not "x"
test: Panel/Bob: Greeter.greeted[4] must be the name of an operation, not 7)");
    EXPECT_THAT(FailureOf([&] { stage.Load("{"); }), testing::StartsWith("test: line 1, column 1:"));
    EXPECT_THAT(FailureOf([&] {
                    stage.Load(R"({"templates": {"echo": {"Greeter": {"target": {"template": "echo"}}}},
                                   "objects": [{"template": "echo"}]})");
                }),
                testing::EndsWith("Greeter.target describes a template that contains itself"));
    EXPECT_TRUE(stage.world.scenes.All().empty());
}

TEST(SceneFile, ACopyRefersToItselfAndSharesNothing) {
    Stage stage(R"({"objects": [{"name": "Outside", "Narrator": {}}, {"name": "Parent"},
        {"name": "Template", "position": [1, 2], "active": false, "children": [
            {"name": "Bob", "Greeter": {"target": "Template", "greeted": ["Voice.Say", "Outside.Say"],
                "lines": [{"text": "hello", "speaker": "Voice"}, {"speaker": "Outside"}]}},
            {"name": "Voice", "Narrator": {"enabled": false}}]}]})");
    const Ref<SceneObject> original = &stage["Template"];
    Greeter& bob = stage.Get<Greeter>("Bob");
    const Connection connection = bob.greeted.Connect([](const std::string&) { Log::Info("code"); });
    bob.speed = 7;
    stage.TakeLog();

    const Ref<SceneObject> copy = Copy(original, Ref(&stage["Parent"]));
    EXPECT_EQ(copy->Describe(), "Parent/Template");
    EXPECT_EQ(copy->transform.LocalPosition(), glm::vec3(1, 2, 0));
    EXPECT_FALSE(copy->IsActive());
    EXPECT_THAT(stage.TakeLog(), ElementsAre());
    copy->SetActive(true);
    EXPECT_THAT(stage.TakeLog(), ElementsAre("Voice wakes"));

    const auto other = copy->Child("Bob")->Get<Greeter>();
    EXPECT_EQ(other->speed, 7);
    EXPECT_EQ(other->target, copy);
    EXPECT_EQ(other->lines[0].speaker, copy->Child("Voice")->Get<Speaker>());
    EXPECT_EQ(other->lines[1].speaker, bob.lines[1].speaker);
    EXPECT_FALSE(copy->Child("Voice")->Get<Narrator>()->IsEnabled());
    Destroy(original);
    stage.Frame();
    other->Stop();
    EXPECT_THAT(stage.TakeLog(), ElementsAre("Voice: stop", "Outside: stop"));

    // A component's copy is made with its whole object, also inside of the original.
    const auto third = Copy(other, copy);
    EXPECT_EQ(third->object->Describe(), "Parent/Template/Bob");
    EXPECT_EQ(Copy(copy, copy)->ChildCount(), 3u);
}

struct Guest : Component {
    Ref<Speaker> host;

    void Construct(Speaker& speaker) { host = &speaker; }
};
COMPONENT(Guest, Component)

TEST(SceneFile, ACopyReceivesTheServicesOfItsSceneOrThoseThatAreGiven) {
    Stage stage;
    Narrator& usual = stage.Add<Narrator>("usual");
    Narrator& other = stage.Add<Narrator>("other");
    stage.world.services->BindInstance<Speaker>(usual);
    Container given;
    given.BindInstance<Speaker>(other);
    const Ref<Guest> guest = &stage.Add<Guest>("guest");
    EXPECT_EQ(Copy(guest)->host, Ref<Speaker>(&usual));
    EXPECT_EQ(Copy(guest, &stage["usual"], &given)->host, Ref<Speaker>(&other));
}

TEST(SceneFile, AnObjectDescribedInAFieldIsOnlyThereToBeReadAndCopied) {
    Stage stage(R"({"templates": {"voice": {"Narrator": {"language": "{language}"}}}, "objects": [
        {"name": "Bob", "Greeter": {"target": {"template": "voice", "with": {"language": "DE"},
            "children": [{"name": "Echo", "Greeter": {"target": "voice"}}]}}}]})");
    const Ref<SceneObject> voice = stage.Get<Greeter>("Bob").target;
    stage.Frame();
    EXPECT_EQ(voice->Get<Narrator>()->language, "DE");
    EXPECT_EQ(voice->Child(0)->Get<Greeter>()->target, voice);
    EXPECT_TRUE(stage.world.FindAll<Narrator>().empty());
    EXPECT_THAT(stage.TakeLog(), ElementsAre());

    EXPECT_EQ(Copy(voice)->Child(0)->Get<Greeter>()->target, Ref(&stage["voice"]));
    EXPECT_THAT(stage.TakeLog(), ElementsAre("voice wakes"));
    stage.world.scenes.Unload("test");
    stage.Frame();
    EXPECT_FALSE(voice);
}

TEST(SceneFile, AnAbsentReferenceIsNamedWithComponentAndField) {
    Stage stage(R"({"objects": [{"name": "Bob", "Greeter": {"lines": [{}, {}]}}]})");
    EXPECT_EQ(FailureOf([&] { stage.Get<Greeter>("Bob").Use(); }), "Greeter.lines of Bob is absent");
}

} // namespace SceneFileTest
