#pragma once

#include <string>

#include "engine/base/Enumeration.h"
#include "engine/draw/Label.h"
#include "engine/draw/Widget.h"
#include "engine/input/Input.h"

namespace Engine {

// What an input field lets in.
ENUMERATION(InputContent, Standard, IntegerNumber, DecimalNumber, Alphanumeric, Name, EmailAddress, Password, Pin)

// A line to write in, after a tap on it.
class InputField final : public Widget, public ITypist {
public:
    std::string text;
    InputContent content = InputContent::Standard;
    Ref<Label> label;             // shows the text; a password or PIN as dots
    Ref<SceneObject> placeholder; // is there as long as there is no text

    void OnTyped(const std::string& typed) override;

private:
    void OnDisabled() override;
    void Show() override;
    void OnTapped() override;
    bool LetsIn(char byte) const;

    std::string shownText;
};

} // namespace Engine
