#pragma once

#include <functional>

#include "engine/draw/Image.h"
#include "engine/scene/SceneEvent.h"
#include "engine/scene/SceneObject.h"

// Small things that scenes have done by their events, or when they start.
namespace Quillo {

// Has something done when its scene starts.
class StartTrigger : public Engine::Component {
public:
    Engine::SceneEvent<> started;

protected:
    void OnStart() override { started.Raise(); }
};

// Passes a tap on to whoever has set what it does.
class PlayController : public Engine::Component {
public:
    std::function<void()> OnClick;

    void ClickPlay() {
        if (OnClick) OnClick();
    }
};

// Forgets all settings that are kept on the device.
class PlayerPrefFunctions : public Engine::Component {
public:
    void DeleteAllPlayerPrefs();
};

// Everything can be heard again: at the start, and when it is asked for.
class ResetAudioListener : public Engine::Component {
public:
    void ResetAudioListenerSettings();

protected:
    void OnStart() override { ResetAudioListenerSettings(); }
};

class GameObjectUtilities : public Engine::Component {
public:
    void DestroyGameObject(Engine::Ref<Engine::SceneObject> gObject) { Engine::Destroy(gObject); }
    void DestroyCollider2D(Engine::Ref<Engine::Component> component) { Engine::Destroy(component); }
};

// Shows the same picture as another image.
class AddImageBehaviour : public Engine::Component {
public:
    Engine::Ref<Engine::Image> img;

protected:
    void OnStart() override { object->Get<Engine::Image>()->sprite = img->sprite; }
};

// Remembers where its object was at the start, and how large.
class SaveVectorPositionsBehaviour : public Engine::Component {
public:
    glm::vec3 GetPosition() const { return v; }
    float GetWidth() const { return width; }
    float GetHeight() const { return height; }

protected:
    void OnStart() override;

private:
    glm::vec3 v{0};
    float width = 0;
    float height = 0;
};

} // namespace Quillo
