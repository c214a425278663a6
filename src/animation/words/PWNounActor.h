#pragma once

#include "animation/acting/GameActor.h"
#include "animation/acting/Tags.h"
#include "units/words/AssetManagers.h"

namespace Quillo::Games {

// The pictures of the words that a turn is about. Each is tagged with its noun; the one in question is the current one.
class PWNounActor : public GameActor {
public:
    Ref<NounAssetManager> nounAssetManager;
    SceneObjects nouns;
    Ref<AudioSource> nounPlayer;
    Ref<SceneObject> nounCanvas;
    float movementSpeed = 0; // units a second; 0 means 4
    bool toExactPosition = false;

    Ref<SceneObject> currentNoun;
    Ref<NounPackage> currentNounPackage;
    std::vector<Ref<NounPackage>> currentNounPackages; // of the turn, in the order of the pictures

    // Each picture shows its unit, and is tagged with it. Where there is none, it stays as it is.
    virtual void SetNounsToObjects(const Units& units);
    // Here the pictures stay as they are.
    void SetNounPackageNounsToObjects(const Units& units);
    void ReplaceNouns(const SceneObjects& pictures) { nouns = pictures; }
    void SetNounPositions(const std::vector<glm::vec3>& positions) { PutAt(nouns, positions); }

    void SaveNounPackage(const Unit& unit) { currentNounPackage = GetPackage(unit); }
    // The last picture of the noun becomes the current one. Without any, the current one stays.
    void SaveNoun(const Unit& unit);
    // These find the first picture, or none.
    Ref<SceneObject> GetNounObjectFromUnit(const Unit& unit) const { return FindPicture(GetPackage(unit)); }
    Ref<SceneObject> GetCurrentNounFromList() const { return FindPicture(currentNounPackage); }
    Nouns GetNounFromUnit(const Unit& unit) const;

    void TurnOnNoun(bool turnOn) { Show(currentNoun, turnOn); }
    void TurnOnAllNouns(bool turnOn) { Show(nouns, turnOn); }
    void TurnOnNounOnly(const Unit& unit);
    void ActivateNoun(const Unit& unit);
    void TurnOnNounImage(bool turnOn);
    void TurnOnCanvas(bool turnOn) { Show(nounCanvas, turnOn); }
    void TurnOnCanvas(const Ref<SceneObject>& canvas, bool turnOn) { Show(canvas, turnOn); }
    void RemoveCurrentNoun() { Destroy(currentNoun); }
    // For the rest of the game the current picture is a part of that object, and seen whatever is chosen. There is no
    // current picture any more.
    void StayWith(const Ref<SceneObject>& owner);

    void SetNounSpriteToSticker();
    // Another object, which becomes the current picture, shows the current word.
    void ShowStickerOn(const Ref<SceneObject>& picture);
    void SetNounToColor(const Ref<SceneObject>& picture, QuilloColors cubeColor);
    // Remembers where the current picture begins, and puts it back there.
    void SaveNounPosition();
    void ResetNounPosition();

    // The current picture, or what holds it, goes to the end of the picture's way.
    Routine MoveNounToPosition() { return MoveNounToPosition(currentNoun); }
    Routine MoveNounToPosition(Ref<SceneObject> nounHolder);
    Routine NounIsAnimating(); // until it has arrived
    // Grows by so much a frame.
    Routine ScaleNoun(bool scaleUp, float scalingFactor, float finalScaleValue);

    Routine PlayNounClip(bool toWait);
    Routine PlayNounAssociatedClip(bool toWait);
    // Waits for the length of the clip, also while it is paused.
    Routine PlayClip(Recording clip, bool toWait);

protected:
    std::vector<Ref<AudioSource>> Players() const override { return {nounPlayer}; }

private:
    Ref<NounPackage> GetPackage(const Unit& unit) const;
    Ref<SceneObject> FindPicture(const Ref<NounPackage>& package) const;
    Ref<NounPackage> TagPicture(std::size_t place, const Unit& unit);

    bool animating = false;
};

} // namespace Quillo::Games
