#pragma once

#include <vector>

#include "app/lesson/LessonNavigator.h"
#include "engine/draw/Image.h"
#include "engine/draw/Rectangle.h"

namespace Quillo::ViewComponents {

// Marks the end of an activity on the bar.
class ProgressBarPuzzlePiece : public Engine::Component {
public:
    Engine::Ref<Engine::Image> puzzlePiece;
};

// Shows a lesson as a bar that fills up to the star at its end, with a part for each activity.
class ProgressBar {
public:
    Engine::Ref<Engine::Rectangle> progressFiller; // an image that is filled as far as the child has come
    Engine::Ref<Engine::Rectangle> progressLineBreakHolder;
    Engine::Ref<ProgressBarPuzzlePiece> templateLineBreak;
    Engine::Ref<Engine::Rectangle> starPlaceholder;

protected:
    void LayOut(const LessonFlow::ILessonNavigator& lesson);
    Engine::Fraction& ProgressFillAmount() const { return progressFiller->object->Get<Engine::Image>()->fill; }
    // How much of the lesson so many activities are.
    static float ShareOf(int activities, const LessonFlow::ILessonNavigator& lesson);

    std::vector<Engine::Ref<ProgressBarPuzzlePiece>> lineBreaks;
};

// As a picture.
class ProgressBarIntroPopUp : public Engine::Component, public ProgressBar {
public:
    void Construct(LessonFlow::ILessonNavigator& lessonNavigator) { navigator = &lessonNavigator; }

protected:
    void OnStart() override { LayOut(*navigator); }

private:
    Engine::Ref<LessonFlow::ILessonNavigator> navigator;
};

} // namespace Quillo::ViewComponents
