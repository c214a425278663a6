/*
 * Plays whole sessions from the side of the host: a test sends a launch record, leaves the games
 * step by step and compares the journal, the returned records and the logs. In the journal a bare
 * name is a scene or game that opens, "(1/2)" comes from the progress scene, and "[finished]" or
 * "[left]" is the return to the host. Journal, Log and LessonLogs give what is new since their
 * last call, so a call without a check just clears them. One module serves all the records of a
 * test, so later ones also show what earlier ones left behind.
 */
#include <gmock/gmock.h>

#include "app/ScriptedModule.h"
#include "app/lesson/LessonNavigator.h"
#include "engine/device/Device.h"
#include "engine/draw/Drawing.h"
#include "texts/Intl.h"

namespace Quillo {
namespace {

using namespace Engine;
using testing::EndsWith;
using testing::HasSubstr;
using testing::Not;
using testing::StartsWith;

// "toys" shares the scene of "hats", "broken" names a scene that is missing, "unnamed" names none,
// and the game of "ms_stuck" never begins. The tests rely on these differences.
constexpr auto manifest = R"({"games": [
    {"gameId": "hats", "sceneName": "ms_hats", "schema": "Simple", "simpleUnitSet0": ["hat"]},
    {"gameId": "dogs", "sceneName": "ms_dogs"},
    {"gameId": "cars", "sceneName": "ms_cars"},
    {"gameId": "toys", "sceneName": "ms_hats"},
    {"gameId": "broken", "sceneName": "ms_broken"},
    {"gameId": "unnamed"},
    {"gameId": "stuck", "sceneName": "ms_stuck"},
    {"gameId": "stickers", "sceneName": "ms_stickers", "schema": "ZorbelSticker"}]})";

// A lesson with these activities, and further members of the record.
std::string Learn(const std::string& activities, const std::string& more = "") {
    // The further members are put in right behind the lesson, so they must start with a comma.
    return R"({"context": "Learn", "lesson": {"lessonId": 6, "activities": )" + activities +
           R"(, "stickerPrize": {"gameId": "stickers", "zorbelConfig": {"picture": "uid_1", "x": "a uid"}}})" + more +
           "}";
}

const std::string twoActivities =
    R"([[{"gameId": "hats"}, {"gameId": "dogs"}, {"gameId": "cars"}], [{"gameId": "toys"}]])";
const std::string oneActivity = R"([[{"gameId": "hats"}]])";
const std::string freePlay = R"({"context": "FreePlay", "game": {"gameId": "hats"}})";

class Host : public ScriptedModule {
protected:
    // The set belongs to the base class, so it is filled in the body and not in the list of
    // initialisers.
    Host() : ScriptedModule(manifest) { missingScenes = {"ms_broken"}; }
};

TEST_F(Host, GetsALessonPlayedToItsEnd) {
    Send(Learn(twoActivities));
    EXPECT_EQ(Journal(), "lesson_intro");
    // The first exit ends the intro, the other three end the games of the first activity.
    Leave("exit exit exit exit");
    // The first CompletedActivity is that of the intro, which has no StartedActivity and doesn't
    // count in "(1/2)".
    EXPECT_EQ(Journal(),
              "CompletedActivity StartedActivity hats CompletedGame:hats dogs CompletedGame:dogs cars "
              "CompletedGame:cars CompletedActivity (1/2) StartedActivity toys");
    Leave("exit");
    EXPECT_EQ(Journal(),
              "CompletedGame:toys CompletedActivity (2/2) CollectedStickers:[\"uid_1\"] "
              "ReachedEndOfLesson:6 stickers");
    // The sticker game reports no CompletedGame; its end completes the lesson.
    Leave("exit");
    EXPECT_EQ(Journal(), "CompletedLesson [finished]");
    // The returned prize has the given members first and the added ones behind them. "Fern"
    // follows from lesson 6, as five characters take turns and lesson 1 has her too. Of the two
    // values just "uid_1" is collected, since "a uid" merely contains these letters.
    EXPECT_EQ(returned.at(0)["lesson"]["stickerPrize"]["zorbelConfig"].Write(),
              R"({"picture":"uid_1","x":"a uid","showPiece1":"true","showPiece2":"true","showPiece3":"false",)"
              R"("showPiece4":"false","showPiece5":"false","showPiece6":"false","showPiece7":"false",)"
              R"("showPiece8":"false","mainCharacter":"Fern"})");

    Send(returned.at(0).Write());
    EXPECT_EQ(Journal(), "lesson_intro") << "a returned record can be sent again";
}

