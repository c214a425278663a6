#include "player/Run.h"

#include <gmock/gmock.h>

#include <set>
#include <sstream>

#include "animation/PWNounActor.h"
#include "engine/base/Disk.h"
#include "engine/base/Log.h"
#include "engine/draw/Image.h"
#include "support/TemporaryFolder.h"

namespace Player {
namespace {

using namespace Engine;
using testing::IsEmpty;
using testing::MatchesRegex;

// The warnings and errors of the log, as long as it lives.
struct Complaints : std::vector<std::string> {
    const Log::Listener listener{[this](Log::Level level, std::string_view line) {
        if (level != Log::Level::Info) emplace_back(line);
    }};
};

// What a run tells the host, and whether that got what it asked for.
struct Outcome {
    Outcome(Options options, const std::string& record) {
        const TemporaryFolder data;
        options.headless = true;
        options.seed = 1;
        options.data = data.path;
        if (!record.empty()) {
            options.record = data.path + "/record.json";
            Disk::Write(options.record, record);
        }
        std::ostringstream output;
        hasPlayed = Run(options, output).Play();
        host = output.str();
    }

    bool hasPlayed = false;
    std::string host;
    const Complaints complaints;
};

TEST(SampleLesson, IsPlayedToItsEndWithoutComplaint) {
    using enum Answers;
    const Outcome lesson({.answers = {wrong, pause, reset, wrong, wait, right}}, "");
    EXPECT_TRUE(lesson.hasPlayed);
    EXPECT_THAT(lesson.host, MatchesRegex("unityReady\nshowMainActivity \\{.*\"didFinish\":true.*\\}\n"));
    EXPECT_THAT(lesson.complaints, IsEmpty());
}

TEST(SingleGame, CanBeLeftInEveryWay) {
    const std::pair<Answers, const char*> ways[]{
        {Answers::right, "\"didFinish\":true"},
        {Answers::reset, "\"didFinish\":true"},
        {Answers::skip, "\"didFinish\":false"},
        {Answers::quit, "\"didFinish\":false"},
    };
    for (const auto& [way, end] : ways) {
        const Outcome game({.answers = {way}}, R"({"context": "FreePlay", "game": {"gameId": "kitchen"}})");
        EXPECT_TRUE(game.hasPlayed) << Engine::NameOf(way);
        EXPECT_THAT(game.host, testing::HasSubstr(end)) << Engine::NameOf(way);
        EXPECT_THAT(game.complaints, IsEmpty()) << Engine::NameOf(way);
    }
}

TEST(SingleGame, ShowsTheWordsOfTheRecord) {
    const std::string pictures = "pictures/words/";
    const std::pair<const char*, std::set<std::string>> cases[]{
        {R"("kitchen", "parUnitSet0": ["banana", "bowl", "apple", "spoon"])", {"banana", "bowl", "apple", "spoon"}},
        {R"("presents", "simpleUnitSet0": ["bed", "cup", "star", "ball"])", {"bed", "cup", "star", "ball"}},
    };
    for (const auto& [game, words] : cases) {
        const TemporaryFolder data;
        const std::string record = Disk::Join(data.path, "record.json");
        Disk::Write(record, R"({"context": "FreePlay", "game": {"gameId": )" + std::string(game) + "}}");
        std::ostringstream output;
        Player::Run run({.headless = true, .data = data.path, .record = record}, output);
        const auto isAsked = [&] {
            const auto controller = run.world.Find<Quillo::Games::Controllers::GameStateController>();
            return controller && controller->IsWaitingForInput();
        };
        while (!isAsked() && run.world.clock.Now() < 30) run.world.Frame(1.0f / 60);

        std::set<std::string> shown;
        for (const auto& picture : run.world.Find<Quillo::Games::PWNounActor>()->nouns) {
            for (const std::string& word : words) {
                const auto sprite = Asset<Sprite>::Named(pictures + word + ".svg");
                if (picture->Get<Image>()->sprite == sprite) shown.insert(word);
            }
        }
        EXPECT_EQ(shown, words) << game;
    }
}

TEST(Scenes, AreOpenedWithoutComplaint) {
    for (const Disk::File& file : Disk::ListFiles("content/scenes")) {
        const Complaints complaints;
        const Player::Run opened({.headless = true, .scene = file.name.substr(0, file.name.find('.'))});
        EXPECT_THAT(complaints, IsEmpty()) << file.name;
    }
}

TEST(Scenes, OfTheSampleLessonPlayAlone) {
    for (const char* scene : {"ms_lesson_intro", "game_kitchen", "ms_sticker_prize"}) {
        const Complaints complaints;
        EXPECT_TRUE(Player::Run({.headless = true, .at = 3, .scene = scene}).Play());
        EXPECT_THAT(complaints, IsEmpty()) << scene;
    }
}

TEST(Host, GetsARecordBackOnlyIfItAskedForSomething) {
    const std::pair<const char*, const char*> cases[]{
        {"{", "unityReady\n"},
        {R"({"context": "learn"})", "unityReady\n"},
        {R"({"context": "Learn"})", "unityReady\nshowMainActivity \\{.*\"didFinish\":false.*\\}\n"},
    };
    for (const auto& [record, calls] : cases) {
        const Outcome outcome({}, record);
        EXPECT_FALSE(outcome.hasPlayed) << record;
        EXPECT_THAT(outcome.host, MatchesRegex(calls));
    }
}

} // namespace
} // namespace Player
