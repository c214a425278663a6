#pragma once

#include "animation/words/PWNounActor.h"

namespace Quillo::Games {

// Draws a picture with a crayon, piece by piece. The pieces are the children of the picture, and hidden until then.
class FaceActor : public GameActor {
public:
    Ref<PWNounActor> nounActor; // says its current word after each piece
    Ref<AudioSource> facePlayer;
    Recording scribble;

    Routine MoveCrayonToFace(Ref<SceneObject> picture, Ref<SceneObject> crayon);

protected:
    std::vector<Ref<AudioSource>> Players() const override { return {facePlayer}; }

private:
    Routine ScribbleCrayon(Ref<SceneObject> piece, Ref<SceneObject> crayon);
};

} // namespace Quillo::Games
