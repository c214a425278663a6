/*
 * Decides when a level is over and moves on to another. Touches and trigger entries cross off
 * names or raise a count until a condition holds; then a routine waits, plays a sound where one is
 * wanted, and asks for the next scene. The next number mostly comes from the current scene's name,
 * so renaming scenes changes the path through the levels. Static fields carry the last level, a
 * count of collisions and the pause flag from one object or scene to another.
 */
#include "devtools/levels/LevelEnding.h"

#include <algorithm>
#include <charconv>

#include <glm/geometric.hpp>

#include "engine/base/Log.h"
#include "engine/base/Times.h"
#include "engine/scene/Scene.h"

namespace Quillo::Levels {

using Engine::AudioSource;

int LevelNumber(std::string_view scene) {
    // "level_12" gives "12", and "menu" gives nothing. If all are digits, npos + 1 wraps round to
    // 0 and the whole name is taken.
    const std::string_view digits = scene.substr(scene.find_last_not_of("0123456789") + 1);
    int number = 0;
    // from_chars leaves number alone when it fails, so a name without digits, or with too many for
    // an int, counts as 0.
    std::from_chars(digits.data(), digits.data() + digits.size(), number);
    return number;
}

std::string LevelName(int number) { return fmt::format("level_{}", number); }

int LevelEnding::CurrentLevel() const { return LevelNumber(object->InScene().name); }

float LevelEnding::StartSound(const Ref<SceneObject>& heard) const {
    const auto source = On<AudioSource>(heard);
    // This throws before anything is awaited, so a routine that doesn't catch it stops here and
    // never gets to its LoadLevel.
    if (!source || !source->clip) throw std::runtime_error("There is no sound to play");
    source->Play();
    return source->clip->Length();
}

Routine LevelEnding::PlaySound() { co_await Seconds(StartSound(Self())); }

void LevelEnding::LoadLevel(int number) {
    const auto loading = world.scenes.LoadOnlyLater(LevelName(number));
    if (loading.IsDone()) return;
    for (const std::string& name : NamesOfSprites(world)) {
        const bool isText = name == "loadingText";
        SetOpacity(Named(name), isText ? 1 : 0.2f);
        // The text moves up by 5 from wherever it was, while the dimmed sprites keep their order.
        if (isText) Named(name)->Get<Engine::SpriteRenderer>()->sortingOrder += 5;
    }
}

// Shared by all levels: onTriggerChangeObject reads it to see where the player came from, and may
// overwrite it.
std::string getLastLevelName::lastLevelName;

void getLastLevelName::OnStart() { lastLevelName = object->InScene().name; }

// The level ends when all of a kind have touched its object.
class AllCollidedScript : public LevelEnding {
public:
    // Those whose names begin so. The log has a name of its own for them.
    AllCollidedScript(const char* beginning, const char* kind) : beginning(beginning), kind(kind) {}

protected:
    // The names are taken once, so objects that appear later needn't be touched.
    void OnStart() override { left = NamesBeginningWith(world, beginning); }

    void Touched(Ref<SceneObject> other) override {
        // Every equal name goes at once, so objects that share a name need one touch between them.
        // A second touch by the same object erases nothing and isn't collected again.
        if (other && std::erase(left, other->name) > 0) collected.push_back(other->name);
        Engine::Log::Info("Count of {} left: {}", kind, left.size());
        // Once none are left, a touch by anything counts. If 2 are needed, the touch that empties
        // the list is the first and the next one starts the routine; == keeps a third from
        // starting it again.
        if (left.empty() && ++touchesAtTheEnd == TouchesNeeded()) StartRoutine(ChangeLevel());
    }

    virtual int TouchesNeeded() const { return 1; } // the last of the kind included
    virtual Routine ChangeLevel() {
        co_await PlaySound();
        co_await Seconds(0.5f);
        // With levelBeforeAGap at 26, level 25 leads to 26, but 26 leads to 28. The default of -1
        // matches no level, as LevelNumber reads digits only.
        LoadLevel(CurrentLevel() + (CurrentLevel() == levelBeforeAGap ? 2 : 1));
    }

