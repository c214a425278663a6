#include "player/Run.h"

#include <gmock/gmock.h>

#include <sys/wait.h>
#include <unistd.h>

#include <algorithm>
#include <chrono>
#include <csignal>
#include <filesystem>
#include <set>
#include <sstream>
#include <thread>

#include "animation/characters/QuilloActor.h"
#include "animation/words/NounActor.h"
#include "animation/words/PWNounActor.h"
#include "app/Colors.h"
#include "app/log/LessonActionsService.h"
#include "engine/base/Disk.h"
#include "engine/base/Json.h"
#include "engine/base/Log.h"
#include "engine/device/Device.h"
#include "engine/device/Network.h"
#include "engine/draw/Image.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/input/Input.h"
#include "engine/scene/ClassTable.h"
#include "engine/sound/Sound.h"
#include "gamescene/turns/GameStateController.h"
#include "support/Screen.h"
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

TEST(VideoTask, IsFilmedUntilTheVideoIsStored) {
    const TemporaryFolder data;
    const Complaints complaints;
    const std::string record = data.path + "/record.json";
    Disk::Write(record, R"({"context": "Practice", "childId": "sam",
                            "lessonPractice": {"gameId": "video_copy", "lessonId": "4"}})");
    std::ostringstream output;
    EXPECT_TRUE(
        Player::Run({.headless = true, .data = data.path, .size = {390, 844}, .record = record}, output).Play());
    EXPECT_THAT(output.str(), testing::HasSubstr("\"didFinish\":true"));
    EXPECT_TRUE(Disk::Exists(data.path + "/videoresponses/practice/4/sam/response.mp4"));
    EXPECT_THAT(complaints, IsEmpty());
}

TEST(SingleGame, CanBeLeftInEveryWay) {
    const std::pair<Answers, const char*> ways[]{
        {Answers::right, "\"didFinish\":true"},  {Answers::reset, "\"didFinish\":true"},
        {Answers::clumsy, "\"didFinish\":true"}, {Answers::skip, "\"didFinish\":false"},
        {Answers::quit, "\"didFinish\":false"},
    };
    for (const auto& [way, end] : ways) {
        const Outcome game({.answers = {Answers::right, way}},
                           R"({"context": "FreePlay", "game": {"gameId": "conveyor_belt"}})");
        EXPECT_TRUE(game.hasPlayed) << Engine::NameOf(way);
        EXPECT_THAT(game.host, testing::HasSubstr(end)) << Engine::NameOf(way);
        EXPECT_THAT(game.complaints, IsEmpty()) << Engine::NameOf(way);
    }
}

// One game, played by the built-in player until something holds.
class Game {
    const TemporaryFolder data;
    std::ostringstream host;

    std::string Save(const std::string& instance) const {
        std::string record = data.path + "/record.json";
        Disk::Write(record, R"({"context": "FreePlay", "game": )" + instance + "}");
        return record;
    }

public:
    explicit Game(const std::string& instance)
        : run({.headless = true, .data = data.path, .seed = 1, .record = Save(instance)}, host) {}

    template <class Condition>
    void PlayUntil(Condition holds) {
        while (!holds() && run.world.clock.Now() < 60) run.world.Frame(1.0f / 60);
        EXPECT_TRUE(holds());
    }
    std::string ToldHost() const { return host.str(); }

    Player::Run run;
};

TEST(SingleGame, ShowsTheWordsOfTheRecord) {
    const char* const words[]{"apple", "ball", "banana", "bed", "bird", "bowl", "cat", "cup", "dog", "fish", "spoon"};
    const std::pair<const char*, const char*> cases[]{
        {R"({"gameId": "kitchen", "parUnitSet0": ["noun_banana", "noun_bowl", "noun_apple", "noun_spoon"]})",
         " apple banana bowl spoon"},
        {R"({"gameId": "presents", "simpleUnitSet0": ["noun_bed", "noun_cup", "noun_banana", "noun_ball"]})",
         " ball banana bed cup"},
        {R"({"gameId": "paintbox", "phraseUnitSet0": ["noun_fish", "noun_bird", "noun_dog"]})", " bird dog fish"},
    };
    for (const auto& [instance, expected] : cases) {
        Game game(instance);
        game.PlayUntil([&] {
            const auto asking = game.run.world.Find<Quillo::IAskingGame>();
            return asking && asking->IsWaitingForInput();
        });
        std::string shown;
        for (const char* word : words) {
            const auto sprite = Asset<Sprite>::Named(fmt::format("pictures/words/{}.svg", word));
            const auto shows = [&](const Ref<Image>& image) { return image->sprite == sprite; };
            if (std::ranges::any_of(game.run.world.FindAll<Image>(), shows)) shown += fmt::format(" {}", word);
        }
        EXPECT_EQ(shown, expected);
    }
}

