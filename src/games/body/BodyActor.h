#pragma once

#include "animation/characters/QuilloActor.h"
#include "engine/draw/SpriteRenderer.h"

namespace Quillo::Games {

// A figure whose parts appear one by one, each out of a cloud of dust. For every part it has the pictures, the dust and
// the place where a mascot goes to reveal it, all tagged with the noun.
class BodyActor : public GameActor {
public:
    SceneObjects bodyParts;
    SceneObjects dustPlaceholders;
    SceneObjects bodyPartPositions;
    Ref<AudioSource> bodyPlayer;
    Recording bodyClip;

    // These find nothing for a noun that the figure doesn't have.
    Ref<SceneObject> GetBodyPart(Nouns noun) const { return Find("part", bodyParts, noun); }
    Ref<SceneObject> GetDustPlaceholder(Nouns noun) const { return Find("dust", dustPlaceholders, noun); }
    Ref<SceneObject> GetBodyPartPosition(Nouns noun) const { return Find("place", bodyPartPositions, noun); }

    // That of the current mascot.
    void SetDustColor(const QuilloActor& quilloActor, const Ref<SceneObject>& dust);
    // Ends after so many seconds, when the dust is there.
    Routine FadeInDustAndBodyPart(Ref<SceneObject> bodyPart, Ref<SceneObject> dust, float time);
    Routine PlayBodyRevealingClip(bool toWait);

protected:
    std::vector<Ref<AudioSource>> Players() const override { return {bodyPlayer}; }

private:
    Ref<SceneObject> Find(const char* kind, const SceneObjects& objects, Nouns noun) const;
    Routine FadeIn(Ref<Engine::SpriteRenderer> picture);
};

} // namespace Quillo::Games
