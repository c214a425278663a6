#include "child/Child.h"

#include <algorithm>
#include <chrono>
#include <cmath>
#include <thread>

#include "app/lesson/GameLoader.h"
#include "app/lesson/GameSettingsController.h"
#include "app/log/LessonActionsService.h"
#include "engine/base/Random.h"
#include "engine/draw/Button.h"
#include "engine/draw/Drawing.h"
#include "engine/scene/GamePause.h"
#include "player/Run.h"
#include "units/touch/AnswerGenerator.h"
#include "units/touch/DragComponent.h"

namespace Player {

using namespace Engine;
using namespace Quillo;
using Prefabs::GameSettings::GameSettingsController;

namespace {

constexpr double patience = 2; // seconds

// What a small hand does besides pointing. Each finger has its number.
ENUMERATION(Fumbles, thumb, palm, both, twice, slide, drum)
constexpr int pointing = 0, other = 1, second = 2, resting = 3;

const bool isRegistered = [] {
    Run::makeChild = [](World& world, const std::vector<Answers>& answers) -> std::shared_ptr<Object> {
        return Make<Child>(world, answers);
    };
    return true;
}();

} // namespace

Child::Child(World& world, std::vector<Answers> answers)
    : world(world), answers(std::move(answers)), isClumsy(std::ranges::count(this->answers, Answers::clumsy) > 0) {
    if (!isClumsy) {
        auto& games = world.services->Get<GameLoading::GameLoader>();
        lesson.push_back(games.loaded.Connect([this](auto&&) { witness.emplace(this->world); }));
    }
    auto& actions = world.services->Get<Services::LessonActionsService>();
    lesson.push_back(actions.OnStartedGame.Connect([this] { FindGame(); }));
    lesson.push_back(actions.OnAcceptedInteraction.Connect([this](auto&&...) { ++answered; }));
    lesson.push_back(actions.OnRejectedInteraction.Connect([this](auto&&...) { ++answered; }));
    world.StartRoutine(Play());
}

void Child::FindGame() {
    game = world.FindAll<IAskingGame>();
    videoTask = world.Find<VideoPractice::VideoTask>();
}

Routine Child::Play() {
    // A scene that is shown alone tells no lesson that its game has started.
    co_await Until([this] {
        if (game.empty() && !videoTask) FindGame();
        return !game.empty() || videoTask;
    });
    if (isClumsy) world.StartRoutine(Meddle());
    for (std::size_t question = 0;; ++question) {
        bool hasFailed = false;
        try {
            co_await MeetQuestion(question);
        } catch (const std::exception& failure) { // of the game, which others may follow
            Log::Error("The child can't play on: {}", failure.what());
            hasFailed = true;
        }
        if (hasFailed) co_await Seconds(patience);
    }
}

Routine Child::MeetQuestion(std::size_t index) {
    co_await Until([this] { return IsAsked() || videoTask; });
    FindGame(); // a scene that has opened meanwhile may judge, too
    if (videoTask) {
        co_await Film();
    } else if (index < answers.size()) {
        co_await Meet(answers[index]);
    } else if (answers.empty() || answers.back() == Answers::reset) { // who always begins again never gets on
        co_await Meet(Answers::right);
    } else {
        co_await Meet(answers.back());
    }
}

Routine Child::Meet(Answers way) {
    switch (way) {
    case Answers::right: break;
    case Answers::wrong: co_await Answer(false); break;
    case Answers::wait: co_await Seconds(45); break;
    case Answers::pause: // while it is asked, and again while its answer is acted out
        co_await Pause();
        co_await Answer(true);
        co_await Seconds(std::fmod(world.clock.Now(), 3)); // a different moment each time
        co_return co_await Pause();
    case Answers::skip: co_await Leave("Skip"); co_return;
    case Answers::reset: co_await Leave("RestartLevel"); co_return;
    case Answers::quit: co_await Leave("GoHome"); co_return;
    case Answers::clumsy: co_await Fumble(); break;
    }
    co_await Answer(true);
}

// When one has no effect, it tries the next.
Routine Child::Answer(bool isRight) {
    co_await Until([this] { return IsAsked(); });
    const int before = answered;
    for (std::size_t attempt = 0; IsAsked() && answered == before; ++attempt) {
        const std::vector<Way> ways = FindAnswers(isRight);
        if (!isRight && attempt >= 2 * ways.size()) co_return; // there is no wrong one, or none counts any more
        if (!ways.empty()) {
            const Way& way = ways[attempt % ways.size()];
            if (witness) witness->See(way.answer, way.object, isRight);
            co_await NextFrame(); // nothing moves because of the touch yet
            co_await Give(way);
        }
        const double end = world.clock.Now() + patience;
        co_await Until([&] { return !IsAsked() || answered != before || world.clock.Now() >= end; });
    }
}

bool Child::IsAsked() const {
    return std::ranges::any_of(
        game, [](const auto& judge) { return judge && judge->IsWaitingForInput() && !judge->Acceptable().empty(); });
}

std::vector<Child::Way> Child::FindAnswers(bool isRight) const {
    std::vector<Way> ways;
    const auto isWanted = [&](const Interaction& answer) {
        return isRight == std::ranges::all_of(game, [&](const auto& judge) {
                   const Interactions wanted = judge ? judge->Acceptable() : Interactions();
                   const auto takesIt = [&](const Interaction& right) { return !right || right == answer; };
                   return wanted.empty() || std::ranges::any_of(wanted, takesIt); // one that is done minds nothing
               });
    };
    for (const auto& answer : world.FindAll<AnswerGenerator>()) {
        if (isWanted(answer->Answer())) ways.push_back({answer->object, nullptr, answer->Answer()});
    }
    for (const auto& dragged : world.FindAll<DragComponent>()) {
        for (const auto& target : world.FindAll<DropComponent>()) {
            if (!isWanted(DropInteraction{dragged->dragId, target->dropId})) continue;
            ways.push_back({dragged->object, target->object, DropInteraction{dragged->dragId, target->dropId}});
        }
    }
    // What has shrunk to nothing has been used, and nobody can hit it.
    std::erase_if(ways, [](const Way& way) { return way.object->transform.LocalScale().x == 0; });
    return ways;
}

Routine Child::Fumble() {
    const glm::vec2 screen = world.System<Drawing>().screenSize;
    std::vector<Way> things = FindAnswers(true);
    for (const Way& wrong : FindAnswers(false)) things.push_back(wrong);
    const auto anywhere = [screen] { return screen * glm::vec2(Random::Float(0, 1), Random::Float(0, 1)); };
    const auto place = [&] {
        if (things.empty()) return anywhere();
        const int index = Random::Between(0, static_cast<int>(things.size()));
        return world.System<Drawing>().ToScreen(*things[static_cast<std::size_t>(index)].object);
    };
    using enum Engine::Touch::Phase;
    const auto fumble = static_cast<Fumbles>(Random::Between(0, static_cast<int>(ValuesOf<Fumbles>().size())));
    Log::Info("A small hand: {}", NameOf(fumble));
    const glm::vec2 one = place(), two = place();
    switch (fumble) {
    case Fumbles::thumb: // until the next one
    case Fumbles::palm:
        Touch(resting, Ended, one);
        Touch(resting, Began, fumble == Fumbles::palm ? one : glm::vec2(anywhere().x, 5));
        break;
    case Fumbles::both:
        Touch(pointing, Began, one);
        Touch(other, Began, two);
        co_await Seconds(0.1);
        Touch(pointing, Ended, one);
        Touch(other, Ended, two);
        break;
    case Fumbles::twice:
        for (int tap = 0; tap < 2; ++tap) {
            Touch(pointing, Began, one);
            co_await Seconds(0.07);
            Touch(pointing, Ended, one);
            co_await Seconds(0.08);
        }
        break;
    case Fumbles::slide:
        Touch(pointing, Began, one);
        for (const float part : {0.3f, 0.6f, 1.0f}) {
            co_await Seconds(0.05);
            Touch(pointing, Moved, glm::mix(one, glm::vec2(screen.x, one.y), part));
        }
        Touch(pointing, Cancelled, {screen.x, one.y});
        break;
    case Fumbles::drum:
        for (int tap = 0; tap < 6; ++tap) {
            const glm::vec2 hit = anywhere();
            Touch(tap % 2 ? pointing : other, Began, hit);
            co_await Seconds(0.05);
            Touch(tap % 2 ? pointing : other, Ended, hit);
        }
        break;
    }
    co_await NextFrame();
}

// A second child hits anything at any moment, also the button that opens the menu, and closes that some time later.
Routine Child::Meddle() {
    const GamePause& pause = world.System<GamePause>();
    for (;;) {
        co_await Seconds(Random::Float(0.1f, pause.IsOn() ? 12 : 4));
        if (videoTask) continue; // who films itself is alone
        glm::vec2 place = world.System<Drawing>().screenSize * glm::vec2(Random::Float(0, 1), Random::Float(0, 1));
        if (pause.IsOn() || Random::Between(0, 4) == 0) {
            const bool isAtGate = world.Find<Handlers::ParentalGate>() != nullptr;
            const std::string wanted = isAtGate ? "Close" : pause.IsOn() ? "Resume" : "Icon";
            for (const Ref<Button>& button : world.FindAll<Button>()) {
                const bool isInMenu = button->object->GetAbove<GameSettingsController>() != nullptr;
                if (isInMenu && button->object->name == wanted)
                    place = world.System<Drawing>().ToScreen(*button->object);
            }
            Log::Info("A small hand: {}", wanted);
        }
        Touch(second, Engine::Touch::Phase::Began, place);
        co_await Seconds(0.07);
        Touch(second, Engine::Touch::Phase::Ended, place);
    }
}

Routine Child::Pause() {
    const auto menu = world.Find<GameSettingsController>();
    co_await Choose("Icon");
    co_await Seconds(3);
    if (!menu && !world.System<GamePause>().IsOn()) co_return; // the game was leaving
    co_await Choose("Resume");
    co_await Seconds(0.6); // looks where the game is
}

Routine Child::Leave(std::string button) {
    co_await Choose("Icon");
    co_await Choose(std::move(button));
    if (const auto gate = world.Find<Handlers::ParentalGate>()) co_await Pass(gate);
    co_await Until([this] { return !IsAsked(); });
}

// With the help of a parent.
Routine Child::Pass(Ref<Handlers::ParentalGate> gate) {
    co_await Seconds(0.5);
    const std::string product =
        std::to_string(std::stoi(gate->equationFirstNumber->text) * std::stoi(gate->equationSecondNumber->text));
    for (const Ref<Button>& button : world.FindAll<Button>()) {
        const auto label = button->object->GetBelow<Label>();
        if (!label.empty() && label.front()->text == product) co_await Give({button->object, nullptr});
    }
    co_await Choose("ButtonSubmit");
}

Routine Child::Choose(std::string name) {
    co_await Seconds(0.5); // looks where the buttons are
    for (const Ref<Button>& button : world.FindAll<Button>()) {
        if (button->object->name == name && button->object->GetAbove<GameSettingsController>()) {
            co_await Give({button->object, nullptr});
            co_return;
        }
    }
    Log::Error("The menu has no button \"{}\"", name);
}

// Tries once and stops, then records a video, looks at it and records another, which it sends.
Routine Child::Film() {
    const Ref<VideoPractice::LessonPracticeShareController> share = videoTask->shareController;
    const auto isReady = [share] {
        if (!share || share->State() != VideoPractice::VideoStates::Loading) return true;
        std::this_thread::sleep_for(std::chrono::milliseconds(5)); // videos are written in real time
        return false;
    };
    co_await Press("Record");
    co_await Seconds(2);
    co_await Press("Stop");
    for (const char* choice : {"Again", "Send"}) {
        co_await Press("Record");
        co_await Until([share] { return !share || share->object->IsActive(); });
        co_await Until(isReady);
        if (!videoTask) co_return; // there was no video
        co_await Press("Watch");
        co_await Seconds(3);
        co_await Press(choice);
    }
    co_await Until([this] { return !videoTask; });
}

Routine Child::Press(std::string name) {
    co_await Seconds(0.5);
    for (const Ref<Button>& button : world.FindAll<Button>()) {
        if (button->object->name != name || !button->interactable) continue;
        const glm::vec2 place = world.System<Drawing>().ToScreen(*button->object);
        co_await Give({button->object, nullptr});
        if (!isClumsy) co_return;
        co_await Seconds(0.1);
        Touch(pointing, Engine::Touch::Phase::Began, place); // again
        Touch(pointing, Engine::Touch::Phase::Ended, place);
        co_return;
    }
    Log::Error("There is no button \"{}\" that can be pressed", name);
}

Routine Child::Give(Way answer) {
    co_await Until([this] { return !isClumsy || !world.System<GamePause>().IsOn(); });
    if (!answer.object) co_return;
    using enum Engine::Touch::Phase;
    const auto place = [this](const Ref<SceneObject>& thing) { return world.System<Drawing>().ToScreen(*thing); };
    glm::vec2 finger = place(answer.object);
    Touch(pointing, Began, finger);
    co_await NextFrame();
    if (answer.target) {
        finger = place(answer.target);
        Touch(pointing, Moved, finger);
        co_await Seconds(0.2); // until it lies there
    }
    Touch(pointing, Ended, finger);
    co_await NextFrame();
}

void Child::Touch(int finger, Engine::Touch::Phase phase, glm::vec2 place) {
    world.System<Input>().Add(Engine::Touch{finger, phase, place});
}

} // namespace Player
