#pragma once

#include "engine/draw/InputField.h"
#include "engine/draw/Label.h"

namespace Quillo::Inputs {

// A field to write in, with what stands there before.
class InputFieldManager : public Engine::Component {
public:
    Engine::Ref<Engine::InputField> inputField;
    Engine::Ref<Engine::Label> placeholderText;
    Engine::Ref<Engine::Label> inputText;

    const std::string& InputText() const { return inputField->text; }
    void ClearInputField() { inputField->text.clear(); }
};

// Also tells whether what was written is right.
class InputFieldView : public InputFieldManager {
public:
    struct Config {
        std::string placeholderText;
        std::string defaultText;
        std::string errorText;
        Engine::InputContent contentType = Engine::InputContent::Standard;
        bool showErrorBorder = false;
        bool showErrorText = false;
        bool showSuccessBorder = false;
    };

    // Each of these may be absent.
    Engine::Ref<Engine::Label> errorText;
    Engine::Ref<Engine::SceneObject> errorBorder;
    Engine::Ref<Engine::SceneObject> successBorder;

    void Load(Config config);
};

} // namespace Quillo::Inputs