TEST(SingleGame, MakesSentencesThatAreTrueOfTheLessonsWords) {
    Game game(R"({"gameId": "picture_book", "zorbelConfig": {
        "who 0": "noun_dog", "who 1": "uid_bob", "doing 0": "verb_cry", "doing 1": "uid_singing",
        "thing 0": "noun_frog", "size 0": "adjective_red", "vessel 0": "noun_cup", "way 0": "uid_left"}})");
    std::string heard;
    const Log::Listener listener{[&](Log::Level, std::string_view line) { heard += fmt::format("{}\n", line); }};
    game.PlayUntil([&] { return heard.find("Heard: red") != heard.npos; });
    EXPECT_THAT(heard, testing::HasSubstr("Heard: crying sparkle pip is crying")) << "the dog can't act";
    EXPECT_THAT(heard, testing::HasSubstr("Heard: red sparkle the ball is red")) << "nobody could see that of the frog";
    EXPECT_THAT(game.run.world.Find<Quillo::IAskingGame>()->Acceptable(), testing::SizeIs(3)) << "as are shown";

    std::string shown;
    for (const auto& picture : game.run.world.FindObject("Cards")->GetBelow<SpriteRenderer>(SceneObject::Which::All)) {
        for (const char* word : {"pip", "bob", "otto", "cup", "bucket", "left", "up"}) {
            const bool shows = picture->sprite == Asset<Sprite>::Named(fmt::format("pictures/words/{}.svg", word));
            if (shows) shown += fmt::format(" {}", word);
        }
    }
    EXPECT_THAT(shown, testing::StartsWith(" pip bob otto"));
    EXPECT_THAT(shown, testing::HasSubstr(" cup bucket"));
    EXPECT_THAT(shown, testing::EndsWith(" left up")) << "none is there twice";
}

TEST(SingleGame, RecordsTheWordsThatTheLessonWantsToHear) {
    Game game(R"({"gameId": "say_it", "zorbelConfig": {"word0": "noun_dog", "word1": "uid_ice_cream"}},
                 "childId": "sam", "enableMicrophone": true)");
    const std::string folder = Disk::Join(Disk::dataFolder, "audiorecordings");
    game.PlayUntil([&] { return Disk::Exists(folder) && Disk::ListFiles(folder).size() == 3; });
    std::vector<std::string> words;
    for (const Disk::File& file : Disk::ListFiles(folder)) words.push_back(file.name.substr(0, file.name.rfind('_')));
    EXPECT_THAT(words, testing::UnorderedElementsAre("sam_uid_dog", "sam_uid_ice_cream", "sam_uid_balloon"));
}

TEST(SingleGame, ActsOutTheSentenceThatTheChildHasBuilt) {
    using namespace Quillo::Games;
    Game game(R"({"gameId": "paintbox", "phraseUnitSet2": ["verb_jump", "verb_dance"]})");
    Ref<NounActor> noun;
    game.PlayUntil([&] {
        for (const auto& each : game.run.world.FindAll<NounActor>()) {
            if (each->object->Parent() && each->object->Parent()->name == "Who") noun = each;
        }
        return static_cast<bool>(noun);
    });
    ASSERT_TRUE(noun);
    EXPECT_EQ(noun->imagesToColour.front()->colour, Quillo::Colors::Red) << "like the mascot that it was asked of";
}

TEST(SingleGame, HasAPlaceOfItsOwnForEachMascot) {
    for (const auto& [id, place] : {std::pair("bed", "Bed"), std::pair("chair", "Seat"), std::pair("bath", "Place")}) {
        Game game(fmt::format(R"({{"gameId": "{}"}})", id));
        const auto mascotAt = [&](int number) -> const Sprite* {
            const auto taken = game.run.world.FindObject(fmt::format("{} {}", place, number));
            return taken ? &*taken->Get<Image>()->sprite : nullptr;
        };
        game.PlayUntil([&] { return mascotAt(3) != nullptr; });
        EXPECT_THAT((std::set{mascotAt(1), mascotAt(2), mascotAt(3)}), testing::SizeIs(3)) << id;
        EXPECT_FALSE(mascotAt(4)) << id;
    }
}

