/*
 * Builds one log event out of a block's own fields. The derived classes do no more than declare
 * fields, and LabellingEventBlock::Run does the work for all of them: it walks the class table
 * entry of the actual class, turns each field into Json through ValueOf and hands the list to the
 * logging controller. What is held as a ValueProperty is fetched from the store while the block
 * runs, so whatever puts it there must have run before. A new field reaches the log only when it
 * is also named in the FIELDS of its class.
 */
#include <algorithm>
#include <cctype>

#include "framework/core/Block.h"
#include "framework/logging/LoggingController.h"

// Blocks that log how a question about words was answered.
namespace Quillo::Zorbel {

using Engine::Field;
using Engine::Json;

ENUMERATION(EventTypes, QuestionCorrect, QuestionIncorrect)
ENUMERATION(CommunicationTypes, Audio, Sticker)
WRITTEN_BY_NAME(CommunicationTypes)
ENUMERATION(InteractionTypes, Tap, Drag)
WRITTEN_BY_NAME(InteractionTypes)

// The log has all fields of the classes below, under the same names with a capital letter.
class LabellingEventBlock : public CommandBlock {
public:
    LoggingControllerProperty loggerConfig;
    std::string eventPrefix;
    EventTypes eventType = EventTypes::QuestionCorrect;

    void Run() override;

private:
    Json ValueOf(const Field& field);
    // Null when the field holds something else.
    template <class T>
    const ValueProperty<T>* PropertyIn(const Field& field) {
        // Types are compared by the address of their descriptor, which relies on TypeOf giving one
        // shared object for each type. The cast is valid only after such a match.
        const bool isOne = &field.type() == &Engine::TypeOf<ValueProperty<T>>();
        return isOne ? static_cast<const ValueProperty<T>*>(field.in(this)) : nullptr;
    }
};

COMPONENT(LabellingEventBlock, CommandBlock, FIELDS(loggerConfig, eventPrefix, eventType))

void LabellingEventBlock::Run() {
    // Those of the base class come last.
    const Engine::Fields& fields = Engine::ClassTable::Of(*this).fields;
    // The table of a class also has the inherited fields, so those of LabellingEventBlock are cut
    // off the end: they say where and as what to log and are no details. For ChoiceEventBlock its
    // own 3 fields and the 5 of QuestionEventBlock remain, 8 in all.
    const std::size_t count = fields.size() - Engine::ClassTable::Find("LabellingEventBlock")->fields.size();
    Json::Members details;
    for (std::size_t i = 0; i < count; ++i) {
        // A copy, since the name in the table must stay as it is: promptedPhrase is logged as
        // PromptedPhrase.
        std::string name(fields[i].name);
        name[0] = static_cast<char>(std::toupper(name[0]));
        details.emplace_back(std::move(name), ValueOf(fields[i]));
    }
    loggerConfig.Fetch(store)->AddEvent(fmt::format("{} {}", eventPrefix, Engine::NameOf(eventType)),
                                        std::move(details));
}

// The three kinds of ValueProperty are tried first, since they have to be fetched from the store.
// Whatever matches none of them, such as the enumerations and the plain counts of options, is
// written by its own type. A ValueProperty of a further kind needs a line here too, or it falls
// through to the end without a Fetch.
Json LabellingEventBlock::ValueOf(const Field& field) {
    if (const auto* number = PropertyIn<int>(field)) return number->Fetch(store);
    if (const auto* flag = PropertyIn<bool>(field)) return flag->Fetch(store);
    if (const auto* text = PropertyIn<std::string>(field)) {
        const std::string found = text->Fetch(store);
        // An empty text counts as not given, so the log gets an empty Json value instead of an
        // empty string.
        return found.empty() ? Json() : Json(found);
    }
    return field.type().Write(field.in(this));
}

class QuestionEventBlock : public LabellingEventBlock {
public:
    ValueProperty<std::string> promptedPhrase;
    ValueProperty<int> questionIndex;
    ValueProperty<int> totalNumberOfQuestions;
    CommunicationTypes promptType = CommunicationTypes::Audio;
    InteractionTypes interactionType = InteractionTypes::Tap;
};

COMPONENT(QuestionEventBlock, LabellingEventBlock,
          FIELDS(promptedPhrase, questionIndex, totalNumberOfQuestions, promptType, interactionType))

class LogYesNoEventBlock : public QuestionEventBlock {
public:
    ValueProperty<std::string> promptedUnit;
    ValueProperty<std::string> matchedUnit;
    ValueProperty<std::string> matchedPhrase;
    // Run doesn't compare this with submittedYes. Whether the answer was right is told by
    // eventType alone, which has to be set to agree with them.
    ValueProperty<bool> expectedYes;
    ValueProperty<bool> submittedYes;
    CommunicationTypes matchType = CommunicationTypes::Audio;
};

COMPONENT(LogYesNoEventBlock, QuestionEventBlock,
          FIELDS(promptedUnit, matchedUnit, matchedPhrase, expectedYes, submittedYes, matchType))

class ChoiceEventBlock : public QuestionEventBlock {
public:
    CommunicationTypes optionType = CommunicationTypes::Audio;
    // This and the next are plain numbers that are set with the block, not fetched from the store
    // when it runs.
    int numberOfOptions = 0;
    int numberOfCorrectOptions = 0;
};

COMPONENT(ChoiceEventBlock, QuestionEventBlock, FIELDS(optionType, numberOfOptions, numberOfCorrectOptions))

class LogUnitLabellingEventBlock : public ChoiceEventBlock {
public:
    ValueProperty<std::string> promptedUnit;
    ValueProperty<std::string> submittedUnit;
};

COMPONENT(LogUnitLabellingEventBlock, ChoiceEventBlock, FIELDS(promptedUnit, submittedUnit))

class LogPluralLabellingEventBlock : public LogUnitLabellingEventBlock {
public:
    ValueProperty<bool> pickedPlural;
};

COMPONENT(LogPluralLabellingEventBlock, LogUnitLabellingEventBlock, FIELDS(pickedPlural))

class LogPairedUnitLabellingEventBlock : public ChoiceEventBlock {
public:
    ValueProperty<std::string> promptedUnitPair;
    ValueProperty<std::string> targetUnit;
    ValueProperty<std::string> pairedUnit;
    ValueProperty<std::string> submittedUnitPair;
    ValueProperty<std::string> submittedUnit;
};

COMPONENT(LogPairedUnitLabellingEventBlock, ChoiceEventBlock,
          FIELDS(promptedUnitPair, targetUnit, pairedUnit, submittedUnitPair, submittedUnit))

class LogCounterpartUnitLabellingEventBlock : public ChoiceEventBlock {
public:
    ValueProperty<std::string> promptedCounterpartUnit;
    ValueProperty<std::string> mainUnit;
    ValueProperty<std::string> submittedCounterpartUnit;
};

// What is prompted is the main unit.
COMPONENT(LogCounterpartUnitLabellingEventBlock, ChoiceEventBlock,
          FIELDS(promptedCounterpartUnit, mainUnit, submittedCounterpartUnit, promptType = "mainType"))

} // namespace Quillo::Zorbel
