/*
 * Raises game and answer events on a LessonActionsService and checks the JSON that the logging
 * service makes of them. A finished log goes to the lessons folder, where the host finds it. What
 * is saved during play goes to a folder for unfinished lessons, and the next service to be
 * constructed brings it over from there. Collect plays the host and empties the lessons folder, so
 * each look shows only what came since the last one. Clock, device and config are fixed so that
 * whole logs can be compared as text.
 */
#include "app/log/LessonLoggingService.h"

#include <gmock/gmock.h>

#include <filesystem>

#include "engine/base/Disk.h"
#include "engine/device/Device.h"
#include "support/TemporaryFolder.h"

namespace Quillo::Services {
namespace {

using namespace Engine;
using testing::MatchesRegex;

const Unit hat = Noun(Nouns::Hat);
const Unit big = Adjective(Adjectives::Big);
const Phrase whereIs = NounPhrase{NounPhrases::WhereIs};
const Phrase hereIs = NounPhrase{NounPhrases::HereIs};
const Interaction first = TapInteraction{1};
const Interaction second = TapInteraction{2};
const Interactions both{first, second};

class LessonLog : public testing::Test {
protected:
    LessonLog() {
        world.clock.FollowGame(ParseTime("2020-06-01T09:30:05.25"));
        // The config is empty until emplace fills it, so this must come before the access through
        // the arrow below.
        config.config.emplace().context = "FreePlay";
        config.config->quilloId = "user";
        Device& device = world.System<Device>();
        device.productName = "Lessons";
        device.version = "2.1";
        device.platformName = "Android";
        device.packageId = "org.lessons";
        // The log drops the hyphens, the dot and the brackets and gives "Pad101 WiFi+". The
        // apostrophe in the name below goes too, but the ë stays.
        device.model = "Pad-10.1 (Wi-Fi+)";
        device.name = "Zoë's pad";
    }

    // Null when none is written.
    Json Stop() {
        logging.StopLogging();
        const std::vector<Json> logs = Collect();
        return logs.empty() ? Json() : logs.back();
    }

    // What the host finds.
    std::vector<Json> Collect() {
        std::vector<Json> logs;
        // No folder counts as no logs, which is also the state that the deletion below may leave
        // for the next call.
        if (!Disk::Exists(lessons)) return logs;
        for (const Disk::File& file : Disk::ListFiles(lessons)) {
            logs.push_back(Json::Parse(Disk::Read(Disk::Join(lessons, file.name))));
        }
        Disk::Delete(lessons);
        return logs;
    }

