#pragma once

#include <atomic>
#include <memory>
#include <mutex>
#include <string>

#include "engine/base/Enumeration.h"
#include "engine/device/Platform.h"
#include "engine/scene/Object.h"

namespace Engine {

class World;

ENUMERATION(ScreenOrientation, Portrait = 1, LandscapeLeft = 3, LandscapeRight, Automatic)

// The device that the player runs on, and the host app around it.
class Device : public Object {
public:
    explicit Device(World& world);

    std::shared_ptr<IPlatform> platform;

    // What the host app sends, from any thread. In the next frame the scene object does the operation with the text.
    // False when the player has ended.
    bool ReceiveMessage(std::string object, std::string operation, std::string text);
    void StopReceiving();
    std::atomic<bool> isClosing = false; // the player ends soon

    ScreenOrientation orientation = ScreenOrientation::Automatic;
    int sleepSeconds = 0; // until an idle screen goes dark; 0: as the system likes, -1: never
    struct {
        int style = 0;
        bool isShown = false;
    } activityIndicator;

    std::string productName = "Lesson player";
    std::string version = "1.0";
    std::string packageId = "lesson.player";
    std::string platformName;
    std::string model;
    std::string name;
    int memorySize = 0; // in megabytes

private:
    World& world;
    bool isReceiving = true;
    std::mutex mutex; // of that
};

} // namespace Engine
