#pragma once

#include "speech/video/VideoTask.h"

namespace Quillo::VideoPractice {

// "How many are there?" Things appear, the child counts them, and then hears the answer.
struct HowManyTimelines {
    Engine::Ref<Engine::Director> howManyTimeline;
    Engine::Ref<Engine::Director> dropDownTimeline;
    Engine::Ref<Engine::Director> thereAreTimeline;
};

// The child counts: one of the questions, drawn by chance.
class HowManyVantreloController final : public VideoTask {
public:
    std::vector<HowManyTimelines> mainTimelines;
    Engine::Ref<Engine::Director> waitTimerTimeline; // the child's turn
    Engine::Ref<Engine::Director> fadeTimeline;      // the end

protected:
    Engine::Routine Perform() override;
};

} // namespace Quillo::VideoPractice
