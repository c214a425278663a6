#pragma once

#include <functional>
#include <set>
#include <string>

#include "animation/acting/SceneObjects.h"
#include "engine/motion/Animator.h"
#include "engine/sound/AudioSource.h"
#include "units/voice/CuratedAudioSource.h"

namespace Quillo::Games {

// What every actor is written with.
using Engine::AudioSource;
using Engine::Component;
using Engine::NextFrame;
using Engine::Routine;
using Engine::Seconds;
using Engine::Until;

// When a move is over.
struct Arrival {
    bool exactly = false; // put the thing onto its target in the end
    float within = 0.5f;  // units
};

// Scenes leave the speed at 0 where things move as they usually do.
constexpr float SpeedOrUsual(float unitsASecond) { return unitsASecond == 0 ? 4 : unitsASecond; }

// Something in the scene of a game that acts. Its routines go on through a pause, so it has to hold still what they
// move. Characters and animators hold still anyway.
class GameActor : public Component {
public:
    virtual void Pause();
    virtual void Resume();

protected:
    // What it pauses and resumes along with itself, in this order.
    virtual std::vector<Ref<AudioSource>> Players() const { return {}; }
    virtual std::vector<Ref<CuratedAudioSource>> Voices() const { return {}; }
    virtual std::vector<Ref<GameActor>> Actors() const { return {}; }

    // Whether something is there that the actor can't do without. If not, the log names the component and its field.
    template <class T>
    bool Has(const Ref<T>& needed) const {
        return needed || TellAbsent(&needed, typeid(T));
    }
    // For mistakes of a scene that show in every turn.
    void TellOnce(const std::string& mistake) const;

    // Waits for something that may fail, from the call on. The failure is logged, and ends that alone.
    Routine Try(std::function<Routine()> call);

    // Lets an animator show one of its states to the end. Ends at once when there is none.
    static Routine ShowState(Ref<Engine::Animator> animator, std::string state);

    // So many seconds of play: a pause doesn't count.
    Routine Rest(float seconds);

    // Waits for what physics should bring about. After ten seconds of play the log tells that it hasn't, and the turn
    // goes on.
    Routine Expect(std::string event, std::function<bool()> hasHappened);

    // Straight to the target, also when it moves; so many units a second. Ends at once when one of the two is missing.
    Routine MoveTowards(Ref<SceneObject> thing, Ref<SceneObject> target, float speed, Arrival arrival = {});
    // One frame of the way to a point. False when the thing is there.
    bool Approach(SceneObject& thing, glm::vec3 point, float speed, float within = Arrival().within) const;

    bool paused = false;

private:
    bool TellAbsent(const void* reference, const std::type_info& type) const;

    mutable std::set<std::string> told;
};

} // namespace Quillo::Games
