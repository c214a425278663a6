#pragma once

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
    Routine OnNextInputState() override;
    Routine OnAcceptedState(Interaction interaction) override;
    Routine OnRejectedState(Interaction interaction) override;
    Routine OnFinishedState() override;
    std::vector<Ref<GameActor>> Actors() const override { return {sticker, audience, spotlight}; }

    // Asks once, and lets the child choose.
    virtual Routine Open(Interactions acceptable);
    // The phrase and the reaction of the audience; when it has spoken, the audience reacts to that.
    virtual Routine Comment(Phrase phrase, Routine reaction);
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

} // namespace Quillo::Games::Controllers