TEST(SingleGame, ColoursTheSpoonThatAMascotHits) {
    Game game(R"({"gameId": "spoon"})");
    Ref<Quillo::Games::QuilloActor> mascots;
    game.PlayUntil([&] {
        const auto spoon = game.run.world.FindObject("Upper spoon");
        mascots = game.run.world.Find<Quillo::Games::QuilloActor>();
        return spoon && spoon->Get<Image>()->colour == mascots->GetQuilloColor();
    });
    EXPECT_TRUE(mascots->currentQuillo);

    const Ref<AudioSource> voice = game.run.world.Find<Quillo::Games::PWNounActor>()->nounPlayer;
    int times = 1;
    float before = 0;
    game.PlayUntil([&] {
        const float now = voice->Position();
        if (std::exchange(before, now) > now && voice->IsPlaying()) ++times;
        return !voice->IsPlaying();
    });
    EXPECT_LE(times, 2) << "once for each spoon, however often the mascot bounces";
}

TEST(SingleGame, IsToldWhenItTeachesAnotherWordThanItShows) {
    Game game(R"({"gameId": "presents"})");
    const Complaints complaints;
    const auto pictures = [&] {
        std::vector<Ref<Image>> found;
        for (const char* name : {"Red word", "Blue word", "Yellow word", "Green word"}) {
            if (const auto picture = game.run.world.FindObject(name)) found.push_back(picture->Get<Image>());
        }
        return found;
    };
    game.PlayUntil([&] { return pictures().size() == 4 && pictures().front()->sprite; });
    const auto first = pictures().front()->sprite;
    for (std::size_t i = 0; i < 4; ++i) pictures()[i]->sprite = i < 3 ? pictures()[i + 1]->sprite : first;
    game.PlayUntil([&] { return game.ToldHost().find("didFinish") != std::string::npos; });
    EXPECT_THAT(complaints, testing::Contains(MatchesRegex("The child touches noun_.*, and the game says noun_.*")));
}

TEST(SingleGame, IsPlayedOnWhenOneOfItsJudgesHasFailed) {
    struct Judge : Component, Quillo::IAskingGame {
        bool IsWaitingForInput() const override { throw std::runtime_error("The judge is asleep"); }
        Quillo::Interactions Acceptable() const override { return {}; }
    };
    Game game(R"({"gameId": "presents"})");
    const Complaints complaints;
    Ref<Quillo::IAskingGame> controller;
    game.PlayUntil([&] { return static_cast<bool>(controller = game.run.world.Find<Quillo::IAskingGame>()); });
    Judge& judge = game.run.world.scenes.Active().Add("Judge").Add<Judge>();
    game.PlayUntil([&] { return !complaints.empty(); });
    EXPECT_THAT(complaints.front(), testing::HasSubstr("The judge is asleep"));
    Destroy(judge.object);
    game.PlayUntil([&] { return game.ToldHost().find("didFinish") != std::string::npos; });
}

// Nobody leads it any more.
void GetStuck(Game& game) {
    using Quillo::Games::Controllers::GameStateController;
    Ref<GameStateController> leader;
    game.PlayUntil(
        [&] { return (leader = game.run.world.Find<GameStateController>()) && leader->IsWaitingForInput(); });
    Destroy(leader->audioPlayer->object); // which would ask again and again
    Destroy(leader);
}

TEST(SingleGame, IsLeftWhenItCannotGoOn) {
    Game game(R"({"gameId": "kitchen"})");
    GetStuck(game);
    game.PlayUntil([&] { return game.ToldHost().find("\"didFinish\":false") != std::string::npos; });
}

