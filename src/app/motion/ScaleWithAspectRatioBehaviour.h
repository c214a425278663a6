#pragma once

#include "engine/scene/SceneObject.h"

namespace Quillo::Behaviours {

// Keeps its object in shape, in a size that fits a width or a height.
class ScaleWithAspectRatioBehaviour : public Engine::Component {
public:
    float defaultWidth = 0; // of the object at scale 1
    float defaultHeight = 0;
    float defaultScale = 1;
    bool fixWidth = false; // ScaleTo means the width, else the height

    void Scale(float scale) { object->transform.SetLocalScale({scale, scale, scale}); }
    void ScaleTo(float targetMagnitude) { Scale(targetMagnitude / (fixWidth ? defaultWidth : defaultHeight)); }

protected:
    void OnStart() override { Scale(defaultScale); }
};

} // namespace Quillo::Behaviours
