#pragma once

#include "animation/acting/GameActor.h"
#include "engine/input/HitTarget.h"

namespace Quillo::Games {

// What a mascot stands for, such as the picture of a word: a tap on it is a tap on the mascot. It gives way itself when
// it has a `QuilloTappingAnimation`.
class MascotButton : public Component, public Engine::IPointerListener {
public:
    Ref<SceneObject> holder; // of the mascot

    void OnPointerPressed() override;
};

} // namespace Quillo::Games
