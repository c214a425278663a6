#pragma once

#include <cstddef>
#include <stdexcept>
#include <utility>
#include <vector>

#include "app/log/LessonActionsService.h"
#include "vocabulary/Interactions.h"
#include "vocabulary/SymmetricMap.h"
#include "vocabulary/Units.h"

// A frame knows for one game what each interaction stands for, and what is said as its prompt, after a right answer
// and after a wrong one. It tells the lesson about all of it. Where it gives no phrase, nothing is said.
namespace Quillo {

// One word for each interaction.
class UnitsUIF {
public:
    virtual ~UnitsUIF() = default;

    virtual Unit GetUnitForInteraction(Interaction interaction) = 0;
    virtual Units BuildMap(const Interactions& available) = 0;
    virtual Phrase GetPrompt(const Interactions& acceptable) = 0;
    virtual Phrase GetCorrect(Interaction correct) = 0;
    virtual Phrase GetIncorrect(Interaction incorrect, const Interactions& acceptable) = 0;
};

// Several words for each interaction.
class MultiUnitsUif {
public:
    virtual ~MultiUnitsUif() = default;

    virtual Units GetUnitsForInteraction(Interaction interaction) = 0;
    virtual std::vector<Units> BuildMap(const Interactions& available) = 0;
    virtual Phrase GetPrompt(const Interactions& acceptable) = 0;
    virtual Phrase GetCorrect(Interaction correct) = 0;
    virtual Phrase GetIncorrect(Interaction incorrect) = 0;
};

// Several words for each interaction, in a game of several steps: each accepted answer is selected.
class UnitsMultiListUif {
public:
    virtual ~UnitsMultiListUif() = default;

    virtual Units GetUnitsForInteraction(Interaction interaction) = 0;
    virtual std::vector<Units> BuildMap(const Interactions& available) = 0;
    virtual void SetSelected(Interaction interaction) = 0;
    virtual Phrase GetPrompt(const Interactions& acceptable) = 0;
    virtual Phrase GetCorrect() = 0;
    virtual Phrase GetIncorrect(Interaction incorrect) = 0;
};

// The child builds a phrase word by word.
class PhraseUIF {
public:
    virtual ~PhraseUIF() = default;

    virtual Unit GetUnitForInteraction(Interaction interaction) = 0;
    virtual Units BuildMap(const Interactions& interactions) = 0;
    virtual void SetSelected(Interaction interaction) = 0;
    virtual Phrase BuildPhrase() = 0;
};

// What a frame says, filled with the words of an interaction, and what the lesson hears of them.
template <class PhraseKind>
struct FramePhrases {
    using Templates = decltype(PhraseKind::token);
    using Actions = Services::LessonActionsService;

    Actions& lessonActions;
    Templates prompt;
    Templates correct;
    Templates incorrect;

    bool HasPrompt() const { return prompt != Templates::Empty; }

    // Without words when nothing is acceptable.
    template <class... Words>
    Phrase Prompt(Words... words) const {
        return Say(prompt, &Actions::CheckPromptedUnit, words...);
    }

    template <class... Words>
    Phrase Correct(Words... words) const {
        if (HasPrompt()) return Say(correct, &Actions::CheckAcceptedUnit, words...);
        (lessonActions.LabelAcceptedUnit(words), ...);
        return correct == Templates::Empty ? Phrase() : PhraseKind{correct, words...};
    }

    // A wrong answer to a question belongs into the log, even if nothing is said about it.
    template <class... Words>
    Phrase Incorrect(Words... words) const {
        if (HasPrompt() && incorrect == Templates::Empty) (lessonActions.CheckRejectedUnit(words, {}), ...);
        return Say(incorrect, &Actions::CheckRejectedUnit, words...);
    }

private:
    template <class... Words>
    Phrase Say(Templates sentence, void (Actions::*report)(Unit, const Phrase&), Words... words) const {
        if (sentence == Templates::Empty) return {};
        const Phrase phrase = PhraseKind{sentence, words...};
        ((lessonActions.*report)(words, phrase), ...);
        return phrase;
    }
};

// Gives each interaction a choice of its own, in the order in which they are first asked about.
template <class Choice>
class Choices {
public:
    Choices(std::vector<Choice> queue, const char* exhausted) : queue(std::move(queue)), exhausted(exhausted) {}

    Choice For(Interaction interaction) {
        if (map.HasKey(interaction)) return map.GetValueForKey(interaction);
        if (next == queue.size()) throw std::out_of_range(exhausted);
        map.Add(interaction, queue[next]);
        return queue[next++];
    }

    // These two are for interactions that have a choice.
    Choice Of(Interaction interaction) const { return map.GetValueForKey(interaction); }
    Choice MappedTo(Interaction interaction) const {
        if (!map.HasKey(interaction)) throw std::logic_error("Interaction is not mapped. Call BuildMap first");
        return Of(interaction);
    }

    // What was given away does not come back.
    void Forget() { map = {}; }

private:
    std::vector<Choice> queue;
    std::size_t next = 0;
    const char* exhausted;
    SymmetricMap<Interaction, Choice> map;
};

} // namespace Quillo
