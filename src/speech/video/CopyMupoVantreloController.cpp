#include "speech/video/CopyMupoVantreloController.h"

#include "app/Lists.h"
#include "engine/scene/ClassTable.h"

namespace Quillo::VideoPractice {

using namespace Engine;

COMPONENT(CopyMupoVantreloController, VideoTask, FIELDS(mainTimelines, introTimeline, countdownTimeline))

Routine CopyMupoVantreloController::Perform() {
    constexpr std::size_t mostRounds = 3;
    Utilities::Shuffle(mainTimelines);
    co_await PlayToEnd(introTimeline);
    for (std::size_t round = 0; round < std::min(mainTimelines.size(), mostRounds); ++round) {
        co_await Seconds(1);
        co_await PlayToEnd(mainTimelines[round]);
        co_await PlayToEnd(countdownTimeline);
    }
    co_await Seconds(1);
}

} // namespace Quillo::VideoPractice
