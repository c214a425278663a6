#include "app/widgets/TranslatedStringView.h"

#include "engine/base/Text.h"
#include "engine/scene/ClassTable.h"
#include "texts/Intl.h"

namespace Quillo::Strings {

using namespace Engine;

COMPONENT(TranslatedStringView, Component, FIELDS(textField, toUpper, toLower, key) OPERATIONS(Load))

std::string TranslatedStringView::Value() const {
    return std::string(Intl::Find(key).value_or("Could not find string"));
}

void TranslatedStringView::Load() {
    if (!textField) textField = object->Get<Label>();
    if (!textField) return;
    const std::string text = Value();
    textField->text = toUpper ? UpperCase(text) : toLower ? LowerCase(text) : text;
}

} // namespace Quillo::Strings
