#pragma once

#include "engine/scene/SceneObject.h"

namespace Quillo::UI {

// Dims a game while something happens in front of it. Its object is the mask.
class MaskFadeController : public Engine::Component {
public:
    void SetFadeMaskActive(bool maskActive) { object->SetActive(maskActive); }
};

} // namespace Quillo::UI
