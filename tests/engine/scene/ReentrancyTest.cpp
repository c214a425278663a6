#include "engine/input/Input.h"
#include "engine/physics/Physics.h"
#include "engine/scene/ClassTable.h"
#include "engine/scene/Copy.h"
#include "support/Stage.h"

#include <gtest/gtest.h>

namespace ReentrancyTest {

using namespace Engine;

// Acts once, in one of its callbacks.
struct Restless : Component, IPointerListener, IContactListener {
    static inline std::string moment;
    static inline std::function<void(Restless&)> act;

    void At(std::string_view name) {
        if (name == moment && act) std::exchange(act, nullptr)(*this);
    }

    void Construct(World&) { At("injected"); }
    void OnWake() override {
        At("wakes");
        StartRoutine(Walk());
    }
    void OnEnabled() override { At("enabled"); }
    void OnStart() override { At("starts"); }
    void OnFrame() override { At("frame"); }
    void OnDisabled() override { At("disabled"); }
    void OnDestroyed() override { At("destroyed"); }
    void OnPointerPressed() override { At("pressed"); }
    void OnTriggerBegan(const Contact&) override { At("touched"); }

    Routine Walk() {
        struct Guard {
            Restless& actor;
            ~Guard() { actor.At("routine dropped"); }
        } const guard{*this};
        for (;;) {
            co_await NextFrame();
            At("routine");
        }
    }
};
COMPONENT(Restless, Component)

struct Bystander : Component {
    int frames = 0;
    void OnFrame() override { ++frames; }
};

void Build(Scene& scene) {
    for (const char* name : {"first", "second"}) {
        SceneObject& object = scene.Add(name);
        object.Add<Restless>();
        object.Add<CircleCollider>([](CircleCollider& collider) { collider.isTrigger = true; });
        object.AddChild("child").Add<Restless>();
    }
}

TEST(Reentrancy, ACallbackMayDoAnythingAndAllElseGoesOn) {
    const char* const moments[] = {"injected",  "wakes",   "enabled", "starts",  "frame",          "disabled",
                                   "destroyed", "pressed", "touched", "routine", "routine dropped"};
    const std::pair<const char*, void (*)(Restless&)> acts[] = {
        {"hides its object", [](Restless& self) { self.object->SetActive(false); }},
        {"hides and shows its object",
         [](Restless& self) {
             self.object->SetActive(false);
             self.object->SetActive(true);
         }},
        {"disables itself", [](Restless& self) { self.SetEnabled(false); }},
        {"destroys its object twice",
         [](Restless& self) {
             Destroy(self.object);
             Destroy(self.object);
         }},
        {"destroys itself twice",
         [](Restless& self) {
             Destroy(Ref<Component>(&self));
             Destroy(Ref<Component>(&self));
         }},
        {"unloads its scene", [](Restless& self) { self.world.scenes.Unload(self.object->InScene()); }},
        {"loads a scene", [](Restless& self) { self.world.scenes.Load("game"); }},
        {"moves its object", [](Restless& self) { self.object->SetParent(self.world.FindObject("bystander")); }},
        {"adds to its object",
         [](Restless& self) {
             self.object->Add<CircleCollider>();
             self.object->AddChild("new").Add<Restless>();
         }},
        {"adds to its scene", [](Restless& self) { self.object->InScene().Add("new").Add<Restless>(); }},
        {"copies its object", [](Restless& self) { Copy(self.object, self.object); }},
        {"stops and starts routines",
         [](Restless& self) {
             self.StopAllRoutines();
             self.StartRoutine(self.Walk());
         }},
    };
    for (const char* moment : moments) {
        for (const auto& [name, act] : acts) {
            SCOPED_TRACE(fmt::format("when {}, it {}", moment, name));
            Stage stage;
            const Bystander& bystander = stage.Add<Bystander>("bystander");
            Restless::moment = moment;
            Restless::act = act;
            stage.world.scenes.Define("game", Build);
            const Ref<Scene> game = &stage.world.scenes.Load("game");
            stage.Tap("bystander"); // where all of them are
            if (game) stage.world.scenes.Unload(*game);
            stage.Frame();
            EXPECT_FALSE(Restless::act) << "it did nothing";
            EXPECT_EQ(bystander.frames, 3);
        }
    }
}

struct Clumsy : CircleCollider {
    void OnEnabled() override { throw std::runtime_error("enabled"); }
    void OnDisabled() override { throw std::runtime_error("disabled"); }
};

TEST(Reentrancy, TheEnginesListsNeedNoHelpFromWhatBuildsOnItsComponents) {
    Stage stage;
    stage.Add<Clumsy>("clumsy");
    Destroy(&stage["clumsy"]);
    stage.Frame();
    stage.Tap(glm::vec2(0));
    EXPECT_EQ(stage.TakeLog(), (std::vector<std::string>{"Clumsy of clumsy: enabled", "Clumsy of clumsy: disabled"}));
}

} // namespace ReentrancyTest
