/*
 * Takes in typed text while it is Input's typist, which a tap makes it. OnTyped changes `text`
 * after LetsIn has judged each byte, and Show carries the result to the label and the placeholder.
 * Text is UTF-8, so letters may have several bytes.
 */
#include "engine/draw/InputField.h"

#include <algorithm>
#include <cctype>

#include "engine/scene/ClassTable.h"
#include "engine/scene/World.h"

namespace Engine {

COMPONENT(InputField, Widget, FIELDS(text, content, label, placeholder))

namespace {

// The bytes of a letter after its first.
bool IsContinued(char byte) { return (byte & 0xC0) == 0x80; }

std::string Dots(const std::string& text) {
    std::string dots;
    for (const char byte : text) {
        // One dot for each letter, not each byte: "é" has two bytes and gives one dot.
        if (!IsContinued(byte)) dots += "•";
    }
    return dots;
}

} // namespace

void InputField::OnTapped() { world.System<Input>().typist = this; }

void InputField::OnDisabled() {
    Ref<ITypist>& typist = world.System<Input>().typist;
    // Another field may have become the typist since; it keeps its place.
    if (typist == this) typist = nullptr;
}

void InputField::OnTyped(const std::string& typed) {
    if (typed != "\b") {
        // All or nothing: "12a" adds nothing to a field for whole numbers.
        if (std::ranges::all_of(typed, [this](char byte) { return LetsIn(byte); })) text += typed;
        return;
    }
    while (!text.empty() && IsContinued(text.back())) text.pop_back();
    // The loop above took the later bytes of the last letter; this is its first.
    if (!text.empty()) text.pop_back();
}

bool InputField::LetsIn(char byte) const {
    // The functions of <cctype> are undefined for negative values, which bytes of foreign letters
    // can be as plain char.
    const auto is = [byte](int (*kind)(int)) { return kind(static_cast<unsigned char>(byte)) != 0; };
    const bool isForeign = static_cast<unsigned char>(byte) >= 0x80;
    switch (content) {
    case InputContent::IntegerNumber: return is(std::isdigit) || (byte == '-' && text.empty());
    case InputContent::DecimalNumber:
        return is(std::isdigit) || (byte == '-' && text.empty()) || (byte == '.' && text.find('.') == text.npos);
    case InputContent::Pin: return is(std::isdigit);
    case InputContent::Alphanumeric: return is(std::isalnum);
    case InputContent::Name: return is(std::isalpha) || isForeign || byte == ' ' || byte == '\'' || byte == '-';
    case InputContent::EmailAddress: return is(std::isgraph);
    default: return true;
    }
}

void InputField::Show() {
    const Ref<Graphic> paper = object->Get<Graphic>();
    if (paper && world.System<Input>().typist == this) paper->shade = {1, 0.95f, 0.75f};
    if (placeholder) placeholder->SetActive(text.empty());
    const bool isSecret = content == InputContent::Password || content == InputContent::Pin;
    const std::string shown = isSecret ? Dots(text) : text;
    // The label is written to only when the shown text changes. Without a label the exchange
    // doesn't run, so one that is set later still gets the text.
    if (label && shown != std::exchange(shownText, shown)) label->text = shown;
}

} // namespace Engine
