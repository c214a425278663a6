#include "gamescene/progress/ProgressBarHandler.h"

#include "animation/acting/Clips.h"
#include "animation/acting/Tags.h"
#include "engine/base/Random.h"
#include "engine/scene/ClassTable.h"

namespace Quillo::Games {

using namespace Engine;
using LessonFlow::ILessonNavigator;

COMPONENT(ProgressBarHandler, GameActor,
          FIELDS(progressFiller, progressLineBreakHolder, templateLineBreak, starPlaceholder, characterHolder,
                 characters, places, puzzlePieceHolder, puzzlePiece, progressIncreasingClip, sparkleClip,
                 encouragementClips, colors))

void ProgressBarHandler::Construct(Handlers::UiAudioPlayerHandler& audioPlayer, ILessonNavigator& lessonNavigator,
                                   GameLoading::GameRun& gameRun, LessonFlow::LessonFlowStore& flow) {
    player = &audioPlayer;
    navigator = &lessonNavigator;
    run = &gameRun;
    flowSelector = &flow;
}

// Whatever the scene lacks, the lesson goes on.
Routine ProgressBarHandler::Play() {
    Run([this] { Prepare(); });
    run->Begin();
    co_await Try([&] { return AnimateProgressBar(); });
    run->ExitGame();
}

void ProgressBarHandler::Prepare() {
    Hide(puzzlePieceHolder);
    puzzlePiece->colour = GetPuzzlePieceColor(navigator->CurrentActivityIndex());
    LayOut(*navigator);
    for (int position = 1; position <= navigator->CurrentActivityIndex(); ++position) ColourLineBreak(position);

    const auto& plan = flowSelector->lessonPlan;
    const auto mainCharacter = static_cast<std::size_t>(plan ? plan->story.mainCharacter : Curriculum::Characters::Bob);
    for (std::size_t i = 0; i < characters.size(); ++i) Show(characters[i], i == mainCharacter);
    const auto done = static_cast<std::size_t>(navigator->CurrentActivityIndex());
    for (std::size_t i = 0; i < places.size(); ++i) Show(places[i], i == done % places.size());
}

Routine ProgressBarHandler::AnimateProgressBar() {
    co_await Seconds(1);
    player->OnClickPlayAudioClip(progressIncreasingClip);
    StartRoutine(MoveTowards(characterHolder, characterHolder->Get<MovementPositions>()->endPosition, 6));
    const float target = ShareOf(navigator->NextActivityIndex(), *navigator);
    while (ProgressFillAmount() < target) {
        ProgressFillAmount() += 0.01f;
        co_await NextFrame();
    }

    co_await Seconds(1);
    ColourLineBreak(navigator->NextActivityIndex());
    player->OnClickPlayAudioClip(sparkleClip);
    Show(puzzlePieceHolder);
    StartRoutine(BouncePuzzlePiece());

    co_await Seconds(2);
    co_await Encourage();
    co_await Seconds(1);
}

Routine ProgressBarHandler::BouncePuzzlePiece() {
    const Ref<MovementPositions> ends = puzzlePieceHolder->Get<MovementPositions>();
    for (int i = 0; i < 5; ++i) {
        co_await MoveTowards(puzzlePieceHolder, ends->endPosition, 0.5f, {.within = 0.001f});
        co_await MoveTowards(puzzlePieceHolder, ends->startPosition, 0.5f, {.within = 0.001f});
    }
}

Routine ProgressBarHandler::Encourage() {
    if (encouragementClips.empty()) co_return;
    const int chosen = Random::Between(0, static_cast<int>(encouragementClips.size()) - 1);
    const Recording& clip = encouragementClips[static_cast<std::size_t>(chosen)];
    player->OnClickPlayAudioClip(clip);
    co_await Seconds(LengthOf(clip));
}

void ProgressBarHandler::ColourLineBreak(int position) {
    lineBreaks.at(static_cast<std::size_t>(position - 1))->puzzlePiece->colour = GetPuzzlePieceColor(position - 1);
}

Colour ProgressBarHandler::GetPuzzlePieceColor(int index) const {
    return index < std::ssize(colors) ? colors[static_cast<std::size_t>(index)] : colors.at(0);
}

} // namespace Quillo::Games
