#include "animation/characters/BobActor.h"

#include "animation/acting/Clips.h"
#include "engine/scene/ClassTable.h"

namespace Quillo::Games {

using Engine::Skeleton;

RECORD(BobActor::Step, FIELDS(state, bob, companion, times, sound, loudness, log))
COMPONENT(BobActor, GameActor, FIELDS(bobPlayer, bob, idle, happy, sad, stance, wahoo, uhuh, sounds))

void BobActor::OnWake() {
    if (!stance.empty()) bob->SwitchAnimation(stance, true, 1); // now, so that nobody sees it without
}

void BobActor::OnStart() {
    markers = bob->React(AtMarkers());
    heard = bob->Skeleton().marker.Connect([this](const SkeletonHolder::Animation&, const std::string& marker) {
        if (const Recording* sound = sounds.Find(marker)) bobPlayer->PlayOnTop(*sound);
    });
}

Routine BobActor::Act(std::string animationName) {
    bool hasEnded = false;
    const SkeletonHolder::Animation acted = bob->SwitchAnimation(animationName, false);
    const Engine::Connection connection = bob->Skeleton().completed.Connect(
        [&](const SkeletonHolder::Animation& completed) { hasEnded |= completed == acted; });
    co_await Until([&] {
        const Skeleton& skeleton = bob->Skeleton();
        return hasEnded || acted->seconds == 0 || skeleton.animation != animationName || !skeleton.IsLive();
    });
}

void BobActor::CheckStates(const std::vector<Step>& steps, const Ref<Engine::Animator>& things) {
    for (const Step& step : steps) {
        if (things && !step.state.empty()) things->SecondsOf(step.state); // which complains
    }
}

Routine BobActor::ActOut(std::vector<Step> steps, Ref<Engine::Animator> things, Ref<BobActor> companion) {
    for (const auto& [state, bobs, companions, times, sound, loudness, log] : steps) {
        if (!log.empty()) Engine::Log::Info("{}", log);
        if (sound) bobPlayer->PlayOnTopAt(loudness, sound);
        Engine::RoutineHandle moving, accompanying;
        if (things) moving = things->StartRoutine(ShowState(things, state));
        if (companion) accompanying = companion->StartRoutine(companion->ActAgain(companions, times));
        co_await ActAgain(bobs, times);
        co_await accompanying;
        co_await moving;
    }
    if (companion && !steps.empty() && steps.back().times > 0) companion->Idle();
}

Routine BobActor::ActAgain(std::string animationName, int times) {
    if (animationName.empty()) co_return;
    if (times == 0) ActivateBob(animationName, true);
    for (int time = 0; time < times; ++time) co_await Act(animationName);
}

Routine BobActor::Feel(std::string animationName, Recording clip) {
    if (clip) StartClip(*bobPlayer, clip);
    co_await Act(animationName);
    if (bob->Skeleton().animation == animationName) Idle(); // else he has something better to do
}

} // namespace Quillo::Games
