#include <algorithm>

#include "engine/motion/Tracks.h"
#include "framework/core/Block.h"
#include "framework/timelines/TimelinePlayers.h"

// Blocks that play and change what is told by time lines.
namespace Quillo::Zorbel {

using Engine::Animator;
using Engine::Director;

template <>
inline constexpr std::string_view missing<PlayableActor> = "Playable actor cannot be null";
template <>
inline constexpr std::string_view missing<MultiplePlayableDirectorController> =
    "Multi Playable Director Controller cannot be null";

// What comes next waits for the end of what it plays only if it is told to.
class TimelineBlock : public VisualController {
public:
    bool waitForAnimation = false;

    bool IsRunning() const override { return waitForAnimation && VisualController::IsRunning(); }
};

COMPONENT(TimelineBlock, VisualController, FIELDS(waitForAnimation))

// Plays a director, and holds it still with the game.
class DirectorBlock : public TimelineBlock {
public:
    void Construct(PauseService& pause) { pause.AddFollower(this); }

    Routine Activate() override {
        director = Choose();
        if (!director) co_return;
        director->Play();
        co_await Engine::Until([this] { return !held.IsPaused() && !(director && director->IsPlaying()); });
        director = nullptr;
    }

    void Pause() { held.Hold({director}); }
    void Resume() { held.Release(); }

protected:
    virtual Ref<Director> Choose() = 0;

private:
    Ref<Director> director;
    HeldDirectors held;
};

COMPONENT(DirectorBlock, TimelineBlock)

class PlayPlayableDirectorBlock : public DirectorBlock {
public:
    PlayableDirectorProperty directorProperty;

protected:
    Ref<Director> Choose() override { return directorProperty.Fetch(store); }
};

COMPONENT(PlayPlayableDirectorBlock, DirectorBlock, FIELDS(directorProperty))

// Plays the first time line that belongs to a text of the store, or none.
class IfStringIsGateInvokeTimeline : public DirectorBlock {
public:
    VariableNameProperty variableName;
    struct TimelinesByString {
        std::vector<std::string> values;
        Ref<Director> timelineToInvoke;
    };
    std::vector<TimelinesByString> playables;

protected:
    Ref<Director> Choose() override {
        const std::string value = store->First<std::string>(variableName);
        const auto found = std::ranges::find_if(
            playables, [&](const auto& each) { return std::ranges::count(each.values, value) > 0; });
        return found == playables.end() ? nullptr : found->timelineToInvoke;
    }
};

RECORD(IfStringIsGateInvokeTimeline::TimelinesByString, FIELDS(values, timelineToInvoke))
COMPONENT(IfStringIsGateInvokeTimeline, DirectorBlock, FIELDS(variableName, playables))

class PlayPlayableActorBlock : public TimelineBlock {
public:
    SerializableObjectProperty<PlayableActor> actorProperty;
    ValueProperty<std::string> timelineProperty; // its id

    Routine Activate() override {
        const Ref<PlayableActor> actor = actorProperty.Fetch(store);
        actor->Play(timelineProperty.Fetch(store));
        co_await Engine::Until([&] { return !actor || !actor->IsPlaying(); });
    }
};

COMPONENT(PlayPlayableActorBlock, TimelineBlock, FIELDS(actorProperty, timelineProperty))

ENUMERATION(PlaybackActions, Play, Pause, Resume, Stop)

// For directors and groups that only the store knows. The others are told by an event.
template <class Player>
class ExecuteBlock : public CommandBlock {
public:
    PlaybackActions action = PlaybackActions::Play;
    SerializableObjectProperty<Player> player;