    int levelBeforeAGap = -1;
    Names collected;

private:
    const char* const beginning;
    const char* const kind;
    Names left;
    int touchesAtTheEnd = 0;
};

class onAllCollisionNextLevel : public AllCollidedScript {
public:
    onAllCollisionNextLevel() : AllCollidedScript("cubey", "cubes") { levelBeforeAGap = 26; }
};

class onAllObjCollisionNextLevel : public AllCollidedScript {
public:
    onAllObjCollisionNextLevel() : AllCollidedScript("object", "objects") { levelBeforeAGap = 24; }
};

class onAllCollisionDoubleNextLevel : public AllCollidedScript {
public:
    onAllCollisionDoubleNextLevel() : AllCollidedScript("cubey", "cubes") {}

private:
    int TouchesNeeded() const override { return 2; }
    Routine ChangeLevel() override {
        co_await Seconds(0.5f);
        // The base waits again after its sound: half a second, the sound, half a second, then the
        // load.
        co_await AllCollidedScript::ChangeLevel();
    }
};

// All that was collected is heard once more, in its order, and jumps.
class onAllObjCollisionPlayMusic : public AllCollidedScript {
public:
    onAllObjCollisionPlayMusic() : AllCollidedScript("object", "cubes") {}

private:
    int TouchesNeeded() const override { return 2; }
    Routine ChangeLevel() override {
        co_await Seconds(0.5f);
        // In the order of touching, and each name once, since a name can leave the list of those
        // left only once.
        for (const std::string& name : collected) {
            const Ref<SceneObject> heard = Named(name);
            if (!heard) continue;
            // The object's own up, in world directions. Normalizing takes its scale out, so large
            // objects don't jump further than small ones.
            const glm::vec3 up = glm::normalize(heard->transform.World().axes[1]);
            // One step, not a movement over time: a frame of 0.02 seconds gives 2 units.
            heard->transform.SetPosition(heard->transform.Position() + up * 100.0f * world.clock.FrameSeconds());
            // Waiting for the whole clip keeps the sounds from overlapping.
            co_await Seconds(StartSound(heard));
        }
        co_await Seconds(0.5f);
        LoadLevel(CurrentLevel() + 1);
    }
};

class loadNextLevelNoSounds : public LevelEnding {
    void Touched(Ref<SceneObject>) override {
        // Without IsFirst, each touch during the four seconds would start another load.
        if (IsFirst()) StartRoutine(ChangeLevel());
    }
    Routine ChangeLevel() {
        co_await Seconds(4);
        LoadLevel(CurrentLevel() + 1);
    }
};

class worldOnCollisionLoadLevelWithSound : public LevelEnding {
public:
    std::string levelName; // left out: the number counts
    int levelNumber = 0;
    Ref<AudioSource> soundWahoo;
    Ref<SceneObject> canvasLoading;

private:
    void Touched(Ref<SceneObject>) override {
        if (IsFirst()) StartRoutine(ChangeLevel());
    }
    Routine ChangeLevel() {
        // The sound comes first: if there is none, StartSound throws, and neither the canvas nor
        // the next level appears.
        const float seconds = StartSound(soundWahoo->object);
        if (canvasLoading) canvasLoading->SetActive(true);
        co_await Seconds(seconds);
        // A name wins over the number. This goes straight to the scenes, so nothing is dimmed as
        // in LoadLevel; canvasLoading covers the wait instead.
        world.scenes.LoadOnlyLater(levelName.empty() ? LevelName(levelNumber) : levelName);
    }
};

// The level ends when so many have come in.
class onTriggerChangeCountNSeconds : public LevelEnding {
public:
    int setCount = 0;
    float timeToWaitTillFinish = 0; // seconds

protected:
    virtual void Tell(int entered) const { Engine::Log::Info("{}", entered); }
    virtual Routine ChangeLevel() {
        co_await Seconds(timeToWaitTillFinish);
        co_await PlaySound();
        LoadLevel(CurrentLevel() + 1);
    }

private:
    void Entered(Ref<SceneObject>) override {
        Tell(++count);
        // Entries are counted, not objects: one that leaves and comes back counts twice. With
        // setCount at 4 the fourth entry starts the routine and a fifth is only told. At 0 the
        // level doesn't end, as the first entry already makes 1.
        if (count == setCount) StartRoutine(ChangeLevel());
    }