TEST(SingleGame, CanWaitLongForTheNetwork) {
    struct Silence : HttpTransport {
        void Send(std::shared_ptr<WebRequest>) override {}
        void Poll() override {}
        bool IsNetworkReachable() const override { return true; }
    };
    Game game(R"({"gameId": "kitchen"})");
    GetStuck(game);
    auto& network = game.run.world.System<Network>();
    network.transport = std::make_unique<Silence>();
    network.Send(std::make_shared<WebRequest>());
    const double later = game.run.world.clock.Now() + 40;
    game.PlayUntil([&] { return game.run.world.clock.Now() > later; });
    EXPECT_THAT(game.ToldHost(), testing::Not(testing::HasSubstr("didFinish")));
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

// What stands between ``` and ``` in a guide.
std::vector<std::string> ExamplesOf(const char* guide) {
    const std::string text = Disk::Read(guide);
    std::vector<std::string> examples;
    for (std::size_t start = 0, end = 0; (start = text.find("\n```", end)) != text.npos; end += 4) {
        start = text.find('\n', start + 1);
        end = std::min(text.find("\n```", start), text.size());
        examples.push_back(text.substr(start, end - start));
    }
    return examples;
}

TEST(Guides, ShowGamesThatCanBePlayed) {
    const TemporaryFolder content;
    for (const char* part : {"pictures", "skeletons", "sounds"}) {
        std::filesystem::create_symlink(std::filesystem::absolute("content") / part, Disk::Join(content.path, part));
    }
    for (const char* part : {"scenes", "manifests"}) {
        std::filesystem::copy(Disk::Join("content", part), Disk::Join(content.path, part),
                              std::filesystem::copy_options::recursive);
    }
    const auto walk = ExamplesOf("docs/graph_games.md");
    const auto games = ExamplesOf("docs/games.md");
    const auto verbGame =
        std::ranges::find_if(games, [](const auto& game) { return game.find("\"verb game\"") != game.npos; });
    ASSERT_GE(walk.size(), 4);
    ASSERT_NE(verbGame, games.end());
    const std::pair<const char*, std::string> files[]{
        {"graphs.txt", walk[0]},
        {"scenes/ms_fruit.json", walk[1]},
        {"scenes/gs_fruit_table.json", walk[2]},
        {"scenes/gs_fruit_party.json", walk[3]},
        {"scenes/game_lawn.json", *verbGame},
        {"manifests/games.json", R"({"games": [{"gameId": "fruit", "sceneName": "ms_fruit"},
                                               {"gameId": "lawn", "sceneName": "game_lawn"}]})"},
    };
    for (const auto& [file, text] : files) Disk::Write(Disk::Join(content.path, file), text);
    for (const std::string game : {"fruit", "lawn"}) {
        const Outcome outcome({.answers = {Answers::wrong}, .assets = content.path},
                              R"({"context": "FreePlay", "game": {"gameId": ")" + game + "\"}}");
        EXPECT_THAT(outcome.host, testing::HasSubstr("\"didFinish\":true"));
        EXPECT_THAT(outcome.complaints, IsEmpty()) << game;
    }
}

TEST(Host, GetsARecordBackOnlyIfItAskedForSomething) {
    const std::pair<const char*, const char*> cases[]{
        {"{", "unityReady\n"},
        {R"({"context": "learn"})", "unityReady\n"},
        {R"({"context": "Learn"})", "unityReady\nshowMainActivity \\{.*\"didFinish\":false.*\\}\n"},
        {R"({"context": "FreePlay", "game": {"gameId": "gone"}})",
         "unityReady\nshowMainActivity \\{.*\"didFinish\":false.*\\}\n"},
    };
    for (const auto& [record, calls] : cases) {
        const Outcome outcome({}, record);
        EXPECT_FALSE(outcome.hasPlayed) << record;
        EXPECT_THAT(outcome.host, MatchesRegex(calls));
    }
}

// A host app, which sends a lesson as soon as it can. Its window is closed at a certain moment.
struct ClosedApp : PlatformStandIn {
    World* world = nullptr;
    bool closesAtOnce = false;

    void CallHost(const HostCall& call) override {
        PlatformStandIn::CallHost(call);
        if (call.method != "unityReady") return;
        world->System<Device>().ReceiveMessage("Global", "ReceiveMessage", Disk::Read("content/lesson.json"));
        if (closesAtOnce) Close();
    }
    static void Close() { std::raise(SIGTERM); }
};

