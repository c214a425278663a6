/*
 * Lays out a lesson's progress bar: shortens it to make room for the star, fills it up to the
 * current activity and copies a mark to the end of each activity. Fill and marks both use ShareOf,
 * which keeps them on one scale. The pop-up does this once, on start.
 */
#include "app/views/ProgressBar.h"

#include <algorithm>

#include "engine/scene/ClassTable.h"
#include "engine/scene/Copy.h"

namespace Quillo::ViewComponents {

using namespace Engine;
using LessonFlow::ILessonNavigator;

COMPONENT(ProgressBarPuzzlePiece, Component, FIELDS(puzzlePiece))
COMPONENT(ProgressBarIntroPopUp, Component,
          FIELDS(progressFiller, progressLineBreakHolder, templateLineBreak, starPlaceholder))

float ProgressBar::ShareOf(int activities, const ILessonNavigator& lesson) {
    // The lower bound of 1 prevents a division by zero in a lesson without activities, and the
    // casts keep the fraction: 2 of 5 gives 0.4.
    return static_cast<float>(activities) / static_cast<float>(std::max(lesson.TotalActivities(), 1));
}

void ProgressBar::LayOut(const ILessonNavigator& lesson) {
    // Measured before the filler is resized. A second call would take the star's width off again
    // and add another set of marks.
    const glm::vec2 size(progressFiller->Width() - starPlaceholder->Width(), progressFiller->Height());
    progressFiller->size = progressLineBreakHolder->size = size;
    ProgressFillAmount() = ShareOf(lesson.CurrentActivityIndex(), lesson);

    const float halfPiece = templateLineBreak->object->Get<Rectangle>()->Width() / 2;
    // Counts from 1 because marks stand at ends. With 500 units, five activities and a piece 20
    // wide, the second is placed at 0.4 * 500 - 10 = 190 and the last at 490.
    for (int position = 1; position <= lesson.TotalActivities(); ++position) {
        const auto lineBreak = Copy(templateLineBreak, progressLineBreakHolder->object);
        lineBreak->object->transform.SetLocalScale(glm::vec3(1));
        lineBreak->object->Get<Rectangle>()->SetAnchoredPosition({ShareOf(position, lesson) * size.x - halfPiece, 0});
        lineBreak->object->SetActive(true);
        lineBreaks.push_back(lineBreak);
    }
}

} // namespace Quillo::ViewComponents