    int count = 0;
};

class onTriggerChangeCount : public onTriggerChangeCountNSeconds {
public:
    onTriggerChangeCount() { timeToWaitTillFinish = 2; }
};

class onTriggerIncrementCount : public onTriggerChangeCountNSeconds {
public:
    onTriggerIncrementCount() { setCount = 4; }

private:
    void Tell(int entered) const override { Engine::Log::Info("Counttttt: {}", entered); }
    Routine ChangeLevel() override {
        co_await Seconds(1);
        // The length is dropped, so the load is asked for as soon as the sound starts, without
        // waiting for its end.
        StartSound(Self());
        LoadLevel(CurrentLevel() + 1);
    }
};

class onCollisionIncrementCount : public LevelScript {
public:
    static inline int count = 0; // of all together

private:
    // Clears the count for all, so a new level begins at 0; an object that starts late clears what
    // the others have counted.
    void OnStart() override { count = 0; }
    void Touched(Ref<SceneObject>) override { ++count; }
};

class getLastLoadedLevel : public LevelScript {
public:
    static inline int lastLoadedLevel = 0;

private:
    void OnStart() override { lastLoadedLevel = LevelNumber(object->InScene().name); }
};

// Who comes back after more than ten minutes begins anew.
class checkInactiveState : public LevelScript {
    void OnStart() override { paused = false; }
    void OnApplicationPaused(bool isPaused) override {
        const Engine::Time now = world.clock.TimeOfDay();
        Engine::Log::Info("{} time: {}", isPaused ? "Pause" : "Resume", Engine::TimeText(now));
        if (isPaused) {
            paused = true;
            pauseTime = now;
            return;
        }
        // Minutes with fractions: 630 seconds are 10.5 and pass the limit below, while exactly 10
        // don't.
        const std::chrono::duration<double, std::ratio<60>> minutes = now - pauseTime;
        Engine::Log::Info("Different in time: {}", minutes.count());
        // The first object past the limit clears the shared flag, and the others then find it
        // false. A resume with no pause before it finds it false too. The limit has to be tested
        // first, or a short pause would use up the flag.
        if (minutes.count() > 10 && std::exchange(paused, false)) world.scenes.LoadOnlyLater(LevelName(0));
    }

    static inline bool paused = false; // of all together, so that only one acts
    Engine::Time pauseTime;
};

COMPONENT(getLastLevelName, Component)
COMPONENT(getLastLoadedLevel, Component)
COMPONENT(onAllCollisionNextLevel, Component)
COMPONENT(onAllObjCollisionNextLevel, Component)
COMPONENT(onAllCollisionDoubleNextLevel, Component)
COMPONENT(onAllObjCollisionPlayMusic, Component)
COMPONENT(loadNextLevelNoSounds, Component)
COMPONENT(worldOnCollisionLoadLevelWithSound, Component, FIELDS(levelName, levelNumber, soundWahoo, canvasLoading))
COMPONENT(onTriggerChangeCount, Component, FIELDS(setCount))
COMPONENT(onTriggerChangeCountNSeconds, Component, FIELDS(setCount, timeToWaitTillFinish))
COMPONENT(onTriggerIncrementCount, Component)
COMPONENT(onCollisionIncrementCount, Component)
COMPONENT(checkInactiveState, Component)

} // namespace Quillo::Levels
