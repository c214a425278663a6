#include "engine/base/Text.h"
#include "engine/draw/Label.h"
#include "engine/scene/ClassTable.h"
#include "texts/Intl.h"

namespace Quillo::Strings {

using namespace Engine;

// Writes an interface text on a label, in the language that is current when the label appears.
class TranslatedStringView : public Component {
public:
    Ref<Label> textField; // left out, the label on the same object
    bool toUpper = false;
    bool toLower = false;
    std::string key;

    std::string Value() const { return std::string(Intl::Find(key).value_or("Could not find string")); }
    void Load() {
        if (!textField) textField = object->Get<Label>();
        if (!textField) return;
        const std::string text = Value();
        textField->text = toUpper ? UpperCase(text) : toLower ? LowerCase(text) : text;
    }

protected:
    void OnEnabled() override { Load(); }
};

COMPONENT(TranslatedStringView, Component, FIELDS(textField, toUpper, toLower, key) OPERATIONS(Load))

} // namespace Quillo::Strings