TEST_F(Host, GetsEachWayOfLeavingALesson) {
    // A case without a record of its own plays the lesson with two activities. The steps begin at
    // the intro: a skip there leaves out its CompletedActivity, and a reset plays it again. Within
    // an activity, skip drops the games that remain, as with "dogs" and "cars", and reset goes
    // back to the activity's first game, not to the start of the current one. A lesson that is
    // repeated ends without stickers.
    const struct {
        const char* steps;
        const char* journal;
        std::string record = Learn(twoActivities);
    } cases[]{
        {"quit", "QuitLesson [left]"},
        {"reset skip exit skip",
         "lesson_intro StartedActivity hats CompletedGame:hats dogs SkippedActivity "
         "SkippedGame:dogs SkippedGame:cars (1/2) StartedActivity toys"},
        {"skip exit exit reset quit",
         "StartedActivity hats CompletedGame:hats dogs CompletedGame:dogs cars "
         "ResetActivity StartedActivity hats QuitLesson [left]"},
        {"skip exit reset quit",
         "StartedActivity hats CompletedGame:hats CompletedActivity (1/1) CollectedStickers:[\"uid_1\"] "
         "ReachedEndOfLesson:6 stickers stickers QuitLesson [left]",
         Learn(oneActivity)},
        {"skip skip skip",
         "StartedActivity hats SkippedActivity SkippedGame:hats (1/1) CollectedStickers:[\"uid_1\"] "
         "ReachedEndOfLesson:6 stickers CompletedLesson [finished]",
         Learn(oneActivity)},
        {"skip exit",
         "StartedActivity hats CompletedGame:hats CompletedActivity (1/1) ReachedEndOfLesson:6 CompletedLesson "
         "[finished]",
         Learn(oneActivity, R"(, "isRepeatingLesson": true)")},
    };
    for (const auto& [steps, expected, record] : cases) {
        SCOPED_TRACE(steps);
        // The second case stops in the middle of a lesson, so the next record also has to replace
        // one that is still running, without a trace in the journal.
        Send(record);
        EXPECT_EQ(Journal(), "lesson_intro");
        Leave(steps);
        EXPECT_EQ(Journal(), expected);
    }
}

TEST_F(Host, GetsALessonWithInterludes) {
    Send(Learn(R"([[{"gameId": "hats"}], [{"gameId": "toys"}]])"));
    // The plan is changed in the store itself, hence the reference; a copy would have no effect on
    // the lesson.
    auto& plan = *stage.world.services->Get<LessonFlow::LessonFlowStore>().lessonPlan;
    for (const char* name : {"song", "dance"}) {
        plan.lessonInterludes.push_back(
            Curriculum::GameInstanceMapper::CreateZorbel({.gameId = name, .sceneName = "ms_interlude"}, nullptr));
    }
    // Sending the record has already opened the intro, so starting again with the interludes opens
    // it a second time.
    stage.world.services->Get<LessonFlow::LessonNavigator>().StartLesson();
    stage.Play(2);
    EXPECT_EQ(Journal(), "lesson_intro lesson_intro");
    // The skip is for the intro, the exits are for "song" and "hats", and reset and skip are for
    // "dance". One interlude comes before the first activity and one between the two. They don't
    // count in "(1/2)", and the skipped one reports no CompletedActivity.
    Leave("skip exit exit reset skip");
    EXPECT_EQ(Journal(),
              "song CompletedActivity StartedActivity hats CompletedGame:hats CompletedActivity (1/2) dance "
              "dance StartedActivity toys");
}

