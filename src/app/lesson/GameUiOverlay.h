#pragma once

#include "engine/scene/Event.h"

namespace Quillo::Overlays {

// Carries the commands of the menu to the game that is played. It remembers nothing. One listener's failure keeps no
// other from hearing, nor the menu open.
class GameUiOverlay : public Engine::Object {
public:
    Engine::Event<> OnPaused;
    Engine::Event<> OnResumed;
    Engine::Event<> OnExited;
    Engine::Event<> OnQuit;
    Engine::Event<> OnSkip;
    Engine::Event<> OnReset;

    void Pause() { OnPaused.RaiseToAll(); }
    void Resume() { OnResumed.RaiseToAll(); }
    void Exit() { OnExited.RaiseToAll(); }
    void Skip() { OnSkip.RaiseToAll(); }
    void Quit() { OnQuit.RaiseToAll(); }
    void Reset() { OnReset.RaiseToAll(); }
};

} // namespace Quillo::Overlays
