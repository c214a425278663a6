#pragma once

#include <gtest/gtest.h>

#include <string>
#include <vector>

#include "app/lesson/GameRun.h"
#include "support/Stage.h"
#include "units/answers/InteractionOverlay.h"
#include "units/answers/InteractionToUnitMapperService.h"

namespace Quillo::Games {

// "Red Blue", or "Thing Thing" when no mascots are touched
inline std::string TextOf(const Interactions& answers) {
    std::string text;
    for (const Interaction& answer : answers) {
        const auto* mascot = answer.As<QuilloInteraction>();
        text += (text.empty() ? "" : " ") + std::string(mascot ? Engine::NameOf(mascot->color) : "Thing");
    }
    return text;
}

// "Dog Cat"
inline std::string TextOf(const Units& units) {
    std::string text;
    for (const Unit& unit : units) text += (text.empty() ? "" : " ") + std::string(unit.UnitValue());
    return text;
}

// A stage with the services of a game. Its log tells as well what the lesson hears of the game, and how that leaves.
class GameStage : public Stage {
    struct Overlay : Engine::Object, Handlers::ILoadingHandler {
        void ShowLoading() override {}
        void HideLoading() override { Engine::Log::Info("the game is seen"); }
    };

    struct Navigator : Engine::Object, GameLoading::IGameNavigator {
        void Skip() override { Engine::Log::Info("skipped"); }
        void Reset() override { Engine::Log::Info("reset"); }
        void Quit() override { Engine::Log::Info("quit"); }
        void ExitGame() override { Engine::Log::Info("the game has ended"); }
        void PassOver() override { Engine::Log::Info("passed over"); }
    };

    template <class T, class... Contracts>
    T& Bind() {
        world.services->Bind<T, Contracts...>();
        return world.services->Get<T>();
    }

public:
    Services::LessonActionsService& lesson = Bind<Services::LessonActionsService>();
    Overlays::InteractionOverlay& answers = Bind<Overlays::InteractionOverlay>();
    Overlays::GameUiOverlay& menu = Bind<Overlays::GameUiOverlay>();

    GameStage() {
        world.services->BindInstance(world);
        Bind<Services::InteractionToUnitMapperService>();
        Bind<Overlay, Handlers::ILoadingHandler>();
        Bind<GameLoading::GameLoadingConfigurationService>();
        Bind<Navigator>();
        BeginGame();
    }

    // The last one has left. Without a navigator, the next one can't.
    void BeginGame(bool hasNavigator = true) {
        world.services->Get<GameLoading::GameLoadingConfigurationService>().Load(
            {.gameNavigator = hasNavigator ? &world.services->Get<Navigator>() : nullptr,
             .metadata = std::make_shared<Curriculum::GameConfiguration>()});
        Bind<GameLoading::GameRun>();
    }

    // The child chooses a mascot.
    void Answer(QuilloColors mascot) {
        answers.Send(QuilloInteraction{QuilloEvents::Found, mascot});
        Frame();
    }

private:
    using Prompt = const Phrase&;

    static std::string After(Prompt prompt) { return prompt ? " after " + std::string(prompt.UnitValue()) : ""; }

    const std::vector<Engine::Connection> connections = [this] {
        std::vector<Engine::Connection> made;
        made.push_back(lesson.OnStartedGame.Connect([] { Engine::Log::Info("started"); }));
        made.push_back(lesson.OnAcceptedInteraction.Connect(
            [](Interaction answer, const Interactions& right, const Interactions& all, Prompt prompt) {
                Engine::Log::Info("{} is right, of {} in {}{}", TextOf({answer}), TextOf(right), TextOf(all),
                                  After(prompt));
            }));
        made.push_back(lesson.OnRejectedInteraction.Connect(
            [](Interaction answer, const Interactions& right, const Interactions& all, Prompt prompt) {
                Engine::Log::Info("{} is wrong, of {} in {}{}", TextOf({answer}), TextOf(right), TextOf(all),
                                  After(prompt));
            }));
        made.push_back(
            lesson.OnInactiveInteraction.Connect([](const Interactions& right, const Interactions& all, Prompt prompt) {
                Engine::Log::Info("no answer, of {} in {}{}", TextOf(right), TextOf(all), After(prompt));
            }));
        return made;
    }();
};

} // namespace Quillo::Games