TEST(Host, GetsItsRecordBackWhenTheWindowIsClosed) {
    setenv("SDL_VIDEODRIVER", "offscreen", 1); // a window that needs no display
    setenv("SDL_AUDIODRIVER", "dummy", 1);
    setenv("SDL_NO_SIGNAL_HANDLERS", "0", 1);
    for (const char* moment : {"before the start", "with the record on its way", "in a game"}) {
        SCOPED_TRACE(moment);
        const TemporaryFolder data;
        const auto app = std::make_shared<ClosedApp>();
        Player::Run run({.data = data.path, .size = {320, 200}}, app);
        app->world = &run.world;
        app->closesAtOnce = std::string_view(moment).starts_with("with");
        auto& actions = run.world.services->Get<Quillo::Services::LessonActionsService>();
        const Connection inGame = actions.OnStartedGame.Connect(ClosedApp::Close);
        if (std::string_view(moment).starts_with("before")) ClosedApp::Close();
        run.Play();
        ASSERT_EQ(app->calls.size(), 2u);
        EXPECT_EQ(app->calls[0].method, "unityReady");
        EXPECT_EQ(app->calls[1].method, "showMainActivity");
        EXPECT_EQ(Json::Parse(*app->calls[1].text)["didFinish"], false);
        EXPECT_FALSE(run.world.System<Device>().ReceiveMessage("Global", "ReceiveMessage", "{}"));
    }
}

TEST(Host, HearsTheGameAgainWhenItsWindowIsBack) {
    struct Owner : Component {
        void OnStart() override { LeaveApp(); }
        void OnApplicationPaused(bool isPaused) override {
            EXPECT_TRUE(world.System<Sound>().mixer.paused) << "until it goes on";
            isPaused ? ReturnToApp() : ClosedApp::Close();
        }
    };
    setenv("SDL_VIDEODRIVER", "offscreen", 1);
    const TemporaryFolder data;
    Player::Run run({.data = data.path, .size = {320, 200}}, std::make_shared<PlatformStandIn>());
    run.world.scenes.Active().Add("Owner").Add<Owner>();
    run.Play();
    EXPECT_FALSE(run.world.System<Sound>().mixer.paused);
}

// Has a finger on the screen when somebody calls.
struct CalledChild : Component {
    void OnStart() override { StartRoutine(Play()); }
    Routine Play() {
        const auto& touches = world.System<Input>().Touches();
        TouchScreen({0.5f, 0.25f});
        co_await Seconds(0.1);
        EXPECT_THAT(touches, testing::ElementsAre(testing::Field(&Touch::position, glm::vec2(160, 150))));
        LeaveApp();
        co_await Seconds(0.1);
        co_await NextFrame(); // a slow machine takes all that time for one
        co_await NextFrame();
        EXPECT_THAT(touches, IsEmpty()) << "nobody knows whether it is still there";
        EXPECT_TRUE(Disk::Exists(Disk::Join(Disk::dataFolder, "unfinished-lessons")));
        ClosedApp::Close();
    }
    void OnApplicationPaused(bool isPaused) override {
        if (isPaused) ReturnToApp();
    }
};
COMPONENT(CalledChild, Component)

TEST(Host, FindsALogOfWhatWasPlayedWhenAnotherAppComes) {
    setenv("SDL_VIDEODRIVER", "offscreen", 1);
    const TemporaryFolder data;
    const auto app = std::make_shared<ClosedApp>();
    Player::Run run({.data = data.path, .size = {320, 200}}, app);
    app->world = &run.world;
    auto& actions = run.world.services->Get<Quillo::Services::LessonActionsService>();
    const Connection inGame =
        actions.OnStartedGame.Connect([&] { run.world.scenes.Active().Add("Child").Add<CalledChild>(); });
    const Complaints complaints;
    run.Play();
    EXPECT_THAT(complaints, IsEmpty());
}

TEST(Host, IsAwaitedCalmly) {
    struct Watch : Component {
        int frames = 0;
        void OnFrame() override {
            ++frames;
            if (world.clock.Now() > 0.5) ClosedApp::Close();
        }
    };
    setenv("SDL_VIDEODRIVER", "offscreen", 1);
    const TemporaryFolder data;
    Player::Run run({.data = data.path, .size = {320, 200}}, std::make_shared<PlatformStandIn>());
    SceneObject& object = run.world.scenes.Active().Add("Watch");
    run.world.scenes.Keep(object);
    const Watch& watch = object.Add<Watch>();
    run.Play();
    EXPECT_LT(watch.frames, 100) << "nothing is to be seen yet";
}

