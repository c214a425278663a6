/*
 * Builds the frames that a scene plays from the words and sentences of the current game's
 * configuration. Each shim's Build first calls Metadata, which settles on the sent configuration
 * or the scene's own, then Words for each set, which turns keys into tokens, and hands the results
 * to a new frame. These shared steps are in the UnitShim template; the shims differ in their base,
 * their configuration type and the frames they create. Construct has to run before Build, which
 * reaches the services through the references stored there.
 */
#include <algorithm>
#include <optional>
#include <stdexcept>
#include <string>
#include <type_traits>

#include "app/Lists.h"
#include "app/lesson/GameLoading.h"
#include "engine/scene/ClassTable.h"
#include "units/frames/Humbles.h"
#include "units/frames/PairFrames.h"
#include "units/frames/PhraseFrames.h"
#include "units/frames/UnitFrames.h"
#include "units/words/AssetManagers.h"
#include "units/words/UnitMappingShim.h"

// Frames whose words come from the lesson. A scene says what is usual: that is played when no lesson sends anything.
namespace Quillo {

using namespace Engine;
using Curriculum::ParGameConfiguration;
using Curriculum::PhraseGameConfiguration;
using Curriculum::SimpleGameConfiguration;
using Curriculum::UnitKeys;
using Curriculum::UnitSet;
using GameLoading::GameLoadingConfigurationService;
using Services::InteractionToUnitMapperService;
using Services::LessonActionsService;

ENUMERATION(SimpleMockTypes, NounsList, SinglePhonic, SingleNoun)
ENUMERATION(ParMockTypes, VerbsList, PhonicsList, NounsList, AdjectivesList)
ENUMERATION(PhraseMockTypes, NounVerb, NounAdjectiveVerb)
ENUMERATION(MultiMockTypes, NounWithAdjectivesList)
ENUMERATION(MultiListMockTypes, AdjectiveNounPairsMultiList)

template <class Item>
bool Contains(const std::vector<Item>& items, const Item& item) {
    return std::ranges::find(items, item) != items.end();
}

// Base has to supply Describe. It depends on a template parameter, so its members are found here
// only through this->.
template <class Base, class Configuration>
class UnitShim : public Base {
public:
    std::shared_ptr<const Configuration> usual;
    Ref<AtomicUnitAssetManager> unitAssets; // how the words look and sound
    UnitKeys inPicture;                     // what stands there anyway, so that nobody can ask for it

    void Construct(LessonActionsService& lessonActionsService, InteractionToUnitMapperService& randomiseService,
                   GameLoadingConfigurationService& configurationService, UnitMappingShim& mappingShim) {
        lessonActions = &lessonActionsService;
        mapper = &randomiseService;
        config = &configurationService;
        mapping = &mappingShim;
    }

protected:
    // A sent configuration of the right type wins, then the usual one, and without either it
    // throws. A missing current game and one without metadata are treated alike, as a null that
    // the cast passes through.
    std::shared_ptr<const Configuration> Metadata(std::string_view kind) const {
        const auto current = config->Current();
        const auto sent = current ? current->metadata : nullptr;
        if (const auto metadata = std::dynamic_pointer_cast<const Configuration>(sent)) return metadata;
        if (usual) {
            const Curriculum::GameConfiguration* other = sent.get();
            // The null check must come first, as typeid of a dereferenced null pointer throws. An
            // object of exactly the base type falls back silently; only another derived type gets
            // the warning.
            if (other && typeid(*other) != typeid(Curriculum::GameConfiguration)) {
                Log::Warning("{} plays its usual words: its schema doesn't fit {}", NameOf(*other), this->Describe());
            }
            return usual;
        }
        if (!sent) throw std::logic_error("Metadata is null");
        throw std::logic_error(fmt::format("Metadata is of wrong type, expected {}", kind));
    }

