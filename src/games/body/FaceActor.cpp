/*
 * Takes a crayon over the pieces of a picture in the order of its children: it goes to a piece,
 * scribbles there while the piece fades in, and moves on when the word has been said.
 */
#include "games/body/FaceActor.h"

#include "animation/acting/Clips.h"
#include "engine/draw/Image.h"
#include "engine/scene/ClassTable.h"
#include "engine/scene/World.h"

namespace Quillo::Games {

COMPONENT(FaceActor, GameActor, FIELDS(nounActor, facePlayer, scribble))

Routine FaceActor::MoveCrayonToFace(Ref<SceneObject> picture, Ref<SceneObject> crayon) {
    if (!Has(picture) || !Has(crayon)) co_return;
    for (std::size_t i = 0; i < picture->ChildCount(); ++i) {
        const Ref<SceneObject> piece = picture->Child(i);
        co_await MoveTowards(crayon, piece, 6);
        co_await ScribbleCrayon(piece, crayon);
    }
}

Routine FaceActor::ScribbleCrayon(Ref<SceneObject> piece, Ref<SceneObject> crayon) {
    constexpr float seconds = 2;
    Show(piece);
    if (const auto image = GetOn<Engine::Image>(piece)) {
        // Clears the image at once, so that the slow fade starts from nothing.
        image->FadeTo(0, 0);
        image->FadeTo(1, seconds);
    }
    StartClip(*facePlayer, scribble);
    // Each step is set from this place and not added to the last one, so the crayon doesn't wander
    // off.
    const glm::vec3 place = crayon->transform.LocalPosition();
    const double end = world.clock.Now() + seconds;
    for (bool away = true; world.clock.Now() < end; away = !away) {
        if (!paused) crayon->transform.SetLocalPosition(place + (away ? glm::vec3(25, 25, 0) : glm::vec3(0)));
        co_await Seconds(0.1f);
    }
    facePlayer->Stop();
    Hide(crayon); // all of the piece is seen while its word is heard
    co_await nounActor->PlayNounClip(true);
    Show(crayon);
}

} // namespace Quillo::Games