TEST_F(Host, GetsALessonWithoutTheGamesThatCannotBePlayed) {
    // A game unknown to the manifest is gone before the lesson starts, so the first case counts
    // "(1/1)". A game without a scene is found out later: in the last case its activities are
    // started but not completed, and the progress says "(1/2)" although the record has three
    // activities.
    const struct {
        const char* activities;
        const char* journal;
        const char* log;
    } cases[]{
        {R"([null, [], [{"gameId": "gone"}, null, {"gameId": "hats"}]])",
         "StartedActivity hats CompletedGame:hats CompletedActivity (1/1)", "The games manifest has no game \"gone\""},
        {R"([[{"gameId": "broken"}, {"gameId": "hats"}, {"gameId": "unnamed"}]])",
         "StartedActivity hats CompletedGame:hats CompletedActivity (1/1)", "Scene \"ms_broken\" can't be opened"},
        {R"([[{"gameId": "broken"}], [{"gameId": "hats"}], [{"gameId": "broken"}]])",
         "StartedActivity StartedActivity hats CompletedGame:hats CompletedActivity (1/2) StartedActivity",
         "Scene \"ms_broken\" can't be opened"},
    };
    for (const auto& [activities, expected, line] : cases) {
        SCOPED_TRACE(activities);
        Send(Learn(activities));
        Leave("skip exit");
        EXPECT_EQ(Journal(), "lesson_intro " + std::string(expected) +
                                 " CollectedStickers:[\"uid_1\"] ReachedEndOfLesson:6 stickers");
        Leave("exit");
        EXPECT_EQ(Journal(), "CompletedLesson [finished]");
        EXPECT_THAT(Log(), HasSubstr(line));
    }

    // Even the lesson's own scenes may be missing. Without intro, menu, progress bar and sticker
    // game, the one exit that "hats" needs leads to the end.
    missingScenes = {"ms_lesson_intro", "lesson_settings", "lesson_progress_bar", "ms_stickers"};
    Send(Learn(oneActivity));
    Leave("exit");
    EXPECT_EQ(Journal(),
              "StartedActivity hats CompletedGame:hats CompletedActivity CollectedStickers:[\"uid_1\"] "
              "ReachedEndOfLesson:6 CompletedLesson [finished]");
    EXPECT_THAT(Log(), HasSubstr("There is no scene \"lesson_progress_bar\""));
}

// A record that can't be played must come back at once, just one time, with didFinish false, its
// context as it was sent and the reason in the log. This also holds for a didFinish of null and
// for members of the wrong type.
TEST_F(Host, GetsBackWhatCannotBePlayed) {
    const std::pair<std::string, const char*> cases[]{
        {R"({"context": "Learn"})", "there is no lesson"},
        {R"({"context": "FreePlay", "didFinish": null})", "there is no game"},
        {R"({"context": "DynamicCourse", "game": {}})", "has no game \"\""},
        {R"({"context": "FreePlay", "game": {"gameId": "gone"}})", "has no game \"gone\""},
        {R"({"context": "FreePlay", "game": {"gameId": "broken"}})", "There is no scene \"ms_broken\""},
        {R"({"context": "Practice"})", "there is no lessonPractice"},
        {R"({"context": "Practice", "lessonPractice": {"gameId": "gone"}})", "has no game \"gone\""},
        {R"({"context": "Classroom", "classroomTask": {"taskId": "t"}})", "has no game \"\""},
        {R"({"context": "Learn", "lesson": {}})", "no game that can be played"},
        {R"({"context": "Learn", "lesson": {"activities": 3, "lessonId": "six"}})", "activities must be a list, not 3"},
    };
    for (const auto& [record, line] : cases) {
        SCOPED_TRACE(record);
        // Cleared for every case, so that the count below is about this record alone.
        returned.clear();
        Send(record);
        ASSERT_EQ(returned.size(), 1u);
        EXPECT_EQ(returned[0]["didFinish"], false);
        EXPECT_EQ(returned[0]["context"], Json::Parse(record)["context"]);
        EXPECT_THAT(Log(), HasSubstr(line));
    }
}

