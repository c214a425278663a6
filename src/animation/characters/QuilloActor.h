#pragma once

#include "animation/acting/GameActor.h"
#include "animation/acting/Tags.h"
#include "app/Colors.h"
#include "engine/draw/Sprite.h"
#include "units/words/AssetManagers.h"

namespace Quillo::Games {

// The mascots that the child can tap. Each sits in a holder; the one that was chosen is the current one.
class QuilloActor : public GameActor {
public:
    Ref<SceneObject> quilloCanvas;
    SceneObjects quilloHolders; // one for each answer
    Ref<QuilloAssetManager> quilloAssets;
    SceneObjects bezierPositions; // the three that bend the way of a mascot
    Recording associatedSound;
    Ref<AudioSource> quilloPlayer;
    Ref<SceneObject> canvasMaskFade; // dims the scene
    float movementSpeed = 0;         // units a second; 0 means 4
    bool toExactPosition = false;

    Ref<SceneObject> currentQuillo;
    Ref<SceneObject> currentQuilloHolder;
    glm::vec3 quilloHolderStartPosition{0}; // kept for whoever needs it

    // The mascots of the first answers take their places.
    void QuilloSetter(const Interactions& available, int totalNumberToSet, bool setActive);
    // The others leave, and so do their holders, until they are among those who answer.
    void KeepOnly(const Interactions& available);
    int TotalQuillos() const { return static_cast<int>(quilloHolders.size()); }
    void QuillosToCanvas();
    void SetQuilloPositions(const std::vector<glm::vec3>& newPositions);

    void SetCurrentQuillo(const Interaction& interaction);
    Ref<SceneObject> InteractionToQuillo(const Interaction& interaction) const;
    // The place of its holder in the list; behind the last one when there is none.
    std::size_t PlaceOf(const Interaction& interaction) const;
    // The unit of each holder's mascot.
    Units InOrderOfPlaces(const Interactions& interactions, const Units& units) const;
    QuilloColors ConvertQuilloToCubeColor(const Interaction& interaction) const {
        return CubeColorOf(InteractionToQuillo(interaction));
    }

    // Of the current mascot.
    QuilloColors GetCubeColor() const { return CubeColorOf(currentQuillo); }
    Engine::Colour GetQuilloColor() const; // black when there is none
    Engine::Asset<Engine::Sprite> CurrentQuilloSprite() const;
    void ChangeQuilloSprite(const Engine::Asset<Engine::Sprite>& sprite);
    void ChangeQuilloPosition(const Ref<SceneObject>& position);

    // For the rest of the game the current mascot is a picture on that place, which may have been hidden until now.
    void StayAt(const Ref<SceneObject>& place);

    void TurnOnQuillo(bool turnOn) { Show(currentQuilloHolder, turnOn); }
    void TurnOnAllQuillos(bool turnOn) { Show(quilloHolders, turnOn); }
    void TurnOnQuilloOnly(const Interaction& interaction);
    void TurnOnQuilloButton(bool turnOn); // whether it can be tapped
    void ToggleQuilloImage(bool turnOn);
    void ToggleCanvasMaskFade(bool turnOn) { Show(canvasMaskFade, turnOn); }
    void RemoveCurrentQuillo() { Destroy(currentQuillo); }
    void RemoveCurrentQuilloHolder() { Destroy(currentQuilloHolder); }

    // The holders fall and collide. Those that have a collider or a body keep it.
    void AddCircleCollider2d(float radius);
    void DefineRadius(SceneObject& holder, float radius);
    void AddRigidBody2d(bool isKinematic); // the last holder becomes the current one
    void TurnOnKinematic(bool turnOn);     // for the current one

    // The current holder moves.
    Routine MoveQuilloToPosition(Ref<SceneObject> endPosition);
    Routine MoveQuilloUpAndDown(glm::vec3 endPosition);
    Routine QuilloBezierMovement();
    Routine QuilloIsAnimating(); // until it has arrived
    Routine QuilloReachedEdgeOfScreen();

    Routine PlayClip(Recording clip, bool toWait);
    Routine PlayAssociatedClip(bool toWait) { return PlayClip(associatedSound, toWait); }

protected:
    std::vector<Ref<AudioSource>> Players() const override { return {quilloPlayer}; }
    void OnWake() override;

private:
    QuilloColors CubeColorOf(const Ref<SceneObject>& quillo) const; // the first one when it has none

    SceneObjects allHolders; // also those of who isn't there
    bool animating = false;
};

} // namespace Quillo::Games
