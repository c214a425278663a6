#include <gtest/gtest.h>

#include "app/lesson/GameUiOverlay.h"
#include "engine/sound/AudioSource.h"
#include "support/Sounds.h"
#include "support/Stage.h"

namespace Quillo::Functions {
namespace {

using namespace Engine;

TEST(Liveliness, FiguresMoveInTurnAndTheSpeakerWhileItIsHeard) {
    Stage stage;
    stage.world.services->Bind<Overlays::GameUiOverlay>();
    stage.Load(R"({"objects": [
        {"name": "Game", "AudioSource": {}, "Liveliness": {"voices": ["."], "rest": 2}},
        {"name": "bear", "Animator": {"layers": [{
            "Speak": {"seconds": 0.3, "motions": [{"object": ".", "position": [[0, 0, 0], [0.3, 0, 1]]}]},
            "Idle": {"seconds": 0.3, "motions": [{"object": ".", "turn": [[0, 0], [0.3, 10]]}]}}]}},
        {"name": "cube", "Animator": {"layers": [{
            "Idle": {"seconds": 0.3, "motions": [{"object": ".", "turn": [[0, 0], [0.3, 10]]}]}}]}}]})");
    const auto moved = [&](double seconds) {
        for (const char* name : {"bear", "cube"}) {
            stage[name].transform.SetLocalPosition({});
            stage[name].transform.SetLocalRotation({});
        }
        stage.Play(seconds);
        std::string all;
        if (stage["bear"].transform.LocalPosition().y > 0) all += "bear speaks ";
        for (const std::string name : {"bear", "cube"}) {
            if (stage[name].transform.LocalRotation().z > 0) all += name + " idles ";
        }
        return all;
    };
    EXPECT_EQ(moved(1), "bear idles ");
    EXPECT_EQ(moved(0.9), "");
    EXPECT_EQ(moved(1), "cube idles ");

    auto& voice = stage.Get<AudioSource>();
    voice.clip = ToneClip(2);
    voice.Play();
    EXPECT_EQ(moved(2.2), "bear speaks ");
    EXPECT_EQ(moved(1.7), "");
    stage.world.services->Get<Overlays::GameUiOverlay>().Pause();
    EXPECT_EQ(moved(4), "");
    stage.world.services->Get<Overlays::GameUiOverlay>().Resume();
    EXPECT_EQ(moved(1), "bear idles ");
    stage["cube"].transform.SetLocalScale({0, 0, 1}); // it has gone
    EXPECT_EQ(moved(2), "bear idles ");
}

} // namespace
} // namespace Quillo::Functions
