#pragma once

#include <memory>

#include "engine/scene/SceneObject.h"
#include "units/frames/Frames.h"

namespace Quillo::Games {

// What the answers of a game stand for and what is said about them, whichever kind of frame its scene has.
class GameFrame {
public:
    virtual ~GameFrame() = default;

    // `accepted` is the number of answers accepted so far.
    virtual std::vector<Units> BuildMap(const Interactions& available, std::size_t accepted) = 0;
    virtual Units UnitsOf(Interaction interaction, std::size_t accepted) = 0;
    virtual void SetSelected(Interaction) {}

    virtual Phrase Prompt(const Interactions&) { return {}; }
    virtual Phrase Correct(Interaction) { return {}; }
    virtual Phrase Incorrect(Interaction, const Interactions&) { return {}; }

    // The first that the object has. Fails when there is none.
    static std::unique_ptr<GameFrame> On(const Engine::SceneObject& object);
};

} // namespace Quillo::Games
