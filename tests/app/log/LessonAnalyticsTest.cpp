/*
 * Checks that recorded feedback reaches its listeners together with its sender, that an observer
 * hands its model to the subscribers and then starts afresh, and that the running time is logged
 * when the application quits.
 */
#include "app/log/LessonAnalytics.h"

#include <gmock/gmock.h>

#include "support/Stage.h"

namespace Quillo::Analytics {
namespace {

using namespace Engine;

TEST(LessonAnalytics, ListenersHearWhatHappens) {
    Lesson::LessonEventEmitter emitter;
    emitter.StartLesson(1, 2, 3, {});
    std::string heard;
    const Connection connection = emitter.FeedbackRecorded.Connect(
        [&](Lesson::LessonEventEmitter& sender, const Lesson::LessonFeedbackEventArgs& feedback) {
            heard = fmt::format("{} {} {}", &sender == &emitter, feedback.questionId, feedback.responseId);
        });
    emitter.RecordFeedback(3, 1, {});
    EXPECT_EQ(heard, "true 3 1");
}

TEST(LessonAnalytics, AnObservationEndsWhenAllSubscribersHaveTakenIt) {
    struct Taps : AnalyticsObserver<int> {
        void Init() override { model = 0; }
        using AnalyticsObserver::model;
    } taps;
    struct Subscriber : Object, IAnalyticsSubscriber<int> {
        void OnObservationEnded(const int& count) override {
            if (count > 9) throw std::runtime_error("too many");
            sum += count;
        }
        int sum = 0;
    } first, second;
    taps.Subscribe(first);
    taps.Subscribe(second);
    taps.model = 4;
    taps.Publish();
    // The first call gave 4 to each of two subscribers and set the model back to 0 through Init,
    // so this one leaves the sum at 8 and not 16.
    taps.Publish();
    EXPECT_EQ(first.sum + second.sum, 8);
    taps.model = 10;
    EXPECT_THROW(taps.Publish(), std::runtime_error);
    // A subscriber that throws keeps the model from being reset, so the observation is still
    // there.
    EXPECT_EQ(taps.model, 10);
}

TEST(SessionLogger, TellsHowLongTheAppHasRun) {
    Stage stage(R"({"objects": [{"name": "log", "SessionLogger": {}}]})");
    stage.world.Frame(0.25f);
    // The line must be logged even though this scene goes before the application quits.
    stage.world.scenes.Unload("test");
    stage.world.QuitApplication();
    EXPECT_THAT(stage.TakeLog(), testing::ElementsAre("Application ending after 0.25 seconds"));
}

} // namespace
} // namespace Quillo::Analytics
