/*
 * Checks what logging blocks write into the lesson log. Values come from the JSON or, by key, from
 * the store, and the finished events are compared as whole lines of JSON, so the order of their
 * fields counts as well. Time appears as an ellipsis in these lines, which keeps them the same
 * from run to run.
 */
#include <gmock/gmock.h>

#include "app/log/LessonActionsService.h"
#include "framework/GameLog.h"
#include "framework/audio/AudioSequence.h"
#include "framework/core/Block.h"

namespace Quillo::Zorbel {
namespace {

using testing::ElementsAre;

TEST(LoggingBlocks, TellTheLessonLogWhatTheyAreGiven) {
    ActivityStage stage;
    GameLog log(stage);
    stage.Load(R"({"objects": [{"name": "Log", "LoggingController": {},
        "LogEventBlock": {"loggingConfig": "Log", "storeKeyForAudio": "song", "imageShown": "hat", "textShown": "A hat"},
        "LogPluralLabellingEventBlock": {"loggerConfig": "Log", "eventPrefix": "Plural", "eventType": "QuestionIncorrect",
            "promptedUnit": {"storeId": "word"}, "submittedUnit": {"storeId": "never saved"}, "promptedPhrase": "Two hats",
            "pickedPlural": {"storeId": "plural"}, "questionIndex": {"storeId": "question"}, "totalNumberOfQuestions": 3,
            "optionType": "Sticker", "interactionType": "Drag", "numberOfOptions": 4, "numberOfCorrectOptions": 1}}]})");
    const auto song = Engine::Make<AudioClips>();
    // An entry of the sequence may have several ids, and they stay together as one inner list in
    // the event. The clips themselves can be null because just the ids are logged.
    song->push_back({{"red", "hat"}, nullptr});
    song->push_back({{"cup"}, nullptr});
    stage.Store().Save("song", song);
    stage.Store().Save("word", "hat");
    stage.Store().Save("plural", true);
    // The values must be in the store by now, since the blocks look them up when they run.
    for (const auto& block : stage["Log"].GetAll<CommandBlock>()) block->Run();
    // LogEventBlock writes one event for the audio, one for the image and one for the text. Of the
    // keys that were never saved, the submitted unit becomes null and the question index 0. The
    // event type is the prefix and the type with a space between them. The last three literals
    // have no comma between them and form a single line.
    EXPECT_THAT(
        log.Events(),
        ElementsAre(R"({"AudioIds":[["red","hat"],["cup"]],"EventType":"Audio Played","Time":"…","Version":null})",
                    R"({"Image":"hat","EventType":"Image Shown","Time":"…","Version":null})",
                    R"({"Text":"A hat","EventType":"Text Shown","Time":"…","Version":null})",
                    R"({"PickedPlural":true,"PromptedUnit":"hat","SubmittedUnit":null,"OptionType":"Sticker",)"
                    R"("NumberOfOptions":4,"NumberOfCorrectOptions":1,"PromptedPhrase":"Two hats",)"
                    R"("QuestionIndex":0,"TotalNumberOfQuestions":3,"PromptType":"Audio",)"
                    R"("InteractionType":"Drag","EventType":"Plural QuestionIncorrect","Time":"…","Version":null})"));
}

TEST(LoggingBlocks, TellHowTheGameIsPlayedWhenItsRecordBegins) {
    ActivityStage stage;
    GameLog log(stage);
    stage.Load(R"({"objects": [{"name": "Log", "LoggingController": {},
        "LogGameContext": {"loggingConfig": "Log", "answeredOptionsHidden": true}}]})");
    // The block is not run by hand here: the start of the game makes it write. As the list must
    // have exactly one event, loading alone may not log anything.
    stage.Service<Services::LessonActionsService>().StartedGame();
    EXPECT_THAT(log.Events(),
                ElementsAre(R"({"AnsweredOptionsHidden":true,"EventType":"Game Context","Time":"…","Version":null})"));
}

} // namespace
} // namespace Quillo::Zorbel
