#include "units/answers/StuckGame.h"

#include "app/lesson/AskingGame.h"
#include "engine/device/Network.h"
#include "engine/input/Input.h"
#include "engine/scene/GamePause.h"
#include "engine/sound/Sound.h"

namespace Quillo::GameLoading {

using namespace Engine;

void StuckGame::Follow(Container& services) {
    watching.Stop();
    const auto configuration = services.Get<GameLoadingConfigurationService>().Current();
    // A story ends by itself, and who films itself may take its time.
    if (!configuration || configuration->isStory || configuration->state == GameStates::Practice) return;
    watching = world.StartRoutine(Watch(&services.Get<GameRun>()));
}

Routine StuckGame::Watch(Ref<GameRun> game) {
    constexpr double patience = 30, longestStory = 300; // seconds
    const GamePause& pause = world.System<GamePause>();
    const Input& input = world.System<Input>();
    const Sound& sound = world.System<Sound>();
    const Network& network = world.System<Network>(); // which may take its time to tell how well a child has spoken
    double quiet = 0, unasked = 0;
    while ((quiet < patience && unasked < longestStory) || IsAsking(world)) {
        co_await NextFrame();
        if (!game) co_return;
        const bool isHeld = !game->HasBegun() || pause.IsOn() || network.IsBusy();
        const bool isTouched = input.WentDown();
        const double frame = world.clock.FrameSeconds();
        quiet = isHeld || isTouched || !sound.Playing().empty() || quiet >= patience ? 0 : quiet + frame;
        // Music may play, and a child touch things, for ever; in a game without any questions it may.
        if (IsAsking(world) || (isTouched && !world.Find<IAskingGame>())) {
            unasked = 0;
        } else if (!isHeld) {
            unasked += frame;
        }
    }
    Log::Error("The game does not go on");
    game->PassOver();
}

} // namespace Quillo::GameLoading
