#pragma once

#include "animation/characters/BobActor.h"
#include "animation/words/VerbActor.h"

namespace Quillo::Games {

// A verb that Bob acts out with things around him, again and again while it is shown. The same movements carry a noun
// that stands in for him, or for the thing.
class DynamicVerbActor : public VerbActor {
public:
    Ref<BobActor> bob;
    Ref<BobActor> companion; // may be left out
    Ref<Engine::Animator> movement;
    Ref<SceneObject> passing;      // trees in a row, when Bob is on his way to the right
    Ref<SceneObject> onlyWithNoun; // what a noun needs in Bob's place, such as a rope; may be left out
    VerticalAlignments subjectAt = VerticalAlignments::Bottom; // of its place: there it stands, however small it is
    VerticalAlignments objectAt = VerticalAlignments::Bottom;
    std::vector<BobActor::Step> opening; // once, before the others
    std::vector<BobActor::Step> steps;
    Ref<AudioSource> music; // from the end of the opening on; may be left out

    // Shows it. Ends with the opening.
    Routine Animate() override;

protected:
    void OnStart() override;
    void OnEnabled() override;
    void OnFrame() override;
    std::vector<Ref<AudioSource>> Players() const override { return {music}; }
    std::vector<Ref<GameActor>> Actors() const override { return {bob, companion}; }

private:
    void PlaceNouns();
    Routine Play();

    bool isOpen = false;
    Engine::RoutineHandle playing;
};

} // namespace Quillo::Games
