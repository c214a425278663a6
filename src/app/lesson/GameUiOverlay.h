#pragma once

#include "engine/scene/Event.h"

namespace Quillo::Overlays {

// Carries the commands of the menu to the game that is played. It remembers nothing.
class GameUiOverlay : public Engine::Object {
public:
    Engine::Event<> OnPaused;
    Engine::Event<> OnResumed;
    Engine::Event<> OnExited;
    Engine::Event<> OnQuit;
    Engine::Event<> OnSkip;
    Engine::Event<> OnReset;

    void Pause() { OnPaused.Raise(); }
    void Resume() { OnResumed.Raise(); }
    void Exit() { OnExited.Raise(); }
    void Skip() { OnSkip.Raise(); }
    void Quit() { OnQuit.Raise(); }
    void Reset() { OnReset.Raise(); }
};

} // namespace Quillo::Overlays
