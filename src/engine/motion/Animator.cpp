#include "engine/motion/Animator.h"

#include <algorithm>
#include <cmath>

#include "engine/base/Log.h"
#include "engine/base/Suggestion.h"
#include "engine/scene/ClassTable.h"
#include "engine/scene/GamePause.h"
#include "engine/scene/World.h"

namespace Engine {

RECORD(Animator::State, FIELDS(seconds, loop, motions))
COMPONENT(Animator, Component, FIELDS(layers, speed) OPERATIONS(Play, Stop))

void Animator::OnWake() {
    world.Every(Step::Animators, this, &Animator::Advance);
    for (auto& layer : layers) {
        for (auto& [name, state] : layer) {
            if (state.seconds < 0) {
                Log::Warning("{}: \"{}\" can't take {} seconds, and takes none", Describe(), name, state.seconds);
                state.seconds = 0;
            }
            for (ObjectMotion& motion : state.motions) motion.TakeStart();
        }
    }
}

void Animator::OnEnabled() {
    for (const Playing& layer : playing) {
        if (layer.state) layer.state->Show(layer.time);
    }
}

const Animator::State* Animator::Find(const std::string& state) const {
    for (const auto& layer : layers) {
        if (const State* found = layer.Find(state)) return found;
    }
    return nullptr;
}

void Animator::ReportMissing(const std::string& state) const {
    std::vector<std::string_view> names;
    for (const auto& layer : layers) {
        for (const auto& [name, known] : layer) names.push_back(name);
    }
    Log::Error("{} has no state \"{}\"{}", Describe(), state, Suggestion(state, names));
}

void Animator::Show(const std::string& state, float time) const {
    const State* const found = Find(state);
    if (found && IsLive()) found->Show(time);
}

float Animator::SecondsOf(const std::string& state) const {
    const State* const found = Find(state);
    if (!found) ReportMissing(state);
    return found ? found->seconds : 0;
}

void Animator::Play(const std::string& state) {
    const State* const found = Find(state);
    if (!found) return ReportMissing(state);
    playing.resize(layers.size());
    const auto has = [&](const auto& layer) { return layer.Find(state) == found; };
    playing[std::ranges::find_if(layers, has) - layers.begin()] = {found};
    if (IsLive()) found->Show(0);
}

float Animator::PassesShown() const { return playing.empty() ? 1 : playing.front().Passes(); }

float Animator::PassesShown(const std::string& state) const {
    const State* const shown = Find(state);
    const auto layer = std::ranges::find(playing, shown, &Playing::state);
    return shown && layer != playing.end() ? layer->Passes() : 1;
}

void Animator::State::Show(float time) const {
    const float shown = loop && seconds > 0 ? std::fmod(time, seconds) : std::min(time, seconds);
    for (const ObjectMotion& motion : motions) motion.Show(seconds > 0 ? shown : motion.End());
}

void Animator::Advance(float seconds) {
    if (!IsLive() || speed <= 0 || world.System<GamePause>().Holds(*this)) return;
    for (Playing& layer : playing) {
        if (!layer.state) continue;
        layer.time += seconds * speed;
        layer.state->Show(layer.time);
        if (!layer.state->loop && layer.time >= layer.state->seconds) layer.state = nullptr;
    }
}

} // namespace Engine
