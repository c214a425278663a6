/*
 * Looks for the one live input whose answer equals the wanted interaction, and fires its event.
 * The caller's check comes between finding and firing, and can refuse. The legacy presser only
 * chooses what to look for and under which name it is logged, then takes the same path.
 */
#include "devtools/InteractionPresser.h"

#include <algorithm>

#include "engine/base/Log.h"

namespace Quillo::AutomatedTesting {

using namespace Engine;

Result InteractionPresser::Press(const Interaction& interaction, const std::string& name,
                                 const Check& checkButtonTappable) const {
    std::vector<Ref<AnswerGenerator>> inputs = world.FindAll<AnswerGenerator>();
    std::erase_if(inputs, [&](const auto& input) { return !input->IsLive() || input->Answer() != interaction; });
    // Two matches are refused before the check is asked, since either could be meant; their names
    // go to the log.
    if (inputs.size() > 1) {
        for (const auto& input : inputs) Log::Info("{}", input->object->name);
        return {false, {"Too many inputs for interaction"}};
    }
    const Ref<AnswerGenerator> input = inputs.empty() ? nullptr : inputs.front();
    // Asked even when nothing was found, so that the check's own details are reported before the
    // general message below.
    const Result result = checkButtonTappable(input);
    if (!result.success) return result;
    if (!input) return {false, {"No input for interaction"}};
    Log::Info("Pressing {}", name);
    input->GenerateEvent();
    return {true, {}};
}

Result LegacyInteractionPresser::PressInputForInteraction(const Interaction& interaction,
                                                          const Check& checkButtonTappable) const {
    if (const auto* tap = interaction.As<TapInteraction>()) {
        return Press(interaction, std::to_string(tap->tapId), checkButtonTappable);
    }
    if (const auto* mascot = interaction.As<QuilloInteraction>()) {
        const bool isFound = mascot->eventType == QuilloEvents::Found;
        // For other events an empty interaction is looked for in place of the mascot's.
        return Press(isFound ? interaction : Interaction(), std::string(NameOf(mascot->color)), checkButtonTappable);
    }
    Log::Info("Could not press {}", interaction.DebugString());
    return {false, {"Interaction type not recognised"}};
}

// Also true when there are no test results at all.
bool GameTestResults::Success() const { return std::ranges::all_of(testResults, &TestResult::Success); }

} // namespace Quillo::AutomatedTesting
