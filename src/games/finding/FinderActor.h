#pragma once

#include "animation/BobActor.h"

namespace Quillo::Games {

// Bob, who looks for what the child is to find, and is happy or sad about what it has found. His animations tell with
// the marker "End" when he has done his part.
class FinderActor : public BobActor {
public:
    Recording wahoo; // when he is happy

    // Between the answers. The first call also makes him listen to his animations.
    void Idle();
    Routine Look() { return Act("look_bob"); }
    Routine BeHappy() { return Act(happy); }
    Routine BeSad() { return Act(sad); }

protected:
    Reactions AtMarkers() override;

private:
    static constexpr auto happy = Utilities::QuilloAnimation::animationBobHappy;
    static constexpr auto sad = Utilities::QuilloAnimation::animationBobSad;

    Routine Act(std::string animation);

    bool listens = false;
};

} // namespace Quillo::Games
