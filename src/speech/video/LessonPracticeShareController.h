#pragma once

#include "app/host/UnityConfig.h"
#include "app/lesson/GameRun.h"
#include "app/lesson/LessonPractiseService.h"
#include "engine/draw/Button.h"
#include "engine/draw/Label.h"
#include "engine/motion/Director.h"
#include "engine/video/VideoPlayer.h"
#include "speech/video/Recorder.h"
#include "speech/video/VideoStorageService.h"

namespace Quillo::VideoPractice {

ENUMERATION(VideoStates, Loading, Ready, Playing, Uploading)

// Comes after a recording: the child looks at its video, and sends it or records another.
class LessonPracticeShareController final : public Engine::Component {
public:
    Engine::Ref<Engine::VideoPlayer> videoPlayer;
    Engine::Ref<Engine::Label> headerText;
    Engine::Ref<Engine::SceneObject> loadingOverlay; // while the video is being completed
    Engine::Ref<Engine::SceneObject> playImage;      // while it can be played
    Engine::Ref<Engine::Button> playButton;
    Engine::Ref<Engine::Button> rerecordButton;
    Engine::Ref<Engine::Button> uploadButton;
    Engine::Ref<Engine::Director> successTimeline; // thanks the child

    void Construct(Services::ConfigService& configService, Services::LessonPractiseService& practiseService,
                   GameLoading::GameRun& gameRun);

    // Waits for the video that the recorder has just ended. Without one the game ends.
    Engine::Routine LoadVideo(Engine::Ref<Recorder> recorder);
    // Plays it, or stops it.
    void TogglePlay();
    void StopVideo();
    // Stores it and leaves the game.
    Engine::Routine SaveAndUploadVideo();

    VideoStates State() const { return state; }

private:
    void Show(VideoStates newState);
    Engine::Routine ThankAndLeave();
    std::string Store() const;

    Engine::Ref<Services::ConfigService> config;
    Engine::Ref<Services::LessonPractiseService> practise;
    Engine::Ref<GameLoading::GameRun> game;
    const VideoStorageService storage;
    Engine::Ref<Recorder> recorder;
    VideoStates state = VideoStates::Loading;
};

} // namespace Quillo::VideoPractice