    const TemporaryFolder data;
    // Also sets the global data folder on the way, so data must be declared before this member and
    // logging after it. Members are built in the order of their declaration, and logging comes
    // last because it is handed the four before it.
    const std::string lessons = Disk::Join(Disk::dataFolder = data.path, "lessons");
    World world;
    LessonActionsService actions;
    ConfigService config;
    LessonFlow::LessonFlowStore flow;
    LessonLoggingService logging{actions, config, flow, world};
};

TEST_F(LessonLog, HoldsWhoPlayedWhatAndAnsweredHow) {
    logging.StartLogging("hats");
    // A second start right after the first must not double the game or its events.
    logging.StartLogging("hats");
    actions.StartedGame();
    // Later calls name only interactions, and this mapping turns them into units: first becomes
    // hat, second becomes big hat. TapInteraction{3} below has no mapping and is logged with an
    // empty list of units.
    actions.MappedUnits(std::vector<Units>{{hat}, {big, hat}}, both);
    actions.AcceptedInteraction(second, {second}, {first, second, TapInteraction{3}}, whereIs);
    // Completes the answer above: that call gave the response and the prompt, this one adds the
    // unit and the phrase, and together they make one event.
    actions.CheckAcceptedUnit(hat, hereIs);
    world.Frame(0.25f);
    // Inactivity is logged with the debug text of the interactions instead of their units. It
    // carries the later time, 0.25 seconds after the answer.
    actions.InactiveInteraction({first}, both, {});
    actions.RegisteredFeedback(EnjoymentResponses::Positive, "fun", true);
    // The empty text must not replace the "fun" given before.
    actions.RegisteredFeedback(EnjoymentResponses::Negative, "", false);
    // This is not the game being played, and it must not get an entry in the log.
    actions.CompletedGame("dogs");
    actions.CompletedGame("hats");

    const std::string start = TimeText(ParseTime("2020-06-01T09:30:05.25"));
    const std::string end = TimeText(ParseTime("2020-06-01T09:30:05.5"));
    const Json log = Stop();
    EXPECT_THAT(*log["lessonId"].If<std::string>(), MatchesRegex("[0-9a-f-]{36}"));
    std::string text = log.Write();
    // The id can't be known beforehand, so its 36 characters are replaced before the comparison.
    // The 12 skips the key, the colon and the opening quote.
    text.replace(text.find("\"lessonId\":\"") + 12, 36, "…");
    // The game is completed but the lesson is not, since CompletedLesson was never raised.
    EXPECT_EQ(
        text,
        R"({"lessonId":"…","context":{"name":"Free Play"},"sessionId":null,"appId":"Lessons","startTime":")" + start +
            R"(","endTime":")" + end +
            R"(","quilloId":"user","childId":null,"appVersion":"2.1","apiVersion":"0.6",)"
            R"("platform":"Android","deviceModel":"Pad101 WiFi+","deviceName":"Zoës pad","bundleId":"org.lessons","curriculum":null,)"
            R"("completed":false,"languageId":0,"nextLessonIndex":0,"mode":"Tap","games":[{"gameId":"hats","events":[)"
            R"({"eventType":"Response","response":{"units":[{"unit":"Big","unitType":"Adjective"},)"
            R"({"unit":"Hat","unitType":"Noun"}]},"prompt":"WhereIs","phrase":"HereIs","acceptableInteractions":[)"
            R"({"units":[{"unit":"Big","unitType":"Adjective"},{"unit":"Hat","unitType":"Noun"}]}],)"
            R"("availableInteractions":[{"units":[{"unit":"Hat","unitType":"Noun"}]},{"units":[)"
            R"({"unit":"Big","unitType":"Adjective"},{"unit":"Hat","unitType":"Noun"}]},{"units":[]}],)"
            R"("unitValue":"Hat","unitType":"Noun","eventTime":")" +
            start +
            R"(","responseType":"Accepted"},)"
            R"({"eventType":"Inactivity","prompt":null,"acceptableInteractions":[")" +
            first.DebugString() + R"("],"availableInteractions":[")" + first.DebugString() + R"(",")" +
            second.DebugString() + R"("],"eventTime":")" + end + R"("}],"startTime":")" + start + R"(","endTime":")" +
            end +
            R"(","completed":true,"skipped":false,"reset":false}],"enjoymentScore":0,"customFeedback":"fun",)"
            R"("couldGiveCustomFeedback":false})");
}

TEST_F(LessonLog, KeepsOfEachAnswerOnlyTheLastThatFoundItsUnit) {
    logging.StartLogging("hats");
    actions.StartedGame();
    // There is no answer yet that this unit could belong to, so it makes no event.
    actions.LabelAcceptedUnit(hat);
    actions.RejectedInteraction(first, both, both, {});
    // Takes the place of the rejected answer before it, which never got a unit.
    actions.AcceptedInteraction(first, both, both, {});
    actions.WrapSelectedUnit(big);
    // The accepted answer already has its unit, Big, so neither this unit nor the phrase is
    // logged.
    actions.CheckRejectedUnit(hat, hereIs);
    // No unit follows before the log is stopped, so this answer is dropped.
    actions.RejectedInteraction(first, both, both, {});
    const Json game = Stop()["games"][0];
    EXPECT_EQ(game["events"].If<Json::List>()->size(), 1u);
    EXPECT_EQ(game["events"][0]["responseType"], "Accepted");
    EXPECT_EQ(game["events"][0]["unitValue"], "Big");
    EXPECT_EQ(game["events"][0]["phrase"], Json());
    EXPECT_EQ(game["completed"], false) << "it was still open";
}