TEST_F(Host, GetsARecordWithOddMembersPlayedAndBackAsItWas) {
    // Most of these members have a wrong type or an unknown value, and "childLastName" is no
    // member of the record's type. They must neither keep the game from being played nor change on
    // the way back.
    const std::string odd =
        R"("childAvatarId":null,"enableMicrophone":null,"childId":17,"supportLanguage":"PT","isChina":"no",)"
        R"("userFirstName":"Anna","childFirstName":["Zoe"],"childLastName":"Smith","quilloToken":"secret")";
    // An empty context starts nothing and just sets the language, so that the "PT" below has
    // something to leave unchanged.
    Send(R"({"context": "", "supportLanguage": "DE"})");
    Send(R"({"context":"FreePlay","game":{"gameId":"hats","version":2,"simpleUnitSet0":["hat"],"new":[1]},)" + odd +
         "}");
    Leave("exit");
    EXPECT_EQ(Journal(), "hats CompletedGame:hats [finished]");
    EXPECT_EQ(Intl::Code(), "de") << "an unknown language changes nothing";
    EXPECT_EQ(LessonLogs().at(0)["childId"], "17");

    const std::string back = returned.at(0).Write();
    // "parUnitSet0" and "isProd" weren't sent; they are written with their empty values next to
    // what the host gave.
    for (const char* member : {R"("version":2)", R"("new":[1])", R"("parUnitSet0":null)", R"("isProd":false)",
                               R"("childAvatarId":null)", R"("enableMicrophone":null)", R"("childId":17)",
                               R"("supportLanguage":"PT")", R"("isChina":"no")", R"("childLastName":"Smith")"}) {
        EXPECT_THAT(back, HasSubstr(member));
    }
    const std::string log = Log();
    // Names, token and id of the child go back to the host but must not appear in the log. The
    // number 17 is looked for as text, just as it would be written there.
    for (const char* secret : {"Anna", "Zoe", "Smith", "secret", "17"}) EXPECT_THAT(log, Not(HasSubstr(secret)));
}

TEST_F(Host, IsCalledWhenTheGameHasGone) {
    Send(freePlay);
    EXPECT_EQ(Journal(), "hats");
    // With no patience Leave returns at once, so the test can watch the order of what follows.
    patience = 0;
    Leave("exit");
    std::string noticed;
    // Journal empties itself, so its text is caught within the condition; asking again afterwards
    // would lose it.
    stage.PlayUntil([&] { return !(noticed = Journal()).empty(); });
    EXPECT_EQ(noticed, "CompletedGame:hats") << "not while the game still runs";
    stage.Play(0.1);
    EXPECT_EQ(Journal(), "[finished]");
}

TEST_F(Host, GetsTheChildBackWhenALessonFails) {
    // Both games are in the manifest, but neither has a scene that can be opened. The lesson
    // starts both activities in vain and gives the child back as "[left]".
    Send(Learn(R"([[{"gameId": "broken"}], [{"gameId": "unnamed"}]])"));
    Leave("exit");
    EXPECT_EQ(Journal(), "lesson_intro CompletedActivity StartedActivity StartedActivity [left]");

    Send(Learn(twoActivities));
    // The skip is for the intro, and the four fails are for the four games. When none has been
    // played to its end, there are neither stickers nor a CompletedLesson.
    Leave("skip fail fail fail fail");
    EXPECT_THAT(Journal(), EndsWith("SkippedGame:toys SkippedActivity (2/2) [left]"))
        << "each game has begun and broken";

    Send(Learn(R"([[{"gameId": "stuck"}, {"gameId": "hats"}]])"));
    Leave("skip");
    // Thirty seconds are enough for the lesson to give up the game that doesn't begin and to open
    // the next one. The one given up leaves no event.
    stage.Play(30);
    EXPECT_EQ(Journal(), "lesson_intro StartedActivity hats");
    EXPECT_THAT(Log(), HasSubstr("The game of scene \"ms_stuck\" does not begin"));

    // The listener throws on every completed game. The lesson must still get from "hats" to the
    // stickers, so the error may end up in the log but must not stop the flow.
    auto& actions = stage.world.services->Get<Services::LessonActionsService>();
    const Connection listener =
        actions.OnCompletedGame.Connect([](const std::string&) { throw std::runtime_error("A listener fails"); });
    Leave("exit quit");
    EXPECT_THAT(Journal(), EndsWith("stickers QuitLesson [left]"));
    EXPECT_THAT(Log(), HasSubstr("A listener fails"));
}

