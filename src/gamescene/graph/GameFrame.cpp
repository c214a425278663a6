#include "gamescene/graph/GameFrame.h"

#include "units/frames/Humbles.h"
#include "units/frames/SimpleUnitMapper.h"

namespace Quillo::Games {

using Engine::Ref;

namespace {

std::vector<Units> EachAlone(const Units& units) {
    std::vector<Units> lists;
    for (const Unit& unit : units) lists.push_back({unit});
    return lists;
}

template <class Humble>
class FrameOf : public GameFrame {
public:
    explicit FrameOf(Ref<Humble> scene) : scene(scene) {}

protected:
    Ref<Humble> scene;
};

class WordFrame : public FrameOf<UnitsUIFHumble> {
    using FrameOf::FrameOf;

    std::vector<Units> BuildMap(const Interactions& available, std::size_t) override {
        return EachAlone(scene->UIF().BuildMap(available));
    }
    Units UnitsOf(Interaction interaction, std::size_t) override {
        return {scene->UIF().GetUnitForInteraction(interaction)};
    }
    Phrase Prompt(const Interactions& acceptable) override { return scene->UIF().GetPrompt(acceptable); }
    Phrase Correct(Interaction last) override { return scene->UIF().GetCorrect(last); }
    Phrase Incorrect(Interaction last, const Interactions& acceptable) override {
        return scene->UIF().GetIncorrect(last, acceptable);
    }
};

// Every answer builds on the phrase, so none is wrong.
class PhraseFrame : public FrameOf<PhraseUIFHumble> {
    using FrameOf::FrameOf;

    std::vector<Units> BuildMap(const Interactions& available, std::size_t) override {
        return EachAlone(scene->UIF().BuildMap(available));
    }
    Units UnitsOf(Interaction interaction, std::size_t) override {
        return {scene->UIF().GetUnitForInteraction(interaction)};
    }
    void SetSelected(Interaction interaction) override { scene->UIF().SetSelected(interaction); }
    Phrase Correct(Interaction) override { return scene->UIF().BuildPhrase(); }
    Phrase Incorrect(Interaction, const Interactions&) override {
        throw std::logic_error("Can't get incorrect phrase in a phrase game");
    }
};

class WordsFrame : public FrameOf<MultiUnitsUifHumble> {
    using FrameOf::FrameOf;

    std::vector<Units> BuildMap(const Interactions& available, std::size_t) override {
        return scene->Uif().BuildMap(available);
    }
    Units UnitsOf(Interaction interaction, std::size_t) override {
        return scene->Uif().GetUnitsForInteraction(interaction);
    }
    Phrase Prompt(const Interactions& acceptable) override { return scene->Uif().GetPrompt(acceptable); }
    Phrase Correct(Interaction last) override { return scene->Uif().GetCorrect(last); }
    Phrase Incorrect(Interaction last, const Interactions&) override { return scene->Uif().GetIncorrect(last); }
};

class StepwiseWordsFrame : public FrameOf<UnitsMultiListUifHumble> {
    using FrameOf::FrameOf;

    std::vector<Units> BuildMap(const Interactions& available, std::size_t) override {
        return scene->Uif().BuildMap(available);
    }
    Units UnitsOf(Interaction interaction, std::size_t) override {
        return scene->Uif().GetUnitsForInteraction(interaction);
    }
    void SetSelected(Interaction interaction) override { scene->Uif().SetSelected(interaction); }
    Phrase Prompt(const Interactions& acceptable) override { return scene->Uif().GetPrompt(acceptable); }
    Phrase Correct(Interaction) override { return scene->Uif().GetCorrect(); }
    Phrase Incorrect(Interaction last, const Interactions&) override { return scene->Uif().GetIncorrect(last); }
};

// Says nothing.
class SilentFrame : public FrameOf<SimpleUnitMapperShim> {
    using FrameOf::FrameOf;

    std::vector<Units> BuildMap(const Interactions& available, std::size_t accepted) override {
        return EachAlone(scene->BuildMap(available, accepted));
    }
    Units UnitsOf(Interaction interaction, std::size_t accepted) override {
        return {scene->GetUnitForInteraction(interaction, accepted)};
    }
};

} // namespace

std::unique_ptr<GameFrame> GameFrame::On(const Engine::SceneObject& object) {
    if (const auto words = object.Get<UnitsUIFHumble>()) return std::make_unique<WordFrame>(words);
    if (const auto phrase = object.Get<PhraseUIFHumble>()) return std::make_unique<PhraseFrame>(phrase);
    if (const auto words = object.Get<MultiUnitsUifHumble>()) return std::make_unique<WordsFrame>(words);
    if (const auto words = object.Get<UnitsMultiListUifHumble>()) return std::make_unique<StepwiseWordsFrame>(words);
    if (const auto words = object.Get<SimpleUnitMapperShim>()) return std::make_unique<SilentFrame>(words);
    throw std::logic_error("No UIF defined for the game");
}

} // namespace Quillo::Games
