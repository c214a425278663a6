/*
 * Turns the words and sentences set in a scene into the frame that a game talks to. The templates
 * carry what the components share: the services, the three sentences and a word or a list of
 * words; the concrete classes choose the word kind and FIELDS gives the scene's key for it. Build
 * runs on the first call of UIF() or Uif() and copies the fields into a frame that is kept, so
 * later changes to the fields don't reach it. Construct must have run by then, because Build
 * dereferences the services.
 */
#include "engine/scene/ClassTable.h"
#include "units/frames/Humbles.h"
#include "units/frames/PairFrames.h"
#include "units/frames/PhraseFrames.h"
#include "units/frames/UnitFrames.h"

// The frames that scenes can set.
namespace Quillo {

using namespace Engine;
using Services::InteractionToUnitMapperService;
using Services::LessonActionsService;

COMPONENT(UnitsUIFHumble, Component)
COMPONENT(MultiUnitsUifHumble, Component)
COMPONENT(UnitsMultiListUifHumble, Component)
COMPONENT(PhraseUIFHumble, Component)

template <class Base>
class FrameHumble : public Base {
public:
    // Both services are taken for each frame, though some use just the first: phrase frames and
    // pairs of nouns, for example, never touch the mapper.
    void Construct(LessonActionsService& lessonActionsService, InteractionToUnitMapperService& randomiseService) {
        lessonActions = &lessonActionsService;
        mapper = &randomiseService;
    }

protected:
    Ref<LessonActionsService> lessonActions;
    Ref<InteractionToUnitMapperService> mapper;
};

// With the sentences before, after a right and after a wrong answer.
template <class Base, class PhraseKind>
class SpeakingHumble : public FrameHumble<Base> {
public:
    using Templates = decltype(PhraseKind::token);

