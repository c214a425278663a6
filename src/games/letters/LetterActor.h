#pragma once

#include "animation/acting/GameActor.h"
#include "engine/draw/Image.h"
#include "units/words/AssetManagers.h"
#include "vocabulary/Interactions.h"

namespace Quillo::Games {

// The letters of a game. Each lies on a tile, which is what the child taps, and what moves.
class LetterActor : public GameActor {
public:
    Ref<PhonicAssetManager> phonicAssetManager;
    std::vector<Ref<Engine::Image>> letters;
    Ref<AudioSource> letterPlayer;
    float movementSpeed = 0; // of the tiles, in units a second; 0 means 4

    // Gives each answer and its letter to one of the first tiles. The others hide.
    void MovePhonicsToHolder(const Units& units, const Interactions& available);
    Ref<SceneObject> TileOf(const Interaction& interaction) const;

    Ref<PhonicPackage> UnitToPhonicPackage(const Unit& unit) const;
    void ShowOn(const Ref<Engine::Image>& image, const Unit& unit) const;

    void ActivateAllPhonemes() { ShowOnly({}); }
    void ActivateCurrentPhonemeOnly(const Interaction& interaction) { ShowOnly(interaction); }
    // The tile nods or shakes its head, so to speak: the animator on it shows "Correct" or "Incorrect".
    void React(const Interaction& interaction, bool isCorrect);
    // It stays, but can't be tapped any more.
    void Retire(const Interaction& interaction);
    void Remove(const Interaction& interaction) { Destroy(TileOf(interaction)); }

    Routine MovePhonicToEndPosition(Ref<SceneObject> tile, Ref<SceneObject> endPosition) {
        return MoveTowards(tile, endPosition, SpeedOrUsual(movementSpeed), {.exactly = true});
    }
    Routine PlayCurrentLetter(Unit unit, bool toWait);

protected:
    std::vector<Ref<AudioSource>> Players() const override { return {letterPlayer}; }

private:
    void ShowOnly(const Interaction& wanted); // or all

    SceneObjects tiles; // of the letters, in their order
};

} // namespace Quillo::Games
