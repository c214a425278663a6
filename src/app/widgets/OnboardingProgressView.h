#pragma once

#include "engine/draw/Image.h"
#include "engine/draw/Label.h"

namespace Quillo::UI {

// The way of new parents through three steps: a bar that fills up, and a dot and a label for each step.
class OnboardingProgressView : public Engine::Component {
public:
    Engine::Ref<Engine::Image> childDetailsDot;
    Engine::Ref<Engine::Label> signUpText;
    Engine::Ref<Engine::Label> childDetailsText;
    Engine::Ref<Engine::Label> playLessonText;
    Engine::Ref<Engine::Image> playLessonDot;
    Engine::Ref<Engine::Image> filledBar;
    Engine::Colour grey = Engine::Colour::Bytes(0, 0, 0, 155);   // the label of the present step
    Engine::Colour yellow = Engine::Colour::Bytes(245, 216, 96); // the dots of all steps so far

    // How much of the step is done, from 0 to 1.
    void SetSignUpProgress(float progress) { Show(0, progress / 2); }
    void SetChildDetailsProgress(double progress) { Show(1, 0.5f + static_cast<float>(progress) / 2); }
    void SetPlayLesson() { Show(2, 1); }

private:
    void Show(int step, float filled);
};

} // namespace Quillo::UI
