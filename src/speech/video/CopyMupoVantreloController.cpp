#include "app/Lists.h"
#include "engine/scene/ClassTable.h"
#include "speech/video/VideoTask.h"

namespace Quillo::VideoPractice {

using namespace Engine;

// The child copies what the teacher shows: two or three of the rounds, each time in another order.
class CopyMupoVantreloController final : public VideoTask {
public:
    std::vector<Ref<Director>> mainTimelines; // the rounds
    Ref<Director> introTimeline;
    Ref<Director> countdownTimeline; // the child's turn, after each round

protected:
    Routine Perform() override {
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
};

COMPONENT(CopyMupoVantreloController, VideoTask, FIELDS(mainTimelines, introTimeline, countdownTimeline))

} // namespace Quillo::VideoPractice
