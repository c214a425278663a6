#pragma once

#include "animation/acting/GameActor.h"
#include "units/words/PackagedClips.h"

namespace Quillo::Games {

// A figure that is happy or sad about what the child does.
class GuardianActor : public GameActor {
public:
    Ref<SceneObject> guardian; // the whole figure, with its `NounPositions`
    Ref<SceneObject> happyActor;
    Ref<SceneObject> sadActor;
    Ref<SceneObject> neutralActor;
    Recording associatedClip;
    Ref<AudioSource> guardianPlayer; // heard to the end also while the game is paused
    bool toExactPosition = false;

    void SetNeutralActor() { ShowFace(neutralActor); }
    void SetHappyActor() { ShowFace(happyActor); }
    void SetSadActor() { ShowFace(sadActor); }
    void React(bool isCorrect) { ShowFace(isCorrect ? happyActor : sadActor); }
    void ToggleNeutralActor(bool turnOn) { Show(neutralActor, turnOn); }
    void ToggleHappyActor(bool turnOn) { Show(happyActor, turnOn); }
    void ToggleSadActor(bool turnOn) { Show(sadActor, turnOn); }

    // To the end of the figure's way, and back to where it stood when it was told to remember.
    Routine MoveGuardianToPosition(float speed);
    void SetGuardianStartPosition();
    void ResetGuardianStartPosition();
    // Holds it up, or lets it fall.
    void TurnOnRigidBody(bool isKinematic);

    Routine PlayClip(Recording clip, bool toWait);
    Routine PlayAssociatedClip(bool toWait) { return PlayClip(associatedClip, toWait); }

private:
    void ShowFace(const Ref<SceneObject>& face);

    glm::vec3 guardianStartPosition{0};
};

} // namespace Quillo::Games
