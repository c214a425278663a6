#include <algorithm>

#include "app/lesson/GameUiOverlay.h"
#include "engine/base/Rect.h"
#include "engine/draw/Drawing.h"
#include "engine/motion/Animator.h"
#include "engine/scene/ClassTable.h"
#include "engine/scene/World.h"
#include "engine/sound/AudioSource.h"

namespace Quillo::Functions {

using namespace Engine;

// Keeps a scene alive. While one of its voices is heard, every animator with a state "Speak" shows it, again and again.
// When all is silent, those with a state "Idle" show it in turn, with a rest in between.
class Liveliness : public Component {
public:
    std::vector<Ref<AudioSource>> voices;
    float rest = 2.5f; // seconds from one small movement to the next
    float beat = 0.6f; // the same while somebody speaks

    void Construct(Overlays::GameUiOverlay* ui) {
        if (!ui) return;
        ui->OnPaused.Add(this, &Liveliness::Pause);
        ui->OnResumed.Add(this, &Liveliness::Resume);
    }

    void Pause() { paused = true; }
    void Resume() { paused = false; }

protected:
    void OnFrame() override {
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

private:
    std::vector<Ref<Animator>> FindAble(const std::string& state) const {
        auto all = world.FindAll<Animator>();
        std::erase_if(all, [&](const auto& animator) {
            return !animator->IsLive() || !animator->Has(state) || !IsSeen(*animator->object);
        });
        return all;
    }

    // An answer may have flown off the screen, or shrunk to nothing.
    bool IsSeen(const SceneObject& thing) const {
        const auto& drawing = world.System<Drawing>();
        return thing.transform.LocalScale().x != 0 && Rect{{}, drawing.screenSize}.Contains(drawing.ToScreen(thing));
    }

    bool paused = false;
    double nextBeat = 0;
    double nextMovement = 0;
    std::size_t movements = 0;
};

COMPONENT(Liveliness, Component, FIELDS(voices, rest, beat) OPERATIONS(Pause, Resume))

} // namespace Quillo::Functions
