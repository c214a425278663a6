#pragma once

#include <vector>

#include "engine/base/Times.h"
#include "engine/scene/Event.h"
#include "engine/scene/Ref.h"

// For listeners that gather how the app is used.
namespace Quillo::Analytics {

namespace Lesson {

struct LessonStartEventArgs {
    int levelId = 0;
    int lessonId = 0;
    int languageId = 0;
    Engine::Time startTime;
};

struct LessonEndEventArgs {
    bool isCompleted = false;
    Engine::Time endTime;
};

struct LessonFeedbackEventArgs {
    int questionId = 0;
    int responseId = 0;
    Engine::Time responseTime;
};

class LessonEventEmitter : public Engine::Object {
public:
    template <class Arguments>
    using Event = Engine::Event<LessonEventEmitter&, const Arguments&>; // with the sender

    Event<LessonStartEventArgs> LessonStarted;
    Event<LessonEndEventArgs> LessonEnded;
    Event<LessonFeedbackEventArgs> FeedbackRecorded;

    void StartLesson(int levelId, int lessonId, int languageId, Engine::Time startTime) {
        LessonStarted.Raise(*this, {levelId, lessonId, languageId, startTime});
    }
    void EndLesson(bool completed, Engine::Time endTime) { LessonEnded.Raise(*this, {completed, endTime}); }
    void RecordFeedback(int question, int response, Engine::Time responseTime) {
        FeedbackRecorded.Raise(*this, {question, response, responseTime});
    }
};

} // namespace Lesson

template <class T>
class IAnalyticsSubscriber {
public:
    virtual ~IAnalyticsSubscriber() = default;
    virtual void OnObservationEnded(const T& model) = 0;
};

// Fills a model while it observes something, and hands it to its subscribers.
template <class T>
class AnalyticsObserver : public Engine::Object {
public:
    void Subscribe(IAnalyticsSubscriber<T>& subscriber) { subscribers.push_back(&subscriber); }

    // The next observation begins when all have taken the model.
    void Publish() {
        const auto all = subscribers;
        for (const auto& subscriber : all) {
            if (subscriber) subscriber->OnObservationEnded(model);
        }
        Init();
    }

protected:
    virtual void Init() = 0;

    T model{};

private:
    std::vector<Engine::Ref<IAnalyticsSubscriber<T>>> subscribers;
};

// Tells when it has made a model out of the events that it hears.
template <class T>
class IEventDrivenModelBuilder {
public:
    virtual ~IEventDrivenModelBuilder() = default;

    Engine::Event<const T&> Completed;
};

} // namespace Quillo::Analytics
