/*
 * Slides two signs between their hiding places and a shared end position. At the start it notes
 * where they hide and lets the words sign down; MoveSignPostDown later swaps them. Each sign has
 * its own slide handle, so both can move at once.
 */
#include "app/widgets/SignPostController.h"

#include "app/motion/Movers.h"
#include "engine/scene/ClassTable.h"

namespace Quillo {

using namespace Engine;

COMPONENT(SignPostController, Component,
          FIELDS(signPostPlayWords, signPostPlayVerbs)
              OPERATIONS(InitialiseStartingPositions, InitialiseEndPositions, MoveSignPostPlayWords,
                         MoveSignPostPlayVerbs, MoveSignPostDown))

void SignPostController::OnStart() {
    // The hiding places must be noted before a sign moves, and the end position set before a slide
    // makes use of it.
    InitialiseStartingPositions();
    InitialiseEndPositions();
    MoveSignPostPlayWords(true);
}

void SignPostController::InitialiseStartingPositions() {
    wordsStart = signPostPlayWords->transform.LocalPosition();
    verbsStart = signPostPlayVerbs->transform.LocalPosition();
}

void SignPostController::MoveSignPostPlayWords(bool moveDown) {
    // MoveSignPostPlayVerbs leaves this flag alone, so a swap has to call both methods to keep it
    // right.
    showingPlayWords = moveDown;
    Slide(wordsSlide, signPostPlayWords, moveDown ? signPostEndPosition : wordsStart);
}

void SignPostController::MoveSignPostPlayVerbs(bool moveDown) {
    Slide(verbsSlide, signPostPlayVerbs, moveDown ? signPostEndPosition : verbsStart);
}

// Two slides at a time would hold a sign between them.
void SignPostController::Slide(RoutineHandle& slide, const Ref<SceneObject>& sign, glm::vec2 end) {
    slide.Stop();
    slide = StartRoutine(QuilloPhysics::MoveTowards(sign, end.x, end.y, 1000));
}

Routine SignPostController::MoveSignPostDown() {
    co_await NextFrame();
    // Read before the signs are switched below: if the verbs sign is active, it is the turn of the
    // words.
    const bool toWords = signPostPlayVerbs->IsActiveInScene();
    signPostPlayWords->SetActive(toWords);
    signPostPlayVerbs->SetActive(!toWords);
    MoveSignPostPlayVerbs(!toWords);
    MoveSignPostPlayWords(toWords);
}

} // namespace Quillo
