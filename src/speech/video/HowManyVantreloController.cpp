#include "app/Lists.h"
#include "engine/scene/ClassTable.h"
#include "speech/video/VideoTask.h"

namespace Quillo::VideoPractice {

using namespace Engine;

// "How many are there?" Things appear, the child counts them, and then hears the answer.
struct HowManyTimelines {
    Ref<Director> howManyTimeline;
    Ref<Director> dropDownTimeline;
    Ref<Director> thereAreTimeline;
};

// The child counts: one of the questions, drawn by chance.
class HowManyVantreloController final : public VideoTask {
public:
    std::vector<HowManyTimelines> mainTimelines;
    Ref<Director> waitTimerTimeline; // the child's turn
    Ref<Director> fadeTimeline;      // the end

protected:
    Routine Perform() override {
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
};

RECORD(HowManyTimelines, FIELDS(howManyTimeline, dropDownTimeline, thereAreTimeline))
COMPONENT(HowManyVantreloController, VideoTask, FIELDS(mainTimelines, waitTimerTimeline, fadeTimeline))

} // namespace Quillo::VideoPractice
