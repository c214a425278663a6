/*
 * Keeps a choice between two options, with one private method that both clicks go through. One
 * derived class takes its texts and colours from a Config, the other adds two buttons and another
 * selected colour.
 */
#pragma once

#include "engine/draw/Button.h"
#include "engine/draw/Image.h"
#include "engine/draw/Label.h"

namespace Quillo::Inputs {

// Two options side by side. The one that was tapped last is filled with colour.
class BiSelectionButton : public Engine::Component {
public:
    Engine::Ref<Engine::Image> selectionAFill;
    Engine::Ref<Engine::Label> selectionAText;
    Engine::Ref<Engine::Image> selectionBFill;
    Engine::Ref<Engine::Label> selectionBText;
    Engine::Colour selected = Engine::Colour::Bytes(238, 176, 52);
    Engine::Colour secondary;
    // Also false before the first click or Load, so false alone doesn't prove that B was chosen.
    bool IsASelected = false;

    void OnClickSelectionA() { Show(true); }
    void OnClickSelectionB() { Show(false); }

private:
    void Show(bool isA);
};

class BiSelectionButtonView : public BiSelectionButton {
public:
    struct Config {
        // Load copies both colours unchecked, so a Config that leaves them out replaces the
        // component's own with these zeros.
        Engine::Colour selected{0, 0, 0, 0};
        Engine::Colour secondary{0, 0, 0, 0};
        std::string optionA;
        std::string optionB;
        bool startOnOptionA = true;
    };

    void Load(Config config);
};

class BiSelectionButtonHandler : public BiSelectionButton {
public:
    Engine::Ref<Engine::Button> selectionA;
    Engine::Ref<Engine::Button> selectionB;

    BiSelectionButtonHandler() { selected = Engine::Colour::Bytes(94, 176, 206); }
};

} // namespace Quillo::Inputs
