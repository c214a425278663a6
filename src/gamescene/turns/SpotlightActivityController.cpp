#include "engine/scene/ClassTable.h"
#include "gamescene/turns/GameStateController.h"

namespace Quillo::Games::Controllers {

// A performer acts out what the child has chosen, in front of an audience, which reacts to it. The performer offers the
// choices, too.
class SpotlightActivityController : public GameStateController {
public:
    Ref<UnitsUIFHumble> uifHumble;
    Ref<AudienceRole> audience;
    Ref<SpotlightRole> spotlight;

protected:
    Routine OnNextInputState() override {
        const Question question = NextQuestion(UIF());
        spotlight->Set(question.acceptable, question.available, question.units); // without it, nothing can be answered
        co_await Try([&] { return audience->Reset(); });
        co_await Try([&] { return spotlight->Highlight(); });
        co_await Open(question.acceptable);
    }
    // The frame tells the lesson of the word, also where its phrase is not said.
    Routine OnAcceptedState(Interaction interaction) override {
        const Unit unit = UIF().GetUnitForInteraction(interaction);
        co_await Try([&] { return spotlight->AnimateCorrect(interaction, unit); });
        co_await Comment(UIF().GetCorrect(interaction),
                         Try([&] { return audience->AnimateCorrect(interaction, unit); }));
        co_await Praise(unit);
    }
    Routine OnRejectedState(Interaction interaction) override {
        const Unit unit = UIF().GetUnitForInteraction(interaction);
        co_await Try([&] { return spotlight->AnimateIncorrect(interaction, unit); });
        co_await Comment(Denial(interaction), Try([&] { return audience->AnimateIncorrect(interaction, unit); }));
    }
    Routine OnFinishedState() override {
        co_await Try([&] { return spotlight->AnimateFinish(); });
        co_await Try([&] { return audience->AnimateFinish(); });
    }
    std::vector<Ref<GameActor>> Actors() const override { return {sticker, audience, spotlight}; }

    // Asks once, and lets the child choose.
    virtual Routine Open(Interactions acceptable) {
        co_await AskOnce(UIF().GetPrompt(acceptable));
        co_await Try([&] { return spotlight->ActivateInput(); });
    }
    // The phrase and the reaction of the audience; when it has spoken, the audience reacts to that.
    virtual Routine Comment(Phrase phrase, Routine reaction) {
        co_await std::move(reaction);
        co_await Say(phrase);
    }
    virtual Phrase Denial(Interaction interaction) { return UIF().GetIncorrect(interaction, Acceptable()); }
    virtual Routine Praise(Unit unit) { return Reward(unit); }

    UnitsUIF& UIF() const { return uifHumble->UIF(); }
};

// Nothing is said, and nobody gets a sticker.
class SpotlightIndividualActivityController : public SpotlightActivityController {
protected:
    Routine Open(Interactions) override {
        co_await Try([this] { return spotlight->ActivateInput(); });
    }
    Routine Comment(Phrase, Routine reaction) override { co_await std::move(reaction); }
    Phrase Denial(Interaction) override { return {}; }
    Routine Praise(Unit) override { return CountStar(); }
};

// The audience waits until the phrase has been said.
class AudienceAfterPhraseSpotlightActivityController : public SpotlightActivityController {
protected:
    Routine Open(Interactions acceptable) override { return AskOnce(UIF().GetPrompt(acceptable)); }
    Routine Comment(Phrase phrase, Routine reaction) override {
        co_await Say(phrase);
        co_await std::move(reaction);
    }
};

COMPONENT(SpotlightActivityController, GameStateController, FIELDS(uifHumble, audience, spotlight))
COMPONENT(SpotlightIndividualActivityController, SpotlightActivityController)
COMPONENT(AudienceAfterPhraseSpotlightActivityController, SpotlightActivityController)

} // namespace Quillo::Games::Controllers
