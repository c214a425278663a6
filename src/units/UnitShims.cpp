#include <stdexcept>

#include "app/lesson/GameLoading.h"
#include "engine/scene/ClassTable.h"
#include "units/Humbles.h"
#include "units/PairFrames.h"
#include "units/PhraseFrames.h"
#include "units/UnitFrames.h"
#include "units/UnitMappingShim.h"

// Frames whose words come from the configuration of the game, not from the scene.
namespace Quillo {

using namespace Engine;
using Curriculum::ParGameConfiguration;
using Curriculum::PhraseGameConfiguration;
using Curriculum::SimpleGameConfiguration;
using GameLoading::GameLoadingConfigurationService;
using Services::InteractionToUnitMapperService;
using Services::LessonActionsService;

ENUMERATION(SimpleMockTypes, NounsList, SinglePhonic, SingleNoun)
ENUMERATION(ParMockTypes, VerbsList, PhonicsList, NounsList)
ENUMERATION(PhraseMockTypes, NounVerb, NounAdjectiveVerb)
ENUMERATION(MultiMockTypes, NounWithAdjectivesList)
ENUMERATION(MultiListMockTypes, AdjectiveNounPairsMultiList)

template <class Base, class Configuration>
class UnitShim : public Base {
public:
    void Construct(LessonActionsService& lessonActionsService, InteractionToUnitMapperService& randomiseService,
                   GameLoadingConfigurationService& configurationService, UnitMappingShim& mappingShim) {
        lessonActions = &lessonActionsService;
        mapper = &randomiseService;
        config = &configurationService;
        mapping = &mappingShim;
    }

protected:
    // Fails when the lesson plays the scene with a configuration of another kind.
    std::shared_ptr<const Configuration> Metadata(std::string_view kind) const {
        const auto current = config->Current();
        if (!current || !current->metadata) throw std::logic_error("Metadata is null");
        auto metadata = std::dynamic_pointer_cast<const Configuration>(current->metadata);
        if (!metadata) throw std::logic_error(fmt::format("Metadata is of wrong type, expected {}", kind));
        return metadata;
    }

    template <class Token>
    std::vector<Token> Map(const Curriculum::UnitKeys& keys) const {
        std::vector<Token> tokens;
        for (const std::string& key : keys) tokens.push_back(mapping->Map<Token>(key));
        return tokens;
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
                Map<Phonics>(metadata->units), randomize);
        }
        const WordPhrases<Noun> phrases{*lessonActions, NounPhrases::Empty, NounPhrases::Noun, NounPhrases::Empty};
        const auto nouns = Map<Nouns>(metadata->units);
        if (mocking == SimpleMockTypes::SingleNoun) return std::make_shared<NounUIF>(phrases, Noun(nouns.at(0)));
        return std::make_shared<NounsListUIF>(phrases, nouns, randomize, *mapper);
    }
};

COMPONENT(SimpleUnitShim, UnitsUIFHumble, FIELDS(mocking, randomize))

class ParUnitShim : public UnitShim<UnitsUIFHumble, ParGameConfiguration> {
public:
    ParMockTypes mocking = ParMockTypes::VerbsList;
    bool randomize = false;

protected:
    std::shared_ptr<UnitsUIF> Build() const override {
        const auto metadata = Metadata("Par");
        if (mocking == ParMockTypes::VerbsList) return BuildList<Verb>(*metadata);
        if (mocking == ParMockTypes::PhonicsList) return BuildList<Phonic>(*metadata);
        return BuildList<Noun>(*metadata);
    }

private:
    template <class Word>
    std::shared_ptr<UnitsUIF> BuildList(const ParGameConfiguration& metadata) const {
        const auto phrases = Phrases<PhraseWith<Word>>(metadata);
        return std::make_shared<UnitsListUIF<Word>>(phrases, Map<decltype(Word::token)>(metadata.unitSet0), randomize,
                                                    *mapper);
    }
};

COMPONENT(ParUnitShim, UnitsUIFHumble, FIELDS(mocking, randomize))

class PhraseUnitShim : public UnitShim<PhraseUIFHumble, PhraseGameConfiguration> {
public:
    PhraseMockTypes mocking = PhraseMockTypes::NounVerb;

protected:
    std::shared_ptr<PhraseUIF> Build() const override {
        const auto metadata = Metadata("Phrase");
        const auto nouns = Map<Nouns>(metadata->unitSet0);
        if (mocking == PhraseMockTypes::NounVerb) {
            return std::make_shared<PhraseWithNounVerbUIF>(*lessonActions,
                                                           mapping->Map<NounVerbPhrases>(metadata->phrase), nouns,
                                                           Map<Verbs>(metadata->unitSet1), 1);
        }
        return std::make_shared<PhraseWithNounAdjectiveVerbUIF>(
            *lessonActions, mapping->Map<NounAdjectiveVerbPhrases>(metadata->phrase), nouns,
            Map<Adjectives>(metadata->unitSet1), Map<Verbs>(metadata->unitSet2));
    }
};

COMPONENT(PhraseUnitShim, PhraseUIFHumble, FIELDS(mocking))

class MultiUnitsShim : public UnitShim<MultiUnitsUifHumble, ParGameConfiguration> {
public:
    MultiMockTypes mocking = MultiMockTypes::NounWithAdjectivesList; // the only kind so far
    bool randomize = false;

protected:
    std::shared_ptr<MultiUnitsUif> Build() const override {
        const auto metadata = Metadata("Multi Units");
        return std::make_shared<NounWithAdjectivesListUif>(Phrases<NounAdjectivePhrase>(*metadata),
                                                           Map<Nouns>(metadata->unitSet0),
                                                           Map<Adjectives>(metadata->unitSet1), randomize, *mapper);
    }
};

COMPONENT(MultiUnitsShim, MultiUnitsUifHumble, FIELDS(mocking, randomize))

class UnitsMultiListShim : public UnitShim<UnitsMultiListUifHumble, ParGameConfiguration> {
public:
    MultiListMockTypes mocking = MultiListMockTypes::AdjectiveNounPairsMultiList; // the only kind so far

protected:
    std::shared_ptr<UnitsMultiListUif> Build() const override {
        const auto metadata = Metadata("Multi Units");
        return std::make_shared<AdjectiveNounPairsMultiListUif>(Phrases<NounAdjectivePhrase>(*metadata),
                                                                Map<Nouns>(metadata->unitSet0),
                                                                Map<Adjectives>(metadata->unitSet1));
    }
};

COMPONENT(UnitsMultiListShim, UnitsMultiListUifHumble, FIELDS(mocking))

} // namespace Quillo
