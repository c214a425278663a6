#include "app/motion/Liveliness.h"

#include <algorithm>

#include "engine/scene/ClassTable.h"
#include "engine/scene/World.h"

namespace Quillo::Functions {

using namespace Engine;

COMPONENT(Liveliness, Component, FIELDS(voices, rest, beat) OPERATIONS(Pause, Resume))

void Liveliness::Construct(Overlays::GameUiOverlay* ui) {
    if (!ui) return;
    ui->OnPaused.Add(this, &Liveliness::Pause);
    ui->OnResumed.Add(this, &Liveliness::Resume);
}

void Liveliness::OnFrame() {
    if (paused) return;
    const double now = world.clock.Now();
    if (std::ranges::any_of(voices, [](const auto& voice) { return voice && voice->IsPlaying(); })) {
        nextMovement = now + rest;
        if (now < nextBeat) return;
        nextBeat = now + beat;
        for (const auto& speaker : FindAble("Speak")) speaker->Play("Speak");
    } else if (now >= nextMovement) {
        nextMovement = now + rest;
        const auto all = FindAble("Idle");
        if (!all.empty()) all[movements++ % all.size()]->Play("Idle");
    }
}

std::vector<Ref<Animator>> Liveliness::FindAble(const std::string& state) const {
    auto all = world.FindAll<Animator>();
    std::erase_if(all, [&](const auto& animator) { return !animator->IsLive() || !animator->Has(state); });
    return all;
}

} // namespace Quillo::Functions
