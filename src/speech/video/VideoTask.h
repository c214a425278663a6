#pragma once

#include "animation/acting/SceneObjects.h"
#include "speech/video/LessonPracticeShareController.h"

namespace Quillo::VideoPractice {

// Leads a game in which the child sees itself and is filmed while it does something. Then it looks at the video, and
// sends it or tries again. Apart from the recorder and the step after it, a scene can leave out what it doesn't need.
class VideoTask : public Engine::Component {
public:
    Engine::Ref<Engine::Label> headerText; // "Lesson 5"
    Games::SceneObjects shownBefore;       // while nothing is recorded, such as the button that begins
    Games::SceneObjects shownMeanwhile;
    Engine::Ref<Engine::SceneObject> camera; // shows the child
    Engine::Ref<Engine::SceneObject> avatar; // takes its place when the family wants no camera
    Engine::Ref<Recorder> recorder;
    Engine::Ref<LessonPracticeShareController> shareController;
    Engine::Ref<Engine::Director> timeline;      // what happens meanwhile; without it, the scene says when to finish
    Engine::Ref<Engine::Director> resetTimeline; // puts things back, for the next time

    void Construct(Services::ConfigService& configService, GameLoading::GameRun& gameRun);

    void RecordScreen();
    void CancelRecording();
    void FinishAndShowShare();
    void CloseSharePopup(); // to record another
    void Reset() { game->Reset(); }
    void Quit() { game->Quit(); }

protected:
    void OnWake() override { Games::Hide(camera); } // before it is opened: the family may not want it
    void OnStart() override { game->Play(*this, Lead()); }
    void OnApplicationPaused(bool isPaused) override;

    // What happens while the child is filmed. The video ends with it.
    virtual Engine::Routine Perform();
    // Until its end. One that is missing takes no time.
    Engine::Routine PlayToEnd(Engine::Ref<Engine::Director> sequence);

private:
    Engine::Routine Lead();
    Engine::Routine Film();
    void StopPerforming();
    void ShowButtons(bool isRecording);

    Engine::Ref<Services::ConfigService> config;
    Engine::Ref<GameLoading::GameRun> game;
    Engine::RoutineHandle filming;
    Engine::Ref<Engine::Director> playing;
};

} // namespace Quillo::VideoPractice
