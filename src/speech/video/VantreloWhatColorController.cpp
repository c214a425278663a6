#include "app/Lists.h"
#include "engine/scene/ClassTable.h"
#include "framework/core/BlockProcessing.h"
#include "speech/video/VideoTask.h"

namespace Quillo::VideoPractice {

using namespace Engine;

// The child speaks: one of the questions, drawn by chance. Each is an object that is seen as long as it lasts, with the
// blocks of an activity.
class VantreloWhatColorController final : public VideoTask {
public:
    std::vector<Ref<SceneObject>> questions;

protected:
    Routine Perform() override {
        Utilities::Shuffle(questions);
        for (const Ref<SceneObject>& question : questions) question->SetActive(question == questions.front());
        if (!questions.empty()) co_await Zorbel::BlockProcessing::Process(questions.front());
    }
};

COMPONENT(VantreloWhatColorController, VideoTask, FIELDS(questions))

} // namespace Quillo::VideoPractice