    // The words of one of its sets: as many as are usual. Those of the lesson come first. What the scene can't show is
    // left out, and what can't be told apart from another thing: "Where is the fish?" has one answer.
    template <class Word>
    auto Words(const Configuration& game, UnitSet Configuration::* set) const {
        // Only a ParGameConfiguration has words held back for being alike; simple and phrase games
        // keep them.
        constexpr bool asks = std::is_same_v<Configuration, ParGameConfiguration>;
        using Token = decltype(Word::token);
        const UnitSet& chosen = game.*set;
        UnitKeys candidates = chosen;
        // Without usual words the count stays at the number chosen, and nothing is added. With
        // them their number rules: two chosen and four usual words give at most four, with the
        // gaps filled from the usual set, and six chosen words are cut to four.
        std::size_t count = candidates.size();
        if (usual) {
            UnitKeys others = (*usual).*set;
            count = others.size();
            // Metadata returns the usual configuration itself when nothing sent fits, so equal
            // addresses mean the scene's own game, whose words keep their order. The shuffle works
            // on a copy and leaves the scene's set as it is.
            if (&game != &*usual) Utilities::Shuffle(others); // each time the game is another one
            // Sent keys that the chosen set lacks are the second choice, ahead of the usual ones.
            // The test looks in chosen and not in candidates, which grows while the copy runs.
            std::ranges::copy_if(chosen.sent, std::back_inserter(candidates),
                                 [&](const std::string& key) { return !Contains<std::string>(chosen, key); });
            candidates.insert(candidates.end(), others.begin(), others.end());
        }
        OrderedMap<Token, std::string> fit;
        for (const std::string& key : candidates) {
            const auto token = TokenOf<Word>(game, key);
            // The first key for a token stays, so a usual word that the lesson has chosen too
            // counts once.
            if (!token || fit.Find(*token)) continue;
            // Without an asset manager no package is looked for, and each word with a known token
            // fits.
            if (unitAssets && !unitAssets->GetPackage(Word(*token))) {
                Log::Warning("{} leaves out \"{}\", which has no package", NameOf(game), key);
            } else {
                fit[*token] = key;
            }
        }
        std::vector<Token> words;
        UnitKeys shown = inPicture;
        // The first pass skips words that are like one already shown; the second admits them while
        // the count isn't reached. With a count of 3 and the words a, b and c, where b is like a,
        // the first pass takes a and c and the second adds b.
        for (const bool evenAlike : {false, true}) { // better than none
            for (const auto& [token, key] : fit) {
                const auto isLike = [&](const std::string& other) { return mapping->AreAlike(key, other); };
                // The shown keys start with those in the picture and grow with each word taken, so
                // a word is compared with both. Without usual words nothing is held back.
                const bool isUnclear = asks && usual && !evenAlike && std::ranges::any_of(shown, isLike);
                // The second pass meets the words of the first again, so those already taken must
                // be skipped.
                if (words.size() == count || isUnclear || Contains(words, token)) continue;
                words.push_back(token);
                shown.push_back(key);
            }
        }
        const auto isSent = [&](const auto& word) { return Contains(chosen.sent, word.second); };
        // Differences are logged only if at least one sent word fits. If a and b were sent and a
        // and c are played, the log says that c is added and b is left out.
        const bool isChosen = std::ranges::any_of(fit, isSent);
        for (const auto& word : fit) {
            const bool isPlayed = Contains(words, word.first);
            if (isChosen && isPlayed != isSent(word))
                Log::Info("{} {} \"{}\"", NameOf(game), isPlayed ? "adds" : "leaves out", word.second);
        }
        return words;
    }

    // None for a word that we don't know, as lessons may be newer than the app. Without usual words it fails.
    template <class Word>
    std::optional<decltype(Word::token)> TokenOf(const Configuration& game, const std::string& key) const {
        try {
            return mapping->Map<decltype(Word::token)>(key);
        } catch (const std::exception& unknown) {
            // Without usual words nothing could fill the gap, so the original exception goes on to
            // the caller.
            if (!usual) throw;
            Log::Warning("{} leaves out a word: {}", NameOf(game), unknown.what());
            return std::nullopt;
        }
    }

    std::string NameOf(const Curriculum::GameConfiguration& game) const {
        return game.gameId.empty() ? this->Describe() : fmt::format("The game \"{}\"", game.gameId);
    }

    // The sentences that the configuration names.
    template <class PhraseKind>
    FramePhrases<PhraseKind> Phrases(const Configuration& metadata) const {
        using Templates = decltype(PhraseKind::token);
        // The order is prompt, right answer, wrong answer. Unlike in TokenOf, an exception from
        // Map isn't caught here and ends Build, even if there are usual words.
        return {*lessonActions, mapping->Map<Templates>(metadata.prompt), mapping->Map<Templates>(metadata.accept),
                mapping->Map<Templates>(metadata.reject)};
    }

