#pragma once

#include <memory>
#include <string>

#include "engine/scene/Component.h"
#include "engine/sound/AudioClip.h"
#include "engine/video/ScreenFilm.h"

namespace Quillo::VideoPractice {

struct AudioSection;

// Films a practice video: the screen, on which the child sees itself, and what it says. There is one video at a time.
// It goes when the next one begins, or when the recorder is hidden, unless somebody has moved it away.
class Recorder final : public Engine::Component {
public:
    Recorder();
    ~Recorder() override;

    bool recordMicrophone = false;

    // Does nothing while it records.
    void StartRecording();
    // The file is completed in the background.
    void StopRecording(bool saveRecording);
    bool IsRecording() const { return film != nullptr; }

    // Empty until the file is complete.
    const std::string& VideoPath() const { return videoPath; }
    // The video could not be written.
    bool IsLost() const { return isLost; }

    // Ends a recording, and deletes all videos that lie directly in the data folder.
    void ClearVideos();

    // What the microphone hears between the two, while a video is recorded. None when it heard nothing.
    void BeginRecordAudioSection();
    std::shared_ptr<Engine::AudioClip> ReturnAudioSection();

protected:
    void OnDisabled() override { ClearVideos(); }

private:
    void Forget();

    std::unique_ptr<Engine::ScreenFilm> film; // while it records
    int video = 0;                            // counts them: an old one may still be in the making
    std::string videoPath;
    bool isLost = false;
    const std::shared_ptr<AudioSection> section;
};

} // namespace Quillo::VideoPractice
