#pragma once

#include "engine/motion/Skeleton.h"

namespace Quillo::Utilities {

// Has Bob or the baby act. Without a skeleton nothing happens.
class QuilloAnimation {
public:
    static constexpr auto animationBobCry = "cry_bob";
    static constexpr auto animationBobRun = "run_bob";
    static constexpr auto animationBobIdle = "idle_side_bob";
    static constexpr auto animationBobIdleFront = "idle_front_bob";
    static constexpr auto animationBobWalk = "walk_bob";
    static constexpr auto animationBobCatch = "catch_bob";
    static constexpr auto animationBobHappy = "happy_front_bob";
    static constexpr auto animationBobLook = "look_bob";
    static constexpr auto animationBobPull = "pull_bob";
    static constexpr auto animationBobPullIdle = "pull_idle_bob";
    static constexpr auto animationBobPullHappy = "pull_happy_bob";
    static constexpr auto animationBobPullSad = "pull_sad_bob";
    static constexpr auto animationBobPushPram = "push_pram_bob";
    static constexpr auto animationBobPushSwing = "push_swing_bob";
    static constexpr auto animationBobSad = "sad_front_bob";
    static constexpr auto animationBobSadSide = "sad_side_bob";
    static constexpr auto animationBobThrowBall = "throw_ball_bob";
    static constexpr auto animationBobWash = "wash_bob";
    static constexpr auto animationBobJump = "jump_bob";
    static constexpr auto animationBobDanceArms = "dance_arms_bob";
    static constexpr auto animationBobDanceLegs = "dance_legs_bob";
    static constexpr auto animationBobDrinkLegs = "drink_bob";
    static constexpr auto animationBobEat = "eat_bob";
    static constexpr auto animationBobSleep = "sleep_bob";
    static constexpr auto animationBobSleepLookDown = "sleep_look_down_bob";
    static constexpr auto animationBobSleepLookLeft = "sleep_look_left_bob";
    static constexpr auto animationBobSleepLookRight = "sleep_look_right_bob";
    static constexpr auto animationBobGive = "give_bob";
    static constexpr auto animationBobGiveWait = "give_wait_bob";
    static constexpr auto animationBobOpenDoor = "open_door_bob";
    static constexpr auto animationBobOpenPresent = "open_present_bob";
    static constexpr auto animationBobOpenWindow = "open_window_bob";
    static constexpr auto animationBobTakePlaceToy = "take_and_place_toy_bob";
    static constexpr auto animationBabyPushPram = "push_pram_baby";
    static constexpr auto animationBabyPushSadPram = "push_pram_sad_baby";
    static constexpr auto animationBabyPushSlide = "push_slide_baby";
    static constexpr auto animationBabyPushSwing = "push_swing_baby";
    static constexpr auto animationBabyTake = "take_baby";
    static constexpr auto animationBabyPlaying = "baby_playing";
    static constexpr auto animationBabyCryingSatSmall = "cry_baby_sat_small";
    static constexpr auto animationBabyCryingSatMedium = "cry_baby_sat_medium";
    static constexpr auto animationBabyCryingSatBig = "cry_baby_sat_big";

    explicit QuilloAnimation(Engine::Ref<Engine::Skeleton> skeleton = nullptr) : skeleton(std::move(skeleton)) {}

    void SetAnimationName(const std::string& name);
    void SetLoopValue(bool value);
    // 0 holds the pose.
    void SetTimeScale(float value);
    void ResetAnimation();
    // Plays it after what the track has already. Nothing without a skeleton.
    Engine::Skeleton::EntryPtr AddAnimation(int trackIndex, const std::string& name, bool loop, float delay);
    void SetOrderingLayer(int orderingLayer);
    // Turns to the other side; false changes nothing.
    void FlipX(bool flipValue);
    void FlipY(bool flipValue);

private:
    Engine::Ref<Engine::Skeleton> skeleton;
};

} // namespace Quillo::Utilities
