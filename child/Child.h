#pragma once

#include <optional>
#include <string>
#include <vector>

#include "app/lesson/AskingGame.h"
#include "app/widgets/ParentalGate.h"
#include "child/Witness.h"
#include "engine/input/Input.h"
#include "engine/scene/World.h"
#include "player/Options.h"
#include "speech/video/VideoTask.h"

namespace Player {

// Plays the games by touching the screen.
class Child : public Engine::Object {
public:
    Child(Engine::World& world, std::vector<Answers> answers);

private:
    // What it touches, and where it takes that, if it does.
    struct Way {
        Engine::Ref<Engine::SceneObject> object;
        Engine::Ref<Engine::SceneObject> target;
        Quillo::Interaction answer = {};
    };

    // Meets one question after the other, and films itself where it is asked to, for ever.
    Engine::Routine Play();
    void FindGame();
    bool IsAsked() const;
    Engine::Routine MeetQuestion(std::size_t index);
    Engine::Routine Meet(Answers way);
    Engine::Routine Answer(bool isRight);
    std::vector<Way> FindAnswers(bool isRight) const;
    Engine::Routine Give(Way answer);
    Engine::Routine Fumble();
    Engine::Routine Meddle();
    void Touch(int finger, Engine::Touch::Phase phase, glm::vec2 place);
    Engine::Routine Pause();
    Engine::Routine Leave(std::string button);
    Engine::Routine Pass(Engine::Ref<Quillo::Handlers::ParentalGate> gate);
    Engine::Routine Choose(std::string button); // of the menu
    Engine::Routine Film();
    Engine::Routine Press(std::string button);

    Engine::World& world;
    const std::vector<Answers> answers;
    const bool isClumsy;
    std::optional<Witness> witness;                     // can't follow all fingers of a clumsy one
    std::vector<Engine::Ref<Quillo::IAskingGame>> game; // all who judge the answers
    int answered = 0;                                   // questions, right or wrong
    std::vector<Engine::Connection> lesson;
    Engine::Ref<Quillo::VideoPractice::VideoTask> videoTask; // the game, if it is one
};

} // namespace Player