    // Templates::Empty switches a sentence off. An Empty prompt does more than that:
    // FramePhrases::Correct then merely labels the words of a right answer instead of checking
    // them as accepted.
    Templates prompt{};
    Templates correct{};
    Templates incorrect{};

protected:
    // The result holds a reference to the actions service, not a copy, so the service must outlive
    // each frame built with it. The sentences are copied.
    FramePhrases<PhraseKind> Phrases() const { return {*this->lessonActions, prompt, correct, incorrect}; }
};

template <class Word>
using WordHumble = SpeakingHumble<UnitsUIFHumble, PhraseWith<Word>>;

template <class Word>
class OneWordHumble : public WordHumble<Word> {
public:
    // The type follows from the token of Word, so the same template holds a noun, a verb or an
    // adjective. Build wraps the token into a Word before the frame gets it.
    decltype(Word::token) word{};

protected:
    std::shared_ptr<UnitsUIF> Build() const override {
        return std::make_shared<UnitUIF<Word>>(this->Phrases(), Word(word));
    }
};

class NounUIFHumble : public OneWordHumble<Noun> {};
class VerbUIFHumble : public OneWordHumble<Verb> {};
class AdjectiveUIFHumble : public OneWordHumble<Adjective> {};

COMPONENT(NounUIFHumble, UnitsUIFHumble, FIELDS(prompt, correct, incorrect, word = "noun"))
COMPONENT(VerbUIFHumble, UnitsUIFHumble, FIELDS(prompt, correct, incorrect, word = "verb"))
COMPONENT(AdjectiveUIFHumble, UnitsUIFHumble, FIELDS(prompt, correct, incorrect, word = "adjective"))

class PhonicUIFHumble : public WordHumble<Phonic> {
public:
    std::vector<Phonics> phonic;
    bool randomise = false;

protected:
    // The flag goes straight to the frame without the mapper, unlike in the word lists below.
    std::shared_ptr<UnitsUIF> Build() const override {
        return std::make_shared<PhonicUIF>(Phrases(), phonic, randomise);
    }
};

COMPONENT(PhonicUIFHumble, UnitsUIFHumble, FIELDS(prompt, correct, incorrect, phonic, randomise))

template <class Word>
class WordListHumble : public WordHumble<Word> {
public:
    std::vector<decltype(Word::token)> words;
    bool randomize = false;

protected:
    std::shared_ptr<UnitsUIF> Build() const override {
        // The mapper goes along with the flag, so the game's collection should have been asked for
        // before this first runs.
        return std::make_shared<UnitsListUIF<Word>>(this->Phrases(), words, randomize, *this->mapper);
    }
};

class NounsListUIFHumble : public WordListHumble<Noun> {};
class VerbsListUIFHumble : public WordListHumble<Verb> {};
class AdjectivesListUIFHumble : public WordListHumble<Adjective> {};
class PhonicsListUIFHumble : public WordListHumble<Phonic> {};

// The shared member words appears in scenes under a key of its own for each kind. Changing such a
// string changes the key that scene data must use.
COMPONENT(NounsListUIFHumble, UnitsUIFHumble, FIELDS(prompt, correct, incorrect, words = "nouns", randomize))
COMPONENT(VerbsListUIFHumble, UnitsUIFHumble, FIELDS(prompt, correct, incorrect, words = "verbs", randomize))
COMPONENT(AdjectivesListUIFHumble, UnitsUIFHumble, FIELDS(prompt, correct, incorrect, words = "adjectives", randomize))
COMPONENT(PhonicsListUIFHumble, UnitsUIFHumble, FIELDS(prompt, correct, incorrect, words = "phonics", randomize))

class NounWithAdjectivesListUifHumble : public SpeakingHumble<MultiUnitsUifHumble, NounAdjectivePhrase> {
public:
    // The frame uses one noun of this list: the first, or with randomise the first after
    // shuffling. An empty list makes Build throw std::out_of_range.
    std::vector<Nouns> nouns;
    std::vector<Adjectives> adjectives;
    bool randomise = false;

protected:
    std::shared_ptr<MultiUnitsUif> Build() const override {
        return std::make_shared<NounWithAdjectivesListUif>(Phrases(), nouns, adjectives, randomise, *mapper);
    }
};

COMPONENT(NounWithAdjectivesListUifHumble, MultiUnitsUifHumble,
          FIELDS(prompt, correct, incorrect, nouns, adjectives, randomise))

class NounWithNounListUifHumble : public SpeakingHumble<MultiUnitsUifHumble, NounNounPhrase> {
public:
    // The two lists are matched by position, so secondNouns needs at least as many entries as
    // firstNouns.
    std::vector<Nouns> firstNouns;
    std::vector<Nouns> secondNouns;

protected:
    std::shared_ptr<MultiUnitsUif> Build() const override {
        return std::make_shared<NounWithNounListUif>(Phrases(), firstNouns, secondNouns);
    }
};

COMPONENT(NounWithNounListUifHumble, MultiUnitsUifHumble, FIELDS(prompt, correct, incorrect, firstNouns, secondNouns))

class AdjectiveNounPairsMultiListUifHumble : public SpeakingHumble<UnitsMultiListUifHumble, NounAdjectivePhrase> {
public:
    // Each noun meets each adjective, so 2 nouns and 3 adjectives give 6 pairs. That product
    // limits how many interactions the frame can serve over all its maps together.
    std::vector<Nouns> nouns;
    std::vector<Adjectives> adjectives;

protected:
    std::shared_ptr<UnitsMultiListUif> Build() const override {
        return std::make_shared<AdjectiveNounPairsMultiListUif>(Phrases(), nouns, adjectives);
    }
};

COMPONENT(AdjectiveNounPairsMultiListUifHumble, UnitsMultiListUifHumble,
          FIELDS(prompt, correct, incorrect, nouns, adjectives))

class PhraseWithNounVerbUIFHumble : public FrameHumble<PhraseUIFHumble> {
public:
    NounVerbPhrases phrase{};
    std::vector<Nouns> nouns;
    std::vector<Verbs> verbs;

protected:
    std::shared_ptr<PhraseUIF> Build() const override {
        // The 3 caps the nouns and the verbs alike: from 5 nouns and 2 verbs the frame keeps 3
        // nouns, chosen at random, and both verbs.
        return std::make_shared<PhraseWithNounVerbUIF>(*lessonActions, phrase, nouns, verbs, 3);
    }
};

COMPONENT(PhraseWithNounVerbUIFHumble, PhraseUIFHumble, FIELDS(phrase, nouns, verbs))

class PhraseWithNounAdjectiveVerbUIFHumble : public FrameHumble<PhraseUIFHumble> {
public:
    NounAdjectiveVerbPhrases phrase{};
    std::vector<Nouns> nouns;
    // The frame keeps this list whole, whereas it draws at most three nouns and three verbs. A
    // mascot can be given the adjective named like its color if it stands here.
    std::vector<Adjectives> adjectives;
    std::vector<Verbs> verbs;

protected:
    std::shared_ptr<PhraseUIF> Build() const override {
        return std::make_shared<PhraseWithNounAdjectiveVerbUIF>(*lessonActions, phrase, nouns, adjectives, verbs);
    }
};

COMPONENT(PhraseWithNounAdjectiveVerbUIFHumble, PhraseUIFHumble, FIELDS(phrase, nouns, adjectives, verbs))

class PhraseWithNounIsVerbOrAdjectiveUIFHumble : public FrameHumble<PhraseUIFHumble> {
public:
    // One of the two sentences is used in the end: this one if the child's second word is an
    // adjective, the other if it is a verb.
    NounAdjectivePhrases nounAdjectivePhrases{};
    NounVerbPhrases nounVerbPhrases{};
    std::vector<Nouns> nouns;
    std::vector<Adjectives> adjectives;
    std::vector<Verbs> verbs;

protected:
    std::shared_ptr<PhraseUIF> Build() const override {
        // The frame wants the verb before the adjective, both for the sentences and for the lists,
        // which is the reverse of the fields above.
        return std::make_shared<PhraseWithNounIsVerbOrAdjectiveUIF>(*lessonActions, nounVerbPhrases,
                                                                    nounAdjectivePhrases, nouns, verbs, adjectives);
    }
};

COMPONENT(PhraseWithNounIsVerbOrAdjectiveUIFHumble, PhraseUIFHumble,
          FIELDS(nounAdjectivePhrases, nounVerbPhrases, nouns, adjectives, verbs))

} // namespace Quillo
