#pragma once

#include <exception>
#include <string>
#include <utility>
#include <vector>

#include "engine/base/Log.h"
#include "engine/base/Text.h"
#include "framework/core/Events.h"
#include "framework/core/Properties.h"

namespace Quillo::Zorbel {

// A value by which the lesson decides what an activity is about, such as the ids of its words.
class InputVariable : public Engine::Object {
public:
    SavedKeyProperty variableName;
    bool setValueManually = false;   // the lesson can't change it
    std::string variableValue;       // in a scene: what is usual
    std::string usualValue;          // that, when the lesson has another
    std::vector<std::string> spares; // for the usual value, when the lesson has its words elsewhere in the scene
    InputVariableEvent onLoad;       // the value is there

    // The value of the variable that lies there. Fails when there is none.
    static const std::string& ValueIn(const GameStore& store, const std::string& key,
                                      std::string_view ifMissing = "Resource {} does not exist in store") {
        if (const Engine::Ref<InputVariable> variable = store.First<InputVariable>(key)) return variable->variableValue;
        Fail(fmt::runtime(ifMissing), key);
    }

    const std::string& GetValue() const { return variableValue; }
    std::vector<std::string> GetValues() const { return Engine::Split(variableValue, ','); }

    // Has somebody of the scene take the value. One that it can't take gives way to the usual one, and all hear of the
    // variable anew.
    template <class Take>
    void LetTake(const Engine::Component& taker, const Take& take) {
        try {
            take();
        } catch (const std::exception& error) {
            if (usualValue.empty()) throw;
            Engine::Log::Warning("{} can't show \"{}\": {}", taker.Describe(), variableValue, error.what());
            variableValue = std::exchange(usualValue, {});
            onLoad.Raise(*this);
        }
    }
};

// Tells which values of the lesson its activity doesn't play, in all scenes that are open.
void ReportUnplayedValues(const Engine::World& world);

} // namespace Quillo::Zorbel
