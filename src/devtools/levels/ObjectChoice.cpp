/*
 * Remembers across levels who chose and what was chosen last, in static fields. At the start of a
 * level the record is cleared if the player came from the city scene; then the cube men are either
 * held in place or, where they have chosen, dimmed, and they drop once all have chosen. Entering
 * the trigger gives a cube man the picture of the object that matches his name and writes the
 * choice down. A second script reads the last choice and passes its pictures and sounds on to
 * targets.
 */
#include "devtools/levels/LevelEnding.h"
#include "engine/base/Log.h"
#include "engine/base/Text.h"
#include "engine/physics/RigidBody.h"
#include "engine/sound/AudioSource.h"

// In one level a cube man chooses an object: he takes its picture. Later levels know what was chosen, until the world
// is entered again.
namespace Quillo::Levels {

using Engine::AudioSource;
using Engine::RigidBody;
using Engine::SpriteRenderer;

class onTriggerChangeObject : public LevelScript {
public:
    // They outlive every level.
    static inline int count = 0;             // choices since the world was left
    static inline Names cubes;               // who has chosen
    static inline std::string currentObject; // what was chosen last

private:
    void OnStart() override {
        cubey = NamesWith(world, "cubey");
        objects = NamesWith(world, "object");
        if (getLastLevelName::lastLevelName == "scene_world_city") {
            count = 0;
            cubes.clear();
        } else {
            getLastLevelName::lastLevelName = "N/A";
        }
        Engine::Log::Info("Count: {}", count);
        if (count == 0) {
            Engine::Log::Info("reached here in count function");
            // No one has chosen yet, so all wait as kinematic bodies and nothing below applies.
            return HoldAll();
        }

        for (const std::string& name : cubes) {
            SetOpacity(Named(name), 0.2f);
            // The body has to go, because Prepare passes over a man who still has one, and the
            // drop would leave him out.
            Engine::Destroy(On<RigidBody>(Named(name)));
        }
        // Only the numbers are compared: with 3 choices and 4 active cube men the level goes on.
        if (cubes.size() != cubey.size()) return;
        Engine::Log::Info("Count of cube men: {}", cubey.size());
        Engine::Log::Info("Cube men already selected: {}", cubes.size());
        Engine::Destroy(Named("object_bowl"));
        StartRoutine(EndOfLevelDrop());
    }

    void Entered(Ref<SceneObject> other) override {
        const auto chooser = On<SpriteRenderer>(other);
        if (!chooser) return;
        // The last part of the name says what he is after: "cubey_bowl" gives "bowl", which is
        // found in "object_bowl".
        const std::string key = Engine::Split(other->name, '_').back();
        for (const std::string& name : objects) {
            const auto chosen = On<SpriteRenderer>(Named(name));
            if (!chosen || name.find(key) == std::string::npos) continue;
            chooser->sprite = chosen->sprite;
            // Every match changes the picture, so the last one shows, but only the first is
            // recorded. The flag belongs to this trigger, not to the cube man, so whoever enters
            // later gets a picture without being counted.
            if (!IsFirst()) continue;
            ++count;
            currentObject = name;
            cubes.push_back(other->name);
        }
    }

    Routine EndOfLevelDrop() {
        co_await Seconds(1);
        for (const std::string& name : cubey) {
            Prepare(Named(name), false);
            // They fall one by one: after 1 second, 3 seconds, 5 seconds and so on.
            co_await Seconds(2);
        }
    }

    void HoldAll() {
        for (const std::string& name : cubey) Prepare(Named(name), true);
    }

    static void Prepare(const Ref<SceneObject>& man, bool isHeld) {
        if (!man || man->Get<RigidBody>()) return;
        man->Add<RigidBody>([&](RigidBody& body) {
            // Gravity doesn't move a kinematic body, so a held man stays up; otherwise he falls at
            // 0.4 of the usual pull.
            body.isKinematic = isHeld;
            body.gravityScale = 0.4f;
        });
        SetOpacity(man, 1);
    }

    Names cubey;
    Names objects;
};

// The targets of a later level look and sound like what was chosen.
class chooseCorrectARObject : public LevelScript {
    void OnStart() override {
        const Names chosen = Engine::Split(onTriggerChangeObject::currentObject, '_');
        // "object_bowl" gives two parts, and the second is the word to look for. Without a second
        // part the targets stay as they are.
        if (chosen.size() < 2) return;
        const Names targets = NamesWith(world, "object_d");
        std::size_t next = 0;
        for (const std::string& name : NamesWith(world, "object")) {
            if (next == targets.size()) return;
            // The first match dresses the first target, the second match the second, until either
            // runs out. A target is used up even when Replace finds no sprite and changes nothing.
            if (name.find(chosen[1]) != std::string::npos) Replace(Named(targets[next++]), Named(name));
        }
    }

    void Replace(const Ref<SceneObject>& target, const Ref<SceneObject>& source) const {
        const auto seen = On<SpriteRenderer>(source);
        const auto changed = On<SpriteRenderer>(target);
        if (!seen || !changed) return;
        changed->sprite = seen->sprite;
        for (const auto& sound : source->GetAll<AudioSource>()) {
            // Added next to the sources the target already has, which stay.
            target->Add<AudioSource>([&](AudioSource& added) { added.clip = sound->clip; });
        }
    }
};

COMPONENT(onTriggerChangeObject, Component)
COMPONENT(chooseCorrectARObject, Component)

} // namespace Quillo::Levels
