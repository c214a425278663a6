#include "player/Child.h"

#include <algorithm>

#include "app/lesson/GameSettingsController.h"
#include "app/log/LessonActionsService.h"
#include "engine/draw/Button.h"
#include "engine/draw/Drawing.h"
#include "engine/input/Input.h"
#include "units/AnswerGenerator.h"

namespace Player {

using namespace Engine;
using namespace Quillo;
using Prefabs::GameSettings::GameSettingsController;

namespace {

constexpr double patience = 2; // seconds

} // namespace

Child::Child(World& world, std::vector<Answers> answers) : world(world), answers(std::move(answers)) {
    auto& actions = world.services->Get<Services::LessonActionsService>();
    lesson.push_back(actions.OnStartedGame.Connect([this] { game = this->world.Find<Games::IAskingGame>(); }));
    lesson.push_back(actions.OnAcceptedInteraction.Connect([this](auto&&...) { ++answered; }));
    lesson.push_back(actions.OnRejectedInteraction.Connect([this](auto&&...) { ++answered; }));
}

Routine Child::Play() {
    for (std::size_t question = 0;; ++question) {
        co_await Until([this] { return IsAsked(); });
        if (question < answers.size()) {
            co_await Meet(answers[question]);
        } else if (answers.empty() || answers.back() == Answers::reset) { // who always begins again never gets on
            co_await Meet(Answers::right);
        } else {
            co_await Meet(answers.back());
        }
    }
}

Routine Child::Meet(Answers way) {
    switch (way) {
    case Answers::right: break;
    case Answers::wrong: co_await Answer(false); break;
    case Answers::wait: co_await Seconds(6); break;
    case Answers::pause:
        co_await Choose("Icon");
        co_await Seconds(3);
        co_await Choose("Resume");
        break;
    case Answers::skip: co_await Leave("Skip"); co_return;
    case Answers::reset: co_await Leave("RestartLevel"); co_return;
    case Answers::quit: co_await Leave("GoHome"); co_return;
    }
    co_await Answer(true);
}

// What has no effect is tried again.
Routine Child::Answer(bool isRight) {
    co_await Until([this] { return IsAsked(); });
    const int before = answered;
    while (IsAsked() && answered == before) {
        const Ref<SceneObject> answer = FindAnswer(isRight);
        if (!answer && !isRight) co_return; // there is no wrong one
        co_await Tap(answer);
        const double end = world.clock.Now() + patience;
        co_await Until([&] { return !IsAsked() || answered != before || world.clock.Now() >= end; });
    }
}

Ref<SceneObject> Child::FindAnswer(bool isRight) const {
    const Interactions right = game->Acceptable();
    for (const auto& answer : world.FindAll<AnswerGenerator>()) {
        if ((std::ranges::find(right, answer->Answer()) != right.end()) == isRight) return answer->object;
    }
    return nullptr;
}

Routine Child::Leave(std::string button) {
    co_await Choose("Icon");
    co_await Choose(std::move(button));
    co_await Until([this] { return !IsAsked(); });
}

Routine Child::Choose(std::string name) {
    co_await Seconds(0.5); // looks where the buttons are
    for (const Ref<Button>& button : world.FindAll<Button>()) {
        if (button->object->name == name && button->object->GetAbove<GameSettingsController>()) {
            co_await Tap(button->object);
            co_return;
        }
    }
    Log::Error("The menu has no button \"{}\"", name);
}

Routine Child::Tap(Ref<SceneObject> object) {
    if (!object) co_return;
    const glm::vec2 point = world.System<Drawing>().ToScreen(*object);
    for (const auto kind : {PointerChange::Kind::Pressed, PointerChange::Kind::Released}) {
        world.System<Input>().Add(PointerChange{kind, point});
        co_await NextFrame();
    }
}

} // namespace Player
