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

template <class Base, class Configuration>
class UnitShim : public Base {
public:
    std::shared_ptr<const Configuration> usual;
    Ref<AtomicUnitAssetManager> unitAssets; // how the words look and sound

    void Construct(LessonActionsService& lessonActionsService, InteractionToUnitMapperService& randomiseService,
                   GameLoadingConfigurationService& configurationService, UnitMappingShim& mappingShim) {
        lessonActions = &lessonActionsService;
        mapper = &randomiseService;
        config = &configurationService;
        mapping = &mappingShim;
    }

protected:
    std::shared_ptr<const Configuration> Metadata(std::string_view kind) const {
        const auto current = config->Current();
        const auto sent = current ? current->metadata : nullptr;
        if (const auto metadata = std::dynamic_pointer_cast<const Configuration>(sent)) return metadata;
        if (usual) {
            const Curriculum::GameConfiguration* other = sent.get();
            if (other && typeid(*other) != typeid(Curriculum::GameConfiguration)) {
                Log::Warning("{} plays its usual words: the schema of its game doesn't fit it", this->Describe());
            }
            return usual;
        }
        if (!sent) throw std::logic_error("Metadata is null");
        throw std::logic_error(fmt::format("Metadata is of wrong type, expected {}", kind));
    }

    // The words of one of its sets. Usual ones take the places of those that the scene can't show, and of those that
    // can't be told apart from another: "Where is the fish?" has one answer.
    template <class Word>
    auto Words(const Configuration& metadata, UnitKeys Configuration::* set) const {
        constexpr bool asks = std::is_same_v<Configuration, ParGameConfiguration>;
        std::vector<decltype(Word::token)> words;
        UnitKeys taken, alike;
        const auto add = [&](const std::string& key) {
            const auto token = TokenOf<Word>(key);
            if (!token || Contains(words, *token)) return;
            if (unitAssets && !unitAssets->GetPackage(Word(*token))) {
                Log::Warning("{} leaves out \"{}\", which has no package", this->Describe(), key);
            } else if (asks && usual && std::ranges::any_of(taken, [&](const std::string& other) {
                           return mapping->AreAlike(key, other);
                       })) {
                alike.push_back(key);
            } else {
                words.push_back(*token);
                taken.push_back(key);
            }
        };
        std::ranges::for_each(metadata.*set, add);
        if (usual) {
            UnitKeys others = (*usual).*set;
            if (&metadata != &*usual) Utilities::Shuffle(others); // each time the game is another one
            for (const std::string& key : others) {
                if (words.size() < others.size()) add(key);
            }
            for (const std::string& key : alike) { // better than none
                const auto token = TokenOf<Word>(key);
                if (words.size() < others.size() && !Contains(words, *token)) words.push_back(*token);
            }
        }
        return words;
    }

    // None for a word that we don't know, as lessons may be newer than the app. Without usual words it fails.
    template <class Word>
    std::optional<decltype(Word::token)> TokenOf(const std::string& key) const {
        try {
            return mapping->Map<decltype(Word::token)>(key);
        } catch (const std::exception& unknown) {
            if (!usual) throw;
            Log::Warning("{} leaves out a word: {}", this->Describe(), unknown.what());
            return std::nullopt;
        }
    }

    // The sentences that the configuration names.
    template <class PhraseKind>
    FramePhrases<PhraseKind> Phrases(const Configuration& metadata) const {
        using Templates = decltype(PhraseKind::token);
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
            return std::make_shared<PhonicUIF>(
                WordPhrases<Phonic>{*lessonActions, PhonicPhrases::Empty, PhonicPhrases::Phonic, PhonicPhrases::Empty},
                Words<Phonic>(*metadata, &SimpleGameConfiguration::units), randomize);
        }
        const WordPhrases<Noun> phrases{*lessonActions, NounPhrases::Empty, NounPhrases::Noun, NounPhrases::Empty};
        const auto nouns = Words<Noun>(*metadata, &SimpleGameConfiguration::units);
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
        if (sorted) std::ranges::sort(words);
        return std::make_shared<UnitsListUIF<Word>>(phrases, words, randomize, *mapper);
    }
};

COMPONENT(ParUnitShim, UnitsUIFHumble, FIELDS(mocking, randomize, sorted, usual, unitAssets))

class PhraseUnitShim : public UnitShim<PhraseUIFHumble, PhraseGameConfiguration> {
public:
    PhraseMockTypes mocking = PhraseMockTypes::NounVerb;

protected:
    std::shared_ptr<PhraseUIF> Build() const override {
        const auto metadata = Metadata("Phrase");
        const auto nouns = Words<Noun>(*metadata, &PhraseGameConfiguration::unitSet0);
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
        return std::make_shared<AdjectiveNounPairsMultiListUif>(
            Phrases<NounAdjectivePhrase>(*metadata), Words<Noun>(*metadata, &ParGameConfiguration::unitSet0),
            Words<Adjective>(*metadata, &ParGameConfiguration::unitSet1));
    }
};

COMPONENT(UnitsMultiListShim, UnitsMultiListUifHumble, FIELDS(mocking, usual, unitAssets))

} // namespace Quillo
