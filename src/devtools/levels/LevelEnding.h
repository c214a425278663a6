#pragma once

#include "devtools/levels/LevelScript.h"
#include "engine/sound/AudioSource.h"

namespace Quillo::Levels {

// Levels are scenes with a number at the end of their names: "level_3". Others count as 0.
int LevelNumber(std::string_view scene);
std::string LevelName(int number);

// Ends a level, and goes on to the next.
class LevelEnding : public LevelScript {
protected:
    int CurrentLevel() const;

    // That of the object with its own object's name, to its end. Without one the level doesn't end.
    Routine PlaySound();
    float StartSound(const Ref<SceneObject>& heard) const; // tells how long it is
    // All is dimmed until it is there, but for "loadingText".
    void LoadLevel(int number);
};

// The last level that was entered, for whoever comes later.
class getLastLevelName : public LevelScript {
public:
    static std::string lastLevelName;

private:
    void OnStart() override;
};

} // namespace Quillo::Levels
