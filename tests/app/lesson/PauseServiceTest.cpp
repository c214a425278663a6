/*
 * Checks that a listener that throws neither keeps the other listeners from being told nor
 * disturbs the caller, and that its message lands in the log on each pause.
 */
#include "app/lesson/PauseService.h"

#include <gtest/gtest.h>

#include "support/Stage.h"

namespace Quillo {
namespace {

using Engine::Connection;

TEST(PauseService, TellsEverybodyEachTimeWhateverOneOfThemDoes) {
    Stage stage;
    PauseService pause;
    // Nobody is connected yet, so this first pause adds nothing to told.
    pause.OnGamePaused();
    int told = 0;
    const Connection failing = pause.GamePaused.Connect([] { throw std::runtime_error("I can't stop"); });
    const Connection counting = pause.GamePaused.Connect([&] { ++told; });
    pause.OnGamePaused();
    pause.OnGamePaused();
    pause.OnGameResumed();
    EXPECT_EQ(told, 2);
    EXPECT_EQ(stage.TakeLog(), (std::vector<std::string>{"I can't stop", "I can't stop"}));
}

} // namespace
} // namespace Quillo