// A game that breaks counts as skipped, and the lesson goes on with the next activity. In the
// second case a game without a scene follows the broken one, and the outcome must be the same.
TEST_F(Host, GetsALessonOnAfterAGameThatBreaks) {
    const std::pair<const char*, const char*> cases[]{
        {R"([[{"gameId": "hats"}], [{"gameId": "dogs"}]])",
         "SkippedGame:hats SkippedActivity (1/2) StartedActivity dogs"},
        {R"([[{"gameId": "hats"}, {"gameId": "broken"}], [{"gameId": "dogs"}]])",
         "SkippedGame:hats SkippedActivity (1/2) StartedActivity dogs"},
    };
    for (const auto& [activities, expected] : cases) {
        SCOPED_TRACE(activities);
        Send(Learn(activities));
        Leave("skip");
        Journal();
        // Gives the game one event before it breaks; the size of 1 below counts it.
        stage.world.services->Get<Services::LessonActionsService>().InactiveInteraction({}, {}, {});
        Leave("fail");
        EXPECT_THAT(Journal(), StartsWith(expected));
        Leave("quit");
        Journal();
        const Json game = LessonLogs().at(0)["games"][0];
        EXPECT_EQ(game["gameId"], "hats");
        EXPECT_EQ(game["skipped"], true);
        EXPECT_EQ(game["events"].If<Json::List>()->size(), 1u) << "what the child did stays in the log";
        Log();
    }
}

TEST_F(Host, HearsOfEachEndOnce) {
    Send(Learn(twoActivities));
    // Of two ends at the same moment the first one counts: the intro is completed and not quit,
    // "hats" is completed once, and "dogs" is reset, which takes the activity back to "hats", and
    // not skipped.
    Leave("exit+quit exit+exit reset+skip");
    EXPECT_EQ(Journal(),
              "lesson_intro CompletedActivity StartedActivity hats CompletedGame:hats dogs "
              "ResetActivity StartedActivity hats");
}

// An exit behind the open menu is held back until the child resumes. If the child quits instead,
// it is dropped, so "dogs" has no CompletedGame.
TEST_F(Host, SeesNoGameLeaveBehindTheOpenMenu) {
    Send(Learn(twoActivities));
    Leave("exit");
    Journal();
    Leave("pause+exit");
    EXPECT_EQ(Journal(), "");
    Leave("resume");
    EXPECT_EQ(Journal(), "CompletedGame:hats dogs");
    Leave("pause+exit quit");
    EXPECT_EQ(Journal(), "QuitLesson [left]");
}

TEST_F(Host, IsNotKeptWaitingByAGameThatDoesNotBegin) {
    Send(R"({"context": "FreePlay", "game": {"gameId": "hats"}})");
    Leave("exit");
    Send(R"({"context": "FreePlay", "game": {"gameId": "stuck"}})");
    // Outside a lesson there is no next game to go on with, so the one that doesn't begin is quit
    // and the child goes back to the host. The game played before shows that the wait starts anew
    // for each launch.
    stage.Play(30);
    EXPECT_EQ(Journal(), "hats CompletedGame:hats [finished] QuitGame:stuck [left]");
    EXPECT_THAT(Log(), HasSubstr("does not begin"));
}

TEST_F(Host, IsNotDisturbedByMessagesThatAskForNothing) {
    Send("null");
    EXPECT_THAT(Log(), HasSubstr("COULD NOT DESERIALISE"));
    // Broken JSON, values that are no record and an unknown context: each must leave something in
    // the log, but never the token, even where the text can't be read.
    for (const char* message : {"", "[]", "7", R"({"quilloToken": "secret", "context)", R"({"quilloToken": secret})",
                                R"({"quilloToken": ["secret"]})", R"({"quilloToken": "secret", "context": "learn"})"}) {
        SCOPED_TRACE(message);
        Send(message);
        EXPECT_THAT(Log(), testing::AllOf(Not(HasSubstr("secret")), Not("")));
    }
    EXPECT_EQ(Journal(), "");

    // The same kind of messages must not disturb a lesson that is running, and its own record must
    // come back with the token.
    Send(Learn(oneActivity, R"(, "quilloToken": "secret")"));
    Send(R"({"context": "learn"})");
    Send("null");
    Leave("quit");
    EXPECT_EQ(Journal(), "lesson_intro QuitLesson [left]");
    EXPECT_EQ(returned.at(0)["quilloToken"], "secret");
    EXPECT_THAT(Log(), Not(HasSubstr("secret")));
}

TEST_F(Host, ChoosesTheLanguageOfTheInterface) {
    Send(R"({"context": "", "supportLanguage": "JA"})");
    EXPECT_EQ(Intl::Strings().LessonScreenTitle, "レッスン {0}");
    EXPECT_EQ(stage.world.System<Drawing>().language, "ja");
    // A record without the member gives English again, whereas an unknown language keeps the one
    // that is set.
    Send(R"({"context": ""})");
    EXPECT_EQ(Intl::Strings().LessonScreenTitle, "Lesson {0}");
}

