#pragma once

#include <memory>
#include <string>
#include <thread>

#include "engine/draw/LivePicture.h"
#include "engine/scene/Component.h"
#include "engine/scene/SceneEvent.h"
#include "engine/sound/AudioSource.h"

namespace Engine {

class PictureStream;

// Plays a video on the raw image of its object, if there is one. Its sound comes from the audio source there, which is
// added if it is missing.
class VideoPlayer : public Component {
public:
    VideoPlayer();
    ~VideoPlayer() override;

    std::string address; // of a file: a path, or "file://" and a path
    SceneEvent<> ended;  // when it has come to its end

    // From the beginning. A video that can't be played is logged.
    void Play();
    void PlayFile(std::string file);
    // What was seen last stays.
    void Stop();
    bool IsPlaying() const { return isPlaying; }

    // To be shown by others.
    const std::shared_ptr<LivePicture> picture = std::make_shared<LivePicture>();

protected:
    void OnFrame() override;
    void OnDisabled() override { Stop(); }

private:
    bool isPlaying = false;
    double begun = 0;
    double length = 0;
    std::unique_ptr<PictureStream> pictures;
    std::jthread soundReading;
};

} // namespace Engine
