#pragma once

#include <string>
#include <vector>

#include "engine/scene/World.h"
#include "gamescene/AskingGame.h"
#include "player/Options.h"

namespace Player {

// Plays the games by touching the screen.
class Child : public Engine::Object {
public:
    Child(Engine::World& world, std::vector<Answers> answers);

    // Meets one question after the other, for ever.
    Engine::Routine Play();

private:
    bool IsAsked() const { return game && game->IsWaitingForInput(); }
    Engine::Routine Meet(Answers way);
    Engine::Routine Answer(bool isRight);
    Engine::Ref<Engine::SceneObject> FindAnswer(bool isRight) const;
    Engine::Routine Leave(std::string button);
    Engine::Routine Choose(std::string button); // of the menu
    Engine::Routine Tap(Engine::Ref<Engine::SceneObject> object);

    Engine::World& world;
    const std::vector<Answers> answers;
    Engine::Ref<Quillo::Games::IAskingGame> game;
    int answered = 0; // questions, right or wrong
    std::vector<Engine::Connection> lesson;
};

} // namespace Player
