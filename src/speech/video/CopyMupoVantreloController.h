#pragma once

#include "speech/video/VideoTask.h"

namespace Quillo::VideoPractice {

// The child copies what the teacher shows: two or three of the rounds, each time in another order.
class CopyMupoVantreloController final : public VideoTask {
public:
    std::vector<Engine::Ref<Engine::Director>> mainTimelines; // the rounds
    Engine::Ref<Engine::Director> introTimeline;
    Engine::Ref<Engine::Director> countdownTimeline; // the child's turn, after each round

protected:
    Engine::Routine Perform() override;
};

} // namespace Quillo::VideoPractice
