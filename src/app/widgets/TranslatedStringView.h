#pragma once

#include "engine/draw/Label.h"

namespace Quillo::Strings {

// Writes an interface text on a label, in the language that is current when the label appears.
class TranslatedStringView : public Engine::Component {
public:
    Engine::Ref<Engine::Label> textField; // left out, the label on the same object
    bool toUpper = false;
    bool toLower = false;
    std::string key;

    std::string Value() const;
    void Load();

protected:
    void OnEnabled() override { Load(); }
};

} // namespace Quillo::Strings