TEST_F(LessonLog, KeepsTheLastGameOfEachActivity) {
    config.config->context = "Learn";
    config.config->lesson.emplace().lessonId = 7;
    logging.StartLogging();
    // Both games fall into the same activity, so dogs replaces hats and only its own event
    // remains.
    for (const char* game : {"hats", "dogs"}) {
        // StartLogging got no game id here, so the log takes it from the flow store at the start
        // of each game.
        flow.currentGameId = game;
        actions.StartedGame();
        actions.InactiveInteraction({}, {}, {});
        actions.CompletedGame(game);
    }
    actions.CompletedActivity();
    // No game was started since the last activity, yet the skipped one gets its own entry.
    actions.SkippedActivity();
    actions.CompletedLesson();
    const Json log = Stop();
    EXPECT_EQ(log["context"].Write(), R"({"name":"Lesson","lesson":7})");
    EXPECT_EQ(log["completed"], true);
    ASSERT_EQ(log["games"].If<Json::List>()->size(), 2u);
    EXPECT_EQ(log["games"][0]["gameId"], "dogs");
    EXPECT_EQ(log["games"][0]["events"].If<Json::List>()->size(), 1u);
    EXPECT_EQ(log["games"][1]["skipped"], true);
}

TEST_F(LessonLog, OutlivesAKillOfTheApp) {
    config.config->context = "Learn";
    logging.StartLogging();
    const auto play = [&](const char* game) {
        flow.currentGameId = game;
        actions.StartedGame();
        actions.InactiveInteraction({}, {}, {});
    };
    // Stands for the next run of the app. Constructing a service is enough to bring over what was
    // left unfinished; this one is gone at once, while the one in the fixture goes on recording.
    const auto restart = [&] { LessonLoggingService(actions, config, flow, world); };

    play("hats");
    actions.CompletedGame("hats");
    play("dogs");
    EXPECT_EQ(Collect().size(), 0u) << "the host must not find half a lesson";
    restart();
    std::vector<Json> logs = Collect();
    ASSERT_EQ(logs.size(), 1u);
    EXPECT_EQ(logs[0]["completed"], false);
    // The game dogs had started but was not yet saved, so the log still shows hats with its one
    // event.
    EXPECT_EQ(logs[0]["games"][0]["gameId"], "hats");
    EXPECT_EQ(logs[0]["games"][0]["events"].If<Json::List>()->size(), 1u);

    // Saves again, now with dogs, which counts as completed although no CompletedGame was raised
    // for it.
    actions.CompletedActivity();
    // JSON that breaks off in the middle must be cleared away without holding up the good log
    // beside it.
    Disk::Write(Disk::Join(data.path, "unfinished-lessons/broken"), "{\"games\": [");
    restart();
    logs = Collect();
    ASSERT_EQ(logs.size(), 1u);
    EXPECT_EQ(logs[0]["games"][0]["gameId"], "dogs");
    EXPECT_EQ(logs[0]["games"][0]["completed"], true);
    EXPECT_TRUE(Disk::ListFiles(Disk::Join(data.path, "unfinished-lessons")).empty());

    play("cats");
    // Saves the game still being played, so cats is found after the restart without having been
    // completed.
    logging.SaveSoFar();
    restart();
    logs = Collect();
    ASSERT_EQ(logs.size(), 1u);
    EXPECT_EQ(logs[0]["games"].If<Json::List>()->back()["gameId"], "cats");
}

TEST_F(LessonLog, IsNotWrittenWhenNothingWasPlayed) {
    EXPECT_EQ(Stop(), Json());
    logging.StartLogging("hats");
    actions.QuitGame("hats");
    // Completing the lesson is not enough for a log when no game was started.
    actions.CompletedLesson();
    EXPECT_EQ(Stop(), Json());

    // In this context nothing is logged, even though a game is started.
    config.config->context = "Practice";
    logging.StartLogging();
    actions.StartedGame();
    EXPECT_EQ(Stop(), Json());
}

TEST_F(LessonLog, IsKeptUntilItCanBeWritten) {
    const auto play = [&] {
        logging.StartLogging("hats");
        actions.StartedGame();
        EXPECT_NO_THROW(logging.StopLogging());
    };
    // Blocks first the folder for finished logs, then the one for unfinished lessons. Neither may
    // make StopLogging throw or lose a log.
    for (const std::string& folder : {lessons, Disk::Join(data.path, "unfinished-lessons")}) {
        Disk::Delete(folder);
        // Does nothing when the path is already free, which it must be before a file can take it.
        std::filesystem::remove(folder);
        Disk::Write(folder, "a file in place of the folder");
        play();
        // The second lesson must not push out the first while both wait to be written.
        play();
        Disk::Delete(folder);
        // With the way free again, one save is enough to write both.
        logging.SaveSoFar();
        EXPECT_EQ(Collect().size(), 2u) << folder;
    }
}

} // namespace
} // namespace Quillo::Services
