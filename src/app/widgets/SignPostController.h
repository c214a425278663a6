#pragma once

#include "engine/scene/SceneObject.h"

namespace Quillo {

// Two signs, one of which hangs down into the screen: it says whether words or verbs are played.
class SignPostController : public Engine::Component {
public:
    Engine::Ref<Engine::SceneObject> signPostPlayWords;
    Engine::Ref<Engine::SceneObject> signPostPlayVerbs;

    glm::vec2 signPostEndPosition{0}; // of the sign that hangs down

    // Where the signs are now is where they hide; for a scene that has put them elsewhere.
    void InitialiseStartingPositions();
    void InitialiseEndPositions() { signPostEndPosition = {20, 0}; }

    bool ShowingPlayWords() const { return showingPlayWords; }
    bool ShowingPlayVerbs() const { return !showingPlayWords; }

    void MoveSignPostPlayWords(bool moveDown);
    void MoveSignPostPlayVerbs(bool moveDown);
    // Lets the other sign down.
    Engine::Routine MoveSignPostDown();

protected:
    void OnStart() override;

private:
    void Slide(Engine::RoutineHandle& slide, const Engine::Ref<Engine::SceneObject>& sign, glm::vec2 end);

    bool showingPlayWords = false;
    Engine::RoutineHandle wordsSlide;
    Engine::RoutineHandle verbsSlide;
    glm::vec2 wordsStart{0};
    glm::vec2 verbsStart{0};
};

} // namespace Quillo