    Ref<LessonActionsService> lessonActions;
    Ref<InteractionToUnitMapperService> mapper;
    Ref<GameLoadingConfigurationService> config;
    Ref<UnitMappingShim> mapping;
};

// Says nothing but the word itself, after a right answer.
class SimpleUnitShim : public UnitShim<UnitsUIFHumble, SimpleGameConfiguration> {
public:
    SimpleMockTypes mocking = SimpleMockTypes::NounsList;
    bool randomize = false;

protected:
    std::shared_ptr<UnitsUIF> Build() const override {
        const auto metadata = Metadata("Simple");
        if (mocking == SimpleMockTypes::SinglePhonic) {
            // Here randomize decides whether the first phonic or any of them is taken. PhonicUIF
            // throws if Words found none.
            return std::make_shared<PhonicUIF>(
                WordPhrases<Phonic>{*lessonActions, PhonicPhrases::Empty, PhonicPhrases::Phonic, PhonicPhrases::Empty},
                Words<Phonic>(*metadata, &SimpleGameConfiguration::units), randomize);
        }
        const WordPhrases<Noun> phrases{*lessonActions, NounPhrases::Empty, NounPhrases::Noun, NounPhrases::Empty};
        const auto nouns = Words<Noun>(*metadata, &SimpleGameConfiguration::units);
        // A single noun is the first of the list whatever randomize says, and at() throws if no
        // noun fits.
        if (mocking == SimpleMockTypes::SingleNoun) return std::make_shared<NounUIF>(phrases, Noun(nouns.at(0)));
        return std::make_shared<NounsListUIF>(phrases, nouns, randomize, *mapper);
    }
};

COMPONENT(SimpleUnitShim, UnitsUIFHumble, FIELDS(mocking, randomize, usual, unitAssets))

class ParUnitShim : public UnitShim<UnitsUIFHumble, ParGameConfiguration> {
public:
    ParMockTypes mocking = ParMockTypes::VerbsList;
    bool randomize = false;
    bool sorted = false; // in the order of the vocabulary: one, two, three

protected:
    std::shared_ptr<UnitsUIF> Build() const override {
        const auto metadata = Metadata("Par");
        if (mocking == ParMockTypes::VerbsList) return BuildList<Verb>(*metadata);
        if (mocking == ParMockTypes::PhonicsList) return BuildList<Phonic>(*metadata);
        if (mocking == ParMockTypes::AdjectivesList) return BuildList<Adjective>(*metadata);
        return BuildList<Noun>(*metadata);
    }

private:
    template <class Word>
    std::shared_ptr<UnitsUIF> BuildList(const ParGameConfiguration& metadata) const {
        const auto phrases = Phrases<PhraseWith<Word>>(metadata);
        auto words = Words<Word>(metadata, &ParGameConfiguration::unitSet0);
        // Sorting comes after Words, so it changes the order of the words but not which ones are
        // played.
        if (sorted) std::ranges::sort(words);
        return std::make_shared<UnitsListUIF<Word>>(phrases, words, randomize, *mapper);
    }
};

// Of these shims only this one lists inPicture among its fields.
COMPONENT(ParUnitShim, UnitsUIFHumble, FIELDS(mocking, randomize, sorted, usual, unitAssets, inPicture))

class PhraseUnitShim : public UnitShim<PhraseUIFHumble, PhraseGameConfiguration> {
public:
    PhraseMockTypes mocking = PhraseMockTypes::NounVerb;

protected:
    std::shared_ptr<PhraseUIF> Build() const override {
        const auto metadata = Metadata("Phrase");
        const auto nouns = Words<Noun>(*metadata, &PhraseGameConfiguration::unitSet0);
        // The kind of phrase decides what the second set means: verbs here, but adjectives in the
        // longer phrase below, whose verbs come from the third set. A configuration has to match
        // the mocking field in this.
        if (mocking == PhraseMockTypes::NounVerb) {
            return std::make_shared<PhraseWithNounVerbUIF>(
                *lessonActions, mapping->Map<NounVerbPhrases>(metadata->phrase), nouns,
                Words<Verb>(*metadata, &PhraseGameConfiguration::unitSet1), 1);
        }
        return std::make_shared<PhraseWithNounAdjectiveVerbUIF>(
            *lessonActions, mapping->Map<NounAdjectiveVerbPhrases>(metadata->phrase), nouns,
            Words<Adjective>(*metadata, &PhraseGameConfiguration::unitSet1),
            Words<Verb>(*metadata, &PhraseGameConfiguration::unitSet2));
    }
};

COMPONENT(PhraseUnitShim, PhraseUIFHumble, FIELDS(mocking, usual, unitAssets))

class MultiUnitsShim : public UnitShim<MultiUnitsUifHumble, ParGameConfiguration> {
public:
    MultiMockTypes mocking = MultiMockTypes::NounWithAdjectivesList; // the only kind so far
    bool randomize = false;

protected:
    std::shared_ptr<MultiUnitsUif> Build() const override {
        const auto metadata = Metadata("Multi Units");
        // Each call of Words works on its own set: nouns and adjectives are counted separately,
        // and neither is compared with the other for likeness.
        return std::make_shared<NounWithAdjectivesListUif>(
            Phrases<NounAdjectivePhrase>(*metadata), Words<Noun>(*metadata, &ParGameConfiguration::unitSet0),
            Words<Adjective>(*metadata, &ParGameConfiguration::unitSet1), randomize, *mapper);
    }
};

COMPONENT(MultiUnitsShim, MultiUnitsUifHumble, FIELDS(mocking, randomize, usual, unitAssets))

class UnitsMultiListShim : public UnitShim<UnitsMultiListUifHumble, ParGameConfiguration> {
public:
    MultiListMockTypes mocking = MultiListMockTypes::AdjectiveNounPairsMultiList; // the only kind so far

protected:
    std::shared_ptr<UnitsMultiListUif> Build() const override {
        const auto metadata = Metadata("Multi Units");
        // Nouns go first, although the frame's name begins with the adjective. This frame takes
        // neither a randomize flag nor the mapper.
        return std::make_shared<AdjectiveNounPairsMultiListUif>(
            Phrases<NounAdjectivePhrase>(*metadata), Words<Noun>(*metadata, &ParGameConfiguration::unitSet0),
            Words<Adjective>(*metadata, &ParGameConfiguration::unitSet1));
    }
};

COMPONENT(UnitsMultiListShim, UnitsMultiListUifHumble, FIELDS(mocking, usual, unitAssets))

} // namespace Quillo
