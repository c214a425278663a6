#include "speech/video/VantreloWhatColorController.h"

#include "app/Lists.h"
#include "engine/scene/ClassTable.h"
#include "framework/core/BlockProcessing.h"

namespace Quillo::VideoPractice {

using namespace Engine;

COMPONENT(VantreloWhatColorController, VideoTask, FIELDS(questions))

Routine VantreloWhatColorController::Perform() {
    Utilities::Shuffle(questions);
    for (const Ref<SceneObject>& question : questions) question->SetActive(question == questions.front());
    if (!questions.empty()) co_await Zorbel::BlockProcessing::Process(questions.front());
}

} // namespace Quillo::VideoPractice
