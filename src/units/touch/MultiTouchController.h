#pragma once

#include <map>

#include "engine/draw/Camera.h"
#include "units/touch/DragItem.h"

namespace Quillo {

// Something that one finger plays with while others play elsewhere. Positions are in pixels.
class IMultiTouchTarget {
public:
    virtual ~IMultiTouchTarget() = default;
    virtual void TouchBegan(glm::vec2 position) = 0;
    virtual void TouchEnded(glm::vec2 position) = 0;
    virtual void TouchContinued(glm::vec2 position) = 0; // the finger has moved, maybe elsewhere
};

// Gives every finger to the target on which it lands, until it is lifted.
class MultiTouchController : public Engine::Component {
public:
    bool onlyAllowFirstTarget = false;           // one finger at a time
    Engine::Ref<Engine::Camera> referenceCamera; // left out, the camera that is the main one at the first touch

    void Enable() { isDetecting = true; }
    void Disable() { isDetecting = false; }

protected:
    void OnFrame() override;

private:
    void Begin(int finger, glm::vec2 position);

    bool isDetecting = true;
    std::map<int, Engine::Ref<IMultiTouchTarget>> current; // by finger
};

// An item that follows its finger.
class MultiTouchDragController : public DragItem, public IMultiTouchTarget {
public:
    void TouchBegan(glm::vec2 position) override;
    void TouchEnded(glm::vec2 position) override;
    void TouchContinued(glm::vec2 position) override;
};

// Tells the scene about its finger.
class MultiTouchTapController : public Engine::Component, public IMultiTouchTarget {
public:
    Engine::SceneEvent<> onTouchBegan;
    Engine::SceneEvent<> onTouchEnded;
    Engine::SceneEvent<> onTouchContinued;

    void TouchBegan(glm::vec2 position) override;
    void TouchEnded(glm::vec2 position) override;
    void TouchContinued(glm::vec2 position) override;
};

// While its object exists, no finger acts as the pointer too.
class DisableSimulateMouseAsTouch : public Engine::Component {
protected:
    void OnStart() override;
};

} // namespace Quillo
