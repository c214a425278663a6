#pragma once

#include <optional>

#include "engine/scene/SceneObject.h"

namespace Quillo::Behaviours {

// Keeps its object in shape, in a size that fits a width or a height.
class ScaleWithAspectRatioBehaviour : public Engine::Component {
public:
    float defaultWidth = 0; // of the object at scale 1
    float defaultHeight = 0;
    float defaultScale = 1;
    bool fixWidth = false; // ScaleTo means the width, else the height

    // Nothing, or null in a scene, is the default scale.
    void Scale(std::optional<float> scale = {}) {
        object->transform.SetLocalScale(glm::vec3(scale.value_or(defaultScale)));
    }
    void ScaleTo(float targetMagnitude) { fixWidth ? ScaleToWidth(targetMagnitude) : ScaleToHeight(targetMagnitude); }
    void ScaleToWidth(float width) { Scale(width / defaultWidth); }
    void ScaleToHeight(float height) { Scale(height / defaultHeight); }

protected:
    void OnStart() override { Scale(); }
};

} // namespace Quillo::Behaviours
