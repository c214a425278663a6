#pragma once

#include <string>
#include <vector>

#include "engine/base/Text.h"
#include "framework/core/Events.h"
#include "framework/core/Properties.h"

namespace Quillo::Zorbel {

// A value by which the lesson decides what an activity is about, such as the ids of its words.
class InputVariable : public Engine::Object {
public:
    SavedKeyProperty variableName;
    bool setValueManually = false; // the lesson can't change it
    std::string variableValue;     // in a scene: what is usual
    std::string usualValue;        // that, when the lesson has another
    InputVariableEvent onLoad;     // the value is there

    const std::string& GetValue() const { return variableValue; }
    std::vector<std::string> GetValues() const { return Engine::Split(variableValue, ','); }
};

} // namespace Quillo::Zorbel
