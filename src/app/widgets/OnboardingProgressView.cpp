/*
 * Repaints the whole view from a step, 0 to 2, and a fill. Each of the first two steps covers half
 * the bar, so child details half done gives 0.75.
 */
#include "app/widgets/OnboardingProgressView.h"

#include "engine/scene/ClassTable.h"

namespace Quillo::UI {

using namespace Engine;

COMPONENT(OnboardingProgressView, Component,
          FIELDS(childDetailsDot, signUpText, childDetailsText, playLessonText, playLessonDot, filledBar, grey, yellow)
              OPERATIONS(SetSignUpProgress, SetChildDetailsProgress, SetPlayLesson))

void OnboardingProgressView::Show(int step, float filled) {
    const Colour white;
    filledBar->fill = filled;
    signUpText->colour = step == 0 ? grey : white;
    childDetailsText->colour = step == 1 ? grey : white;
    playLessonText->colour = step == 2 ? grey : white;
    // Dots stay yellow once reached, so step 2 lights both, while only the present step's label is
    // grey.
    childDetailsDot->colour = step >= 1 ? yellow : white;
    playLessonDot->colour = step >= 2 ? yellow : white;
}

} // namespace Quillo::UI
