#pragma once

#include "animation/acting/GameActor.h"
#include "animation/acting/Tags.h"
#include "engine/draw/Rectangle.h"

namespace Quillo::Games {

// The blind of a window, which has the noun that is seen there. It is let down and raised as a whole; its slats are
// thin when they are open. In its `MovementPositions` the start is where it hangs down.
class BlindsActor : public GameActor {
public:
    std::vector<Ref<Engine::Rectangle>> individualBlinds;

    void AttachNounToBlind(Nouns noun) { object->Get<SingleNoun>()->noun = noun; }
    Nouns Noun() const { return object->Get<SingleNoun>()->noun; }

    Routine OpenBlinds() { return ChangeHeight(-4); }
    Routine CloseBlinds() { return ChangeHeight(4); }
    Routine DropBlinds() { return MoveTo(&MovementPositions::startPosition); }
    Routine RaiseBlinds() { return MoveTo(&MovementPositions::endPosition); }

private:
    // All slats take the height of the first one, and then change by so much in each frame.
    Routine ChangeHeight(float step);
    Routine MoveTo(Ref<SceneObject> MovementPositions::* place);
};

// All blinds of a scene. Each routine ends when all that it has moved have come to rest.
class BlindsDirector : public GameActor {
public:
    std::vector<Ref<BlindsActor>> blindsActors;

    Routine OpenAllBlinds() { return MoveAll(&BlindsActor::OpenBlinds); }
    Routine CloseAllBlinds() { return MoveAll(&BlindsActor::CloseBlinds); }
    Routine DropAllBlinds() { return MoveAll(&BlindsActor::DropBlinds); }
    Routine RaiseAllBlinds() { return MoveAll(&BlindsActor::RaiseBlinds); }
    Routine CloseBlindsBut(Nouns noun) {
        return MoveAll(&BlindsActor::CloseBlinds, [noun](const BlindsActor& blind) { return blind.Noun() != noun; });
    }
    Routine RaiseNounBlind(Nouns noun) {
        return MoveAll(&BlindsActor::RaiseBlinds, [noun](const BlindsActor& blind) { return blind.Noun() == noun; });
    }

protected:
    std::vector<Ref<GameActor>> Actors() const override { return {blindsActors.begin(), blindsActors.end()}; }

private:
    using Filter = std::function<bool(const BlindsActor&)>;
    Routine MoveAll(Routine (BlindsActor::*movement)(), Filter moves = [](const BlindsActor&) { return true; });
};

} // namespace Quillo::Games
