#pragma once

#include "speech/video/VideoTask.h"

namespace Quillo::VideoPractice {

// The child speaks: one of the questions, drawn by chance. Each is an object that is seen as long as it lasts, with the
// blocks of an activity.
class VantreloWhatColorController final : public VideoTask {
public:
    std::vector<Engine::Ref<Engine::SceneObject>> questions;

protected:
    Engine::Routine Perform() override;
};

} // namespace Quillo::VideoPractice