TEST_F(Host, GetsASingleGamePlayed) {
    Send(freePlay);
    // Each reset starts the game anew within the same session, so three rounds end up in one log
    // and just the last is completed.
    Leave("reset reset exit");
    EXPECT_EQ(Journal(), "hats ResetGame hats ResetGame hats CompletedGame:hats [finished]");
    const std::vector<Json> logs = LessonLogs();
    ASSERT_EQ(logs.size(), 1u);
    std::string rounds;
    for (const Json& game : *logs[0]["games"].If<Json::List>()) {
        rounds += game["reset"] == true ? "reset " : game["completed"] == true ? "completed " : "left ";
    }
    EXPECT_EQ(rounds, "reset reset completed ");

    // Skipping a single game also gives the child back as "[left]"; no more than an exit counts as
    // finished.
    Send(freePlay);
    Leave("skip");
    Send(R"({"context": "DynamicCourse", "game": {"gameId": "dogs"}})");
    Leave("quit");
    EXPECT_EQ(Journal(), "hats SkippedGame:hats [left] dogs QuitGame:dogs [left]");
    EXPECT_EQ(LessonLogs().size(), 2u);

    // Practice and Classroom run without events of the lesson and without lesson logs, so even the
    // reset shows as nothing but a second "cars".
    Send(R"({"context": "Practice", "lessonPractice": {"gameId": "cars", "zorbelConfig": {"a": "1"}}})");
    Leave("reset exit");
    Send(R"({"context": "Classroom", "classroomTask": {"gameId": "hats"}})");
    Leave("quit");
    EXPECT_EQ(Journal(), "cars cars [finished] hats [left]");
    EXPECT_EQ(LessonLogs().size(), 0u);
}

TEST_F(Host, GetsItsScreenBackAsItWas) {
    // The reference makes every check below read the device's present orientation and not the one
    // from the start.
    const ScreenOrientation& orientation = stage.world.System<Device>().orientation;
    const std::pair<std::string, ScreenOrientation> cases[]{
        {freePlay, ScreenOrientation::LandscapeLeft},
        {R"({"context": "Classroom", "classroomTask": {"gameId": "hats"}})", ScreenOrientation::Portrait},
    };
    for (const auto& [record, wanted] : cases) {
        Send(record);
        EXPECT_EQ(orientation, wanted);
        Leave("exit");
        // After the game the orientation must be free again for the host, whichever one the
        // context asked for.
        EXPECT_EQ(orientation, ScreenOrientation::Automatic);
    }
}

TEST_F(Host, MaySendTheNextRecordAtAnyTime) {
    Send(Learn(twoActivities));
    Leave("exit");
    // The new record takes the place of the lesson at once: the journal has no QuitLesson and no
    // return to the host, though the lesson's log is still written.
    Send(freePlay);
    EXPECT_EQ(Journal(), "lesson_intro CompletedActivity StartedActivity hats hats");
    EXPECT_EQ(LessonLogs().size(), 1u) << "of the lesson that was left";
    Leave("exit");
    EXPECT_EQ(Journal(), "CompletedGame:hats [finished]");

    patience = 0.02; // the intro is still being loaded
    // Send returns while the first intro is still loading, and the next record replaces it, so the
    // journal below has a single "lesson_intro".
    Send(Learn(twoActivities));
    patience = 2;
    Send(Learn(oneActivity));
    Leave("exit");
    patience = 0.3; // the progress scene still plays
    Leave("exit");
    EXPECT_TRUE(stage.world.scenes.IsLoaded("lesson_progress_bar"));
    patience = 2;
    Send(freePlay);
    // After "(1/1)" comes the new game straight away. Nothing more of the old lesson may follow,
    // neither stickers nor its end.
    EXPECT_EQ(Journal(),
              "lesson_intro CompletedActivity StartedActivity hats CompletedGame:hats CompletedActivity "
              "(1/1) hats");
    // The one record is that of the free game that was played to its end; lessons that were
    // replaced aren't returned.
    EXPECT_EQ(returned.size(), 1u);
}

} // namespace
} // namespace Quillo
