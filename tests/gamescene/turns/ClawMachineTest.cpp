#include <gmock/gmock.h>

#include <fmt/ranges.h>

#include "animation/characters/QuilloEventGenerator.h"
#include "engine/draw/Label.h"
#include "engine/physics/Collider.h"
#include "engine/scene/ClassTable.h"
#include "engine/scene/SceneFile.h"
#include "gamescene/GameStage.h"
#include "gamescene/turns/ClawMachineActivityController.h"
#include "support/Sounds.h"

namespace Quillo::Games {
namespace {

using namespace Engine;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

// Writes to the log what it does, and takes a tenth of a second for it.
template <class Role>
class Scripted : public Role {
public:
    std::string fails; // when it should do this

protected:
    Routine Do(std::string what) {
        if (!fails.empty() && what.starts_with(fails)) throw std::runtime_error("it is broken");
        Log::Info("{} {}", this->object->name, what);
        return Work();
    }
    Routine Work() { co_await Seconds(0.1); }

    Routine AnimateCorrect(Interaction, Unit unit) override { return Do(fmt::format("acts {}", unit.UnitValue())); }
    Routine AnimateIncorrect(Interaction, Unit unit) override { return Do(fmt::format("denies {}", unit.UnitValue())); }
    Routine AnimateFinish() override { return Do("finishes"); }
    Routine Set(Interactions answers, Units units) override {
        return Do(fmt::format("sets {}: {}", TextOf(answers), TextOf(units)));
    }
};

class ScriptedPanel : public Scripted<ControlPanelRole> {
    Routine AnimateStart() override { return Do("starts"); }
    Routine ActivateInput() override { return Do("opens"); }
};

class ScriptedMachine : public Scripted<MachineRole> {
    Routine Reset() override { return Do("resets"); }
};

class ScriptedCanvas : public CanvasRole {
    Routine UpdateCanvas(Interaction, Unit) override { co_return; }
    void Reset() override { Log::Info("Canvas resets"); }
    Routine UpdateCanvas(Phrase phrase) override {
        Log::Info("Canvas shows {}", phrase.UnitValue());
        co_return;
    }
};

// Every phrase takes a second.
class ScriptedPhrases : public PhraseAssetManager {
    PackagedClipPtr Say(const Phrase& phrase) const override {
        Log::Info("Voice says {}", phrase.UnitValue());
        return Make<PackagedClipSingle>(ToneClip(1, std::string(phrase.UnitValue())));
    }
};

// Offers only blue, and wants red.
class UnfairCollection : public InteractionCollectionHumble {
public:
    void Construct(Services::InteractionToUnitMapperService& service) { mapper = &service; }

private:
    struct Judge : InteractionList {
        using InteractionList::InteractionList;
        InteractionsPtr AvailableInteractions() const override {
            return std::make_shared<Interactions>(Interactions{QuilloInteraction{{}, QuilloColors::Blue}});
        }
    };

    std::shared_ptr<IInteractionCollection> Build() const override {
        return std::make_shared<Judge>(Interactions{QuilloInteraction{{}, QuilloColors::Red}}, false, *mapper);
    }

    Ref<Services::InteractionToUnitMapperService> mapper;
};

COMPONENT(ScriptedPanel, ControlPanelRole, FIELDS(fails))
COMPONENT(ScriptedMachine, MachineRole, FIELDS(fails))
COMPONENT(ScriptedCanvas, CanvasRole)
COMPONENT(ScriptedPhrases, PhraseAssetManager)
COMPONENT(UnfairCollection, InteractionCollectionHumble)

class ClawMachine : public testing::Test {
protected:
    // One of the two games that the scene has.
    void Load(const char* game = "Game") {
        stage.world.scenes.Define("claw machine", ReadSceneFile("tests/gamescene/ClawMachine.json"));
        stage.Load("claw machine");
        stage[game].SetActive(true);
    }

