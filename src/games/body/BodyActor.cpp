#include "games/body/BodyActor.h"

#include "animation/acting/Clips.h"
#include "animation/acting/Tags.h"
#include "engine/draw/Image.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/scene/ClassTable.h"
#include "engine/scene/World.h"

namespace Quillo::Games {

using namespace Engine;

COMPONENT(BodyActor, GameActor, FIELDS(bodyParts, dustPlaceholders, bodyPartPositions, bodyPlayer, bodyClip))

// Of the object itself and all that it holds; hidden ones too.
template <class T>
std::vector<Ref<T>> PartsOf(const Ref<SceneObject>& object) {
    return object ? object->GetBelow<T>(SceneObject::Which::All) : std::vector<Ref<T>>();
}

Ref<SceneObject> BodyActor::Find(const char* kind, const SceneObjects& objects, Nouns noun) const {
    const Ref<SceneObject> found = FindTagged(objects, &SingleNoun::noun, noun);
    if (!found) Log::Warning("{} has no {} for the noun {}", Describe(), kind, NameOf(noun));
    return found;
}

void BodyActor::SetDustColor(const QuilloActor& quilloActor, const Ref<SceneObject>& dust) {
    for (const Ref<Image>& cloud : PartsOf<Image>(dust)) cloud->colour = quilloActor.GetQuilloColor();
}

Routine BodyActor::FadeInDustAndBodyPart(Ref<SceneObject> bodyPart, Ref<SceneObject> dust, float time) {
    for (const Ref<SpriteRenderer>& picture : PartsOf<SpriteRenderer>(bodyPart)) StartRoutine(FadeIn(picture));
    for (const Ref<Image>& cloud : PartsOf<Image>(dust)) {
        cloud->object->SetActive(true);
        cloud->FadeTo(0, 0);
        cloud->FadeTo(1, time);
    }
    co_await Seconds(time);
}

Routine BodyActor::FadeIn(Ref<SpriteRenderer> picture) {
    constexpr float duration = 1.5f;
    picture->object->SetActive(true);
    for (float elapsed = 0; picture && elapsed < duration; elapsed += world.clock.FrameSeconds()) {
        picture->colour = Colour().WithAlpha(elapsed / duration);
        co_await NextFrame();
    }
    if (picture) picture->colour = Colour();
}

Routine BodyActor::PlayBodyRevealingClip(bool toWait) { co_await PlayOn(*bodyPlayer, bodyClip, toWait); }

} // namespace Quillo::Games
