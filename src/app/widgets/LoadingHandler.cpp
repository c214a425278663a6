/*
 * Runs a loading cover with two routines. Animate lights the squares in endless rounds and uses
 * the round number to bring in the cover by stages, while Uncover waits for missing pictures and
 * then takes it down. ShowLoading cancels an uncovering that is under way, so the latest call
 * wins.
 */
#include "app/widgets/LoadingHandler.h"

#include "app/Colors.h"
#include "engine/draw/Drawing.h"
#include "engine/scene/ClassTable.h"
#include "engine/scene/World.h"

namespace Quillo::Handlers {

using namespace Engine;

COMPONENT(LoadingHandler, Component,
          FIELDS(blocker, animatingScreen, loadingScreen, squares, wipe) OPERATIONS(ShowLoading, HideLoading))
COMPONENT(LoadingAnimationHandler, Component, FIELDS(squares))

namespace {

Routine LightInTurn(std::vector<Ref<Image>> squares, std::vector<Colour> colours) {
    // Without this wait an empty list would let the endless loops that call this spin without ever
    // giving up the frame.
    if (squares.empty()) co_await NextFrame();
    for (std::size_t i = 0; i < squares.size(); ++i) {
        // Squares beyond the list of colours light up black.
        const Colour colour = i < colours.size() ? colours[i] : Colour{0, 0, 0};
        squares[i]->colour = colour;
        co_await Seconds(0.25);
        squares[i]->colour = colour.WithAlpha(0.2f);
    }
}

} // namespace

// A screen that is covered already stays as it is.
void LoadingHandler::ShowLoading() {
    uncovering.Stop();
    loadingScreen->SetActive(true);
    // A running animation is kept, so its round count doesn't start over.
    if (!animating.IsRunning()) animating = StartRoutine(Animate());
}

void LoadingHandler::HideLoading() {
    uncovering.Stop();
    uncovering = StartRoutine(Uncover());
}

// Nothing can be touched before it is to be seen.
Routine LoadingHandler::Uncover() {
    co_await Until([this] { return !world.System<Drawing>().LacksPictures(); });
    animating.Stop();
    loadingScreen->SetActive(false);
    if (wipe) co_await wipe->AnimateDoubleDown();
}

float LoadingHandler::Cover() {
    if (!wipe) return 0;
    StartRoutine(wipe->AnimateDown());
    return 0.35f;
}

Routine LoadingHandler::Animate() {
    animatingScreen->SetActive(false);
    ToggleBlocker(true);
    // With four squares a round takes 4 x 0.25 = 1 second: the blocker darkens after one second
    // and the picture appears after two. Other numbers of squares shift these times.
    for (int round = 0;; ++round) {
        if (round == 1) ToggleBlocker(false);
        if (round == 2) animatingScreen->SetActive(true);
        co_await LightInTurn(squares, {Colors::Blue, Colors::Yellow, Colors::Red, Colors::Green});
    }
}

// Hiding only makes the blocker transparent. It stays enabled, so it can still catch touches.
void LoadingHandler::ToggleBlocker(bool hide) {
    if (blocker) blocker->colour = {0, 0, 0, hide ? 0 : 0.5f};
}

Routine LoadingAnimationHandler::Animate() {
    Log::Info("Start loading");
    for (;;) {
        Log::Info("Iterate every second");
        co_await LightInTurn(squares, {Colors::Orange, Colors::Green, Colors::Yellow, Colors::Red});
    }
}

} // namespace Quillo::Handlers
