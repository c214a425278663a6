#include "speech/video/HowManyVantreloController.h"

#include "app/Lists.h"
#include "engine/scene/ClassTable.h"

namespace Quillo::VideoPractice {

using namespace Engine;

RECORD(HowManyTimelines, FIELDS(howManyTimeline, dropDownTimeline, thereAreTimeline))

COMPONENT(HowManyVantreloController, VideoTask, FIELDS(mainTimelines, waitTimerTimeline, fadeTimeline))

Routine HowManyVantreloController::Perform() {
    Utilities::Shuffle(mainTimelines);
    const HowManyTimelines question = mainTimelines.empty() ? HowManyTimelines() : mainTimelines.front();
    co_await Seconds(2);
    co_await PlayToEnd(question.howManyTimeline);
    co_await Seconds(1);
    co_await PlayToEnd(question.dropDownTimeline);
    co_await PlayToEnd(waitTimerTimeline);
    co_await PlayToEnd(question.thereAreTimeline);
    co_await PlayToEnd(fadeTimeline);
    co_await Seconds(1);
}

} // namespace Quillo::VideoPractice
