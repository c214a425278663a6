#pragma once

#include "animation/acting/GameActor.h"
#include "engine/draw/Image.h"

namespace Quillo::Prefabs::Paintbox {

// A place for a mascot, in its colour, with a picture of what it stands for.
class HoopQuilloActor : public Games::GameActor {
public:
    Engine::Ref<Engine::Graphic> border;
    Engine::Ref<Engine::Image> contentImage; // may be left out
    Engine::Ref<Engine::SceneObject> quilloParent;

    void SetColor(Engine::Colour colour) { border->colour = colour; }
    void SetImage(Engine::Asset<Engine::Sprite> sprite) {
        if (contentImage) contentImage->sprite = std::move(sprite);
    }
    void SetQuillo(const Engine::Ref<Engine::SceneObject>& quillo);
    // The others can't be seen until they get a hoop again. Those who leave it must have left.
    void HideAllBut(const Engine::Ref<Engine::SceneObject>& quillo);
};

} // namespace Quillo::Prefabs::Paintbox
