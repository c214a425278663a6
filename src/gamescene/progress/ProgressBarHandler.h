#pragma once

#include "animation/acting/GameActor.h"
#include "app/UiAudioPlayerHandler.h"
#include "app/lesson/LessonFlowStore.h"
#include "app/views/ProgressBar.h"
#include "units/words/PackagedClips.h"

namespace Quillo::Games {

// Between two activities: the bar fills for the one that is done, while the lesson's main character walks along. The
// child earns a piece of a puzzle, hears a kind word, and the lesson goes on.
class ProgressBarHandler : public GameActor, public ViewComponents::ProgressBar {
public:
    Ref<SceneObject> characterHolder;   // walks to the end of its `MovementPositions`
    SceneObjects characters;            // in the order of Curriculum::Characters
    SceneObjects places;                // one is seen, and another after the next activity
    Ref<SceneObject> puzzlePieceHolder; // bounces between its `MovementPositions`
    Ref<Engine::Image> puzzlePiece;
    Recording progressIncreasingClip;
    Recording sparkleClip;
    std::vector<Recording> encouragementClips; // all but the last are heard
    // Of the puzzle pieces, one for each activity. What comes after the last looks like the first.
    std::vector<Engine::Colour> colors{Engine::Colour::Bytes(194, 84, 86),  Engine::Colour::Bytes(92, 177, 110),
                                       Engine::Colour::Bytes(94, 180, 211), Engine::Colour::Bytes(139, 64, 64),
                                       Engine::Colour::Bytes(142, 63, 135), Engine::Colour::Bytes(243, 189, 70),
                                       Engine::Colour::Bytes(214, 103, 33), Engine::Colour::Bytes(69, 131, 163)};

    void Construct(Handlers::UiAudioPlayerHandler& audioPlayer, LessonFlow::ILessonNavigator& lessonNavigator,
                   GameLoading::GameRun& gameRun, LessonFlow::LessonFlowStore& flow);

protected:
    void OnStart() override { run->Play(*this, Play()); }

private:
    Routine Play();
    void Prepare();
    Routine AnimateProgressBar();
    Routine BouncePuzzlePiece();
    Routine Encourage();
    void ColourLineBreak(int position);
    Engine::Colour GetPuzzlePieceColor(int index) const;

    Ref<Handlers::UiAudioPlayerHandler> player;
    Ref<LessonFlow::ILessonNavigator> navigator;
    Ref<GameLoading::GameRun> run;
    Ref<LessonFlow::LessonFlowStore> flowSelector;
};

} // namespace Quillo::Games