    void Run() override {
        const Ref<Player> told = player.Fetch(store);
        switch (action) {
        case PlaybackActions::Play: return told->Play();
        case PlaybackActions::Pause: return told->Pause();
        case PlaybackActions::Resume: return told->Resume();
        case PlaybackActions::Stop: return told->Stop();
        }
    }
};
class ExecutePlayableDirectorBlock : public ExecuteBlock<Director> {};
class CallMultiplePlayableDirectorControllerBlock : public ExecuteBlock<MultiplePlayableDirectorController> {};

COMPONENT(ExecutePlayableDirectorBlock, CommandBlock, FIELDS(action, player = "directorProperty"))
COMPONENT(CallMultiplePlayableDirectorControllerBlock, CommandBlock, FIELDS(action, player = "controllerProperty"))

class ToggleMultiplePlayableDirectorControllerBlock : public CommandBlock {
public:
    SerializableObjectProperty<MultiplePlayableDirectorController> controllerProperty;
    struct ToggleProperty {
        bool enable = false;
        PlayableDirectorProperty directorProperty;
    };
    std::vector<ToggleProperty> properties;

    void Run() override {
        const auto controller = controllerProperty.Fetch(store);
        for (const auto& [enable, director] : properties) controller->Toggle(director.Fetch(store), enable);
    }
};

RECORD(ToggleMultiplePlayableDirectorControllerBlock::ToggleProperty, FIELDS(enable, directorProperty))
COMPONENT(ToggleMultiplePlayableDirectorControllerBlock, CommandBlock, FIELDS(controllerProperty, properties))

// Mutes tracks and groups of tracks, by name, or lets them play again.
class TogglePlayableDirectorTrackBlock : public CommandBlock {
public:
    PlayableDirectorProperty directorProperty;
    Engine::OrderedMap<std::string, bool> tracks;

    void Run() override {
        const Ref<Director> director = directorProperty.Fetch(store);
        for (const auto& [name, isEnabled] : tracks) {
            for (const auto& track : director->Tracks(name)) track->SetEnabled(isEnabled);
        }
    }
};

COMPONENT(TogglePlayableDirectorTrackBlock, CommandBlock, FIELDS(directorProperty, tracks))

// Those who can act in a time line that is written for anybody.
class RebindableUnitAnimationList : public Component {
public:
    std::vector<Ref<Animator>> animatorTrackList;

    void Add(Ref<Animator> animator) { animatorTrackList.push_back(std::move(animator)); }
    void Remove(Ref<Animator> animator) {
        const auto found = std::ranges::find(animatorTrackList, animator);
        if (found != animatorTrackList.end()) animatorTrackList.erase(found);
    }
};

COMPONENT(RebindableUnitAnimationList, Component, FIELDS(animatorTrackList) OPERATIONS(Add, Remove))

// Gives each of them a track of animators, in order. Tracks that are too many have nobody.
class RebindPlayableTracksAtRuntimeBlock : public CommandBlock {
public:
    Ref<Director> directorToRebind;
    Ref<RebindableUnitAnimationList> unitAnimationList;
    std::optional<std::size_t> trackIndexToSkip;

    void Run() override {
        Engine::Log::Info("Rebinding Timeline Tracks!");
        std::vector<Engine::AnimatorTrack*> rebound;
        for (const Ref<Engine::Track>& track : directorToRebind->Tracks()) {
            if (auto* found = dynamic_cast<Engine::AnimatorTrack*>(track.Get())) rebound.push_back(found);
        }
        const auto& animators = unitAnimationList->animatorTrackList;
        auto next = animators.begin();
        for (std::size_t i = 0; i < rebound.size(); ++i) {
            rebound[i]->target = nullptr;
            if (i == trackIndexToSkip) {
                Engine::Log::Info("Skipping assigning playable at track index :{}", i);
            } else if (next == animators.end()) {
                Engine::Log::Info(
                    "Fewer Animators in unit animation list ({}) than there are slots in Playable Director : {}",
                    animators.size(), rebound.size());
            } else {
                rebound[i]->target = *next++;
            }
        }
    }
};

COMPONENT(RebindPlayableTracksAtRuntimeBlock, CommandBlock,
          FIELDS(directorToRebind, unitAnimationList, trackIndexToSkip))

} // namespace Quillo::Zorbel
