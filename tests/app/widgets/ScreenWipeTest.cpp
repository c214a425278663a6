#include "app/widgets/ScreenWipe.h"

#include <gtest/gtest.h>

#include "support/Stage.h"

namespace Quillo {
namespace {

using namespace Engine;
using UI::ScreenWipe;

TEST(ScreenWipe, MovesOnlyWhereItCan) {
    Stage stage("wipe");
    auto& wipe = stage.Get<ScreenWipe>();
    const struct {
        Routine (ScreenWipe::*move)();
        bool moves;
        float height; // of the blind, where it then is
    } steps[] = {
        {&ScreenWipe::AnimateUp, false, 1},         {&ScreenWipe::AnimateDown, true, 0},
        {&ScreenWipe::AnimateDown, false, 0},       {&ScreenWipe::AnimateUp, true, 1},
        {&ScreenWipe::AnimateDoubleDown, false, 1}, {&ScreenWipe::AnimateDown, true, 0},
        {&ScreenWipe::AnimateDoubleDown, true, -1}, {&ScreenWipe::AnimateDown, true, 0},
    };
    for (const auto& [move, moves, height] : steps) {
        const RoutineHandle handle = wipe.StartRoutine((wipe.*move)());
        EXPECT_EQ(handle.IsRunning(), moves);
        stage.Play(1.1);
        EXPECT_FALSE(handle.IsRunning());
        EXPECT_NEAR(stage["Blind"].transform.LocalPosition().y, height * 1200, 1);
    }
}

} // namespace
} // namespace Quillo
