/*
 * Checks which clips still sound after two clicks in a row over running background music, and what
 * is left once that music is stopped.
 */
#include "app/UiAudioPlayerHandler.h"

#include <gmock/gmock.h>

#include "support/Sounds.h"
#include "support/Stage.h"

namespace Quillo {
namespace {

using testing::ElementsAre;

TEST(UiAudioPlayerHandler, ClicksReplaceEachOtherWhileMusicGoesOn) {
    Stage stage(R"({"objects": []})");
    Handlers::UiAudioPlayerHandler player(stage.world);
    player.backgroundPlayer->clip = ToneClip(10, "music");
    player.OnStartPlayBackgroundMusic();
    player.OnClickPlayAudioClip(ToneClip(1, "one"));
    stage.Frame();
    player.OnClickPlayAudioClip(ToneClip(1, "two"));
    // The scene is unloaded right after the second click, before the next frame, and neither the
    // music nor "two" may stop with it.
    stage.world.scenes.Unload("test");
    stage.Frame();
    EXPECT_THAT(stage.Playing(), ElementsAre("music", "two"));
    player.StopBackgroundMusic();
    EXPECT_THAT(stage.Playing(), ElementsAre("two"));
}

} // namespace
} // namespace Quillo