    Controllers::GameStateController& Game() { return stage.Get<Controllers::GameStateController>(); }
    void PlayUntilInput() {
        stage.PlayUntil([&] { return Game().IsWaitingForInput(); });
    }
    void Answer(QuilloColors mascot) {
        PlayUntilInput();
        stage.Answer(mascot);
    }
    // All answers are right.
    void PlayToTheEnd() {
        Answer(QuilloColors::Red);
        Answer(QuilloColors::Blue);
        stage.PlayUntil([&] { return Game().IsFinished(); });
    }
    std::string Journal() { return fmt::format("{}", fmt::join(stage.TakeLog(), ", ")); }

    GameStage stage;
};

TEST_F(ClawMachine, LeadsAGameFromItsStartToItsEnd) {
    Load();
    PlayUntilInput();
    EXPECT_EQ(Journal(),
              "the game is seen, started, Panel starts, Start, Canvas resets, Machine resets, "
              "Panel sets Red Blue: Dog Cat, Machine sets Red: Dog, Voice says WhereIs, Panel opens, NextInput");
    Answer(QuilloColors::Blue);
    PlayUntilInput();
    EXPECT_EQ(
        Journal(),
        "Blue is wrong, of Red in Red Blue after WhereIs, Panel denies Cat, Machine denies Cat, Voice says NoNot, "
        "IncorrectAnswer, Canvas resets, Machine resets, "
        "Panel sets Red Blue: Dog Cat, Machine sets Red: Dog, Voice says WhereIs, Panel opens, NextInput");
    PlayToTheEnd();
    EXPECT_EQ(
        Journal(),
        "Red is right, of Red in Red Blue after WhereIs, Panel acts Dog, Machine acts Dog, Canvas shows HereIs, "
        "Voice says HereIs, Done, CorrectAnswer, Canvas resets, Machine resets, "
        "Panel sets Red Blue: Dog Cat, Machine sets Blue: Cat, Voice says WhereIs, Panel opens, NextInput, "
        "Blue is right, of Blue in Red Blue after WhereIs, Panel acts Cat, Machine acts Cat, Canvas shows HereIs, "
        "Voice says HereIs, Done, CorrectAnswer, Panel finishes, Machine finishes, Finish, Exit, the game has ended");
    EXPECT_EQ(stage.Get<Label>("Stars").text, "2");
}

TEST_F(ClawMachine, AsksAgainUntilTheChildAnswers) {
    Load();
    PlayUntilInput();
    stage.TakeLog();
    stage.Play(4.5);
    EXPECT_THAT(stage.Playing(), ElementsAre("WhereIs"));
    stage.Play(1);
    EXPECT_THAT(stage.Playing(), IsEmpty());
    EXPECT_EQ(Journal(), "no answer, of Red in Red Blue after WhereIs, Inactivity timeout: 1");
    stage.Play(4);
    EXPECT_THAT(stage.Playing(), ElementsAre("WhereIs"));
    stage.menu.Pause();
    EXPECT_THAT(stage.Playing(), IsEmpty());
    stage.menu.Resume();
    EXPECT_THAT(stage.Playing(), ElementsAre("WhereIs"));
    stage.Answer(QuilloColors::Blue);
    EXPECT_THAT(stage.Playing(), IsEmpty());

    PlayUntilInput();
    stage.Play(1);
    Answer(QuilloColors::Blue);
    PlayUntilInput();
    stage.TakeLog();
    stage.Play(4.9);
    EXPECT_EQ(Journal(), "") << "of the time before the last answer";
    stage.Play(0.2);
    EXPECT_EQ(Journal(), "no answer, of Red in Red Blue after WhereIs, Inactivity timeout: 3");
}

TEST_F(ClawMachine, TakesOneAnswerOfThoseOnOfferAtATime) {
    Load();
    stage.Answer(QuilloColors::Red);
    stage.Play(1);
    stage.Answer(QuilloColors::Red);
    PlayUntilInput();
    stage.menu.Pause();
    stage.Answer(QuilloColors::Red);
    stage.menu.Resume();
    stage.Answer(QuilloColors::Green);
    EXPECT_TRUE(Game().IsWaitingForInput());
    stage.answers.Send(QuilloInteraction{{}, QuilloColors::Blue});
    stage.answers.Send(QuilloInteraction{{}, QuilloColors::Red});
    PlayUntilInput();
    EXPECT_THAT(Journal(), AllOf(HasSubstr("Blue is wrong"), Not(HasSubstr("is right"))));
}

TEST_F(ClawMachine, GoesOnWhenAnActorFails) {
    for (const char* fault : {"starts", "resets", "opens", "denies", "acts", "finishes"}) {
        SCOPED_TRACE(fault);
        Load();
        stage.Get<ScriptedPanel>().fails = stage.Get<ScriptedMachine>().fails = fault;
        stage.Get<Controllers::ClawMachineActivityController>().canvas = nullptr;
        Answer(QuilloColors::Blue);
        PlayToTheEnd();
        EXPECT_THAT(Journal(), AllOf(HasSubstr("ClawMachineActivityController of Game: it is broken"),
                                     testing::EndsWith("the game has ended")));
        stage.world.scenes.Unload("claw machine");
        stage.BeginGame();
    }
}

TEST_F(ClawMachine, CountsARightAnswerWhateverItsListenersDo) {
    const auto listener =
        stage.lesson.OnAcceptedInteraction.Connect([](auto&&...) { throw std::runtime_error("a full disk"); });
    Load();
    PlayToTheEnd();
    EXPECT_THAT(Journal(), AllOf(HasSubstr("a full disk"), testing::EndsWith("the game has ended")));
    EXPECT_EQ(stage.Get<Label>("Stars").text, "2");
}

TEST_F(ClawMachine, IsLeftWhenItCannotBePlayed) {
    Load();
    stage.Get<Controllers::ClawMachineActivityController>().uifHumble = nullptr;
    stage.Play(1);
    EXPECT_THAT(Journal(), AllOf(HasSubstr("ClawMachineActivityController.uifHumble of Game is absent"),
                                 testing::EndsWith("passed over")));

    stage.world.scenes.Unload("claw machine");
    stage.BeginGame();
    Load();
    stage.Get<ScriptedPanel>().fails = "sets";
    stage.Play(1);
    EXPECT_THAT(Journal(), testing::EndsWith("it is broken, passed over")) << "there may be nothing to touch";
}

TEST_F(ClawMachine, DoesNotAskForWhatTheChildCannotChoose) {
    Load();
    Game().interactionCollectionHumble = &stage["Game"].Add<UnfairCollection>();
    PlayUntilInput();
    EXPECT_THAT(Journal(), HasSubstr("Panel sets Blue: Dog, Machine sets : "));
}

TEST_F(ClawMachine, LeavesAsTheMenuSays) {
    Load();
    PlayUntilInput();
    stage.TakeLog();
    stage.menu.Skip();
    stage.menu.Quit();
    stage.Play(1);
    EXPECT_EQ(Journal(), "skipped");
}

TEST_F(ClawMachine, SaysWhenThereIsNoWayOut) {
    stage.BeginGame(false);
    Load();
    PlayToTheEnd();
    EXPECT_THAT(Journal(), testing::EndsWith("No Game Navigator"));
}

TEST_F(ClawMachine, PraisesWithNoMoreThanAStarInAPlainGame) {
    Load("PlainGame");
    PlayToTheEnd();
    EXPECT_THAT(Journal(), AllOf(HasSubstr("started, Start, Canvas resets"),
                                 HasSubstr("Panel acts Dog, Machine acts Dog, CorrectAnswer")));
    EXPECT_EQ(stage.Get<Label>("Stars").text, "2");
}

} // namespace
} // namespace Quillo::Games
