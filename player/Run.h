#pragma once

#include <iostream>
#include <memory>
#include <optional>

#include "engine/draw/Window.h"
#include "engine/scene/World.h"
#include "player/Host.h"
#include "player/Options.h"

namespace Player {

// Plays lessons, or shows a scene, as the options say.
class Run {
    const Options options;
    std::optional<Engine::Window> window; // outlives the world

public:
    explicit Run(Options options, std::ostream& output = std::cout);
    // Plays what a real host app sends, for as long as that runs.
    Run(Options options, std::shared_ptr<Engine::IPlatform> app);

    // Makes the built-in child, where that is linked in, as into the program. It plays for as long as the world lives.
    using ChildMaker = std::shared_ptr<Engine::Object> (*)(Engine::World& world, const std::vector<Answers>& answers);
    static inline ChildMaker makeChild = nullptr;

    // Whether the host got what it asked for. Ends when it has its record back or the window was closed.
    bool Play();

    Engine::World world;

private:
    void Prepare();
    void OpenScreen();
    void LetChildPlay();
    bool IsFirstPictureDue() const;
    void StandStill();
    void Leave();
    bool IsOver() const;
    void SavePicture();

    std::shared_ptr<Host> host;            // none for a single scene, or when there is a real one
    std::shared_ptr<Engine::Object> child; // none when somebody else plays
    Engine::RoutineHandle playing;
};

} // namespace Player
