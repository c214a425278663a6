#include <algorithm>

#include "engine/scene/ClassTable.h"
#include "speech/AudioRecorder.h"

namespace Quillo::Speech {

using namespace Engine;

// Shows the child that it is heard: its object grows with the voice that is being recorded.
class HeardVoice : public Component {
public:
    Ref<AudioRecorder> recorder;
    float growth = 0.3f; // for a loud voice

protected:
    void OnEnabled() override { usualScale = object->transform.LocalScale(); }
    void OnFrame() override {
        shown = std::max(std::min(recorder->CurrentFrameAverage(), 1.0f), shown * 0.9f);
        object->transform.SetLocalScale(usualScale * (1 + growth * shown));
    }
    void OnDisabled() override { object->transform.SetLocalScale(usualScale); }

private:
    glm::vec3 usualScale{1};
    float shown = 0;
};

COMPONENT(HeardVoice, Component, FIELDS(recorder, growth))

} // namespace Quillo::Speech