TEST(Host, IsAnsweredWhateverAnEarlierRunHasLeft) {
    const TemporaryFolder data;
    Disk::MakeFolder(data.path + "/.unfinished-log/that can't be deleted");
    Disk::Write(data.path + "/unfinished-lessons", "a file in place of the folder");
    Disk::Write(data.path + "/recording-1.mp4", "half a film of a child");
    Disk::Write(data.path + "/holidays.mp4", "somebody else's");
    const std::string record = data.path + "/record.json";
    Disk::Write(record, R"({"context": "FreePlay", "game": {"gameId": "kitchen"}})");
    const Complaints complaints;
    std::ostringstream output;
    EXPECT_TRUE(Player::Run({.headless = true, .data = data.path, .record = record}, output).Play());
    EXPECT_THAT(complaints, testing::Contains(testing::HasSubstr("can't be deleted")));
    EXPECT_THAT(complaints, testing::Contains(testing::HasSubstr("logs of unfinished lessons")));
    EXPECT_FALSE(Disk::Exists(data.path + "/recording-1.mp4"));
    EXPECT_TRUE(Disk::Exists(data.path + "/holidays.mp4"));
}

// A damaged file costs what it shows, no more.
TEST(Host, HearsThatTheModuleIsReadyWithoutItsFirstScenes) {
    const std::pair<const char*, const char*> damages[]{
        {"init", nullptr},
        {"scene_module_view", "{"},
        {"scene_module_view", "{}"},
        {"shared/module_view", nullptr},
        {"scene_module_view", R"({"objects": [{"name": "Globe", "GlobalController": {}}]})"},
        {"loading_overlay", "{}"},
        {"loading_overlay", nullptr},
    };
    for (const auto& [scene, contents] : damages) {
        SCOPED_TRACE(fmt::format("{} {}", scene, contents ? contents : "is missing"));
        const TemporaryFolder assets;
        std::filesystem::copy("content", assets.path, std::filesystem::copy_options::recursive);
        const std::string file = fmt::format("{}/scenes/{}.json", assets.path, scene);
        contents ? Disk::Write(file, contents) : Disk::Delete(file);
        const Outcome game({.answers = {Answers::right}, .assets = assets.path},
                           R"({"context": "FreePlay", "game": {"gameId": "kitchen"}})");
        EXPECT_THAT(game.host, MatchesRegex("unityReady\nshowMainActivity \\{.*\"didFinish\":true.*\\}\n"));
    }
}

// Plays the sample lesson, and reports each game that starts.
[[noreturn]] void PlayUntilKilled(const std::string& data, int report) {
    std::ostringstream output;
    Player::Run run({.headless = true, .answers = {Answers::right}, .data = data, .seed = 1}, output);
    const Connection started = run.world.services->Get<Quillo::Services::LessonActionsService>().OnStartedGame.Connect(
        [&] { static_cast<void>(!write(report, "", 1)); });
    run.Play();
    _exit(0);
}

TEST(LessonLog, LacksOnlyTheGameDuringWhichTheAppWasKilled) {
    const std::vector<std::string> games{"lesson_intro", "presents", "kitchen", "visitors", "body_parts", "eat"};
    for (std::size_t finished = 0; finished <= games.size(); ++finished) {
        SCOPED_TRACE(fmt::format("{} games are finished", finished));
        const TemporaryFolder data;
        int reports[2];
        ASSERT_EQ(pipe(reports), 0);
        const pid_t player = fork();
        if (player == 0) PlayUntilKilled(data.path, reports[1]);
        close(reports[1]);
        char started = 0;
        for (std::size_t i = 0; i <= finished; ++i) ASSERT_EQ(read(reports[0], &started, 1), 1);
        std::this_thread::sleep_for(std::chrono::microseconds(finished * 1700)); // somewhere in the next one
        kill(player, SIGKILL);
        waitpid(player, nullptr, 0);
        close(reports[0]);

        std::ostringstream output;
        Player::Run next({.headless = true, .data = data.path}, output);
        while (output.str().empty()) next.world.Frame(0.02f);
        const std::string lessons = Disk::Join(data.path, "lessons");
        if (finished == 0 && !Disk::Exists(lessons)) continue;
        const std::vector<Disk::File> files = Disk::ListFiles(lessons);
        ASSERT_EQ(files.size(), 1u);
        const Json log = Json::Parse(Disk::Read(Disk::Join(lessons, files[0].name)));
        EXPECT_EQ(log["completed"], false);
        const Json& last = log["games"].If<Json::List>()->back();
        const auto game = std::ranges::find(games, *last["gameId"].If<std::string>());
        EXPECT_GE(game - games.begin() + 1, static_cast<std::ptrdiff_t>(finished)) << log.Write();
    }
}

} // namespace
} // namespace Player
