#include "player/Run.h"

#include <algorithm>
#include <chrono>
#include <cstdlib>
#include <iterator>
#include <ranges>
#include <thread>
#include <utility>

#include "app/Installers.h"
#include "app/host/GlobalController.h"
#include "app/host/InitManager.h"
#include "app/lesson/GameLoading.h"
#include "app/lesson/LessonConfiguration.h"
#include "devtools/InteractionPresser.h"
#include "engine/base/Disk.h"
#include "engine/base/Random.h"
#include "engine/base/Records.h"
#include "engine/base/Suggestion.h"
#include "engine/device/Device.h"
#include "engine/draw/Drawing.h"
#include "engine/input/Input.h"
#include "engine/scene/SceneFile.h"
#include "engine/sound/Microphone.h"
#include "engine/sound/Sound.h"
#include "engine/video/Cameras.h"
#include "engine/video/Mp4Recorder.h"
#include "framework/Installers.h"
#include "gamescene/Installers.h"
#include "speech/video/VideoStorageService.h"
#include "units/Installers.h"

namespace Player {

using namespace Engine;
using namespace Quillo::Curriculum;
using Quillo::AutomatedTesting::TestingLessonNavigator;
using namespace Quillo::GameLoading;

namespace {

std::string UsersFolder() {
    if (const char* folder = std::getenv("XDG_DATA_HOME")) return Disk::Join(folder, "lesson-player");
    const char* home = std::getenv("HOME");
    return Disk::Join(home ? home : ".", ".local/share/lesson-player");
}

std::string ReadLaunchRecord(const std::string& name) {
    if (name == "-") return {std::istreambuf_iterator<char>(std::cin), {}};
    try {
        return Disk::Read(name.empty() ? Disk::Join(Disk::assetsFolder, "lesson.json") : name);
    } catch (const std::exception& error) {
        throw Misuse(fmt::format("Name a launch record that can be read. {}", error.what()));
    }
}

// A single scene shows what it shows in the sample lesson, if it is one of its games.
void ConfigureGame(World& world, const std::string& scene) {
    const std::string sample = Disk::Join(Disk::assetsFolder, "lesson.json");
    if (!Disk::Exists(sample)) return;
    auto record = FromJson<Quillo::ModuleRouting::UnityConfig>(Disk::Read(sample));
    world.services->Get<Quillo::Services::ConfigService>().config = record;
    world.services->Bind<TestingLessonNavigator>();
    const auto plan = world.services->Get<StaticCurriculumService>().GetLesson(record.lesson.value());
    auto games = plan.activities;
    games.push_back({plan.lessonIntro, plan.stickerPrize});
    for (const auto& game : games | std::views::join) {
        if (!game || game->gameScene != scene) continue;
        if (const auto* activity = dynamic_cast<const ZorbelGameConfiguration*>(game.get())) {
            (*activity->zorbelConfig)["mainCharacter"] = NameOf(plan.story.mainCharacter);
        }
        world.services->Get<GameLoadingConfigurationService>().Load(
            Configure(game, &world.services->Get<TestingLessonNavigator>(), record));
    }
}

// In seconds, for the built-in player, which never dawdles.
constexpr double longestLesson = 7200;

// Waits until the next frame is due, and tells how long the last one took. Games count on about 60 frames a second,
// also where the display shows more.
class Pace {
public:
    float NextFrame() {
        std::this_thread::sleep_until(next);
        const Time::time_point now = Time::now();
        if (++frames > 1 && now > next + frame / 2) ++late;
        next = std::max(next + frame, now);
        return std::chrono::duration<float>(now - std::exchange(last, now)).count();
    }
    // The next frame is due at once.
    void Hurry() { next = Time::now(); }
    // What has passed since the last frame doesn't count.
    void GoOn() { last = next = Time::now(); }
    void LogFrames() const {
        const double seconds = std::chrono::duration<double>(last - start).count();
        Log::Info("{:.1f} frames a second; {} of {} were late", frames / seconds, late, frames);
    }

private:
    using Time = std::chrono::steady_clock;
    static constexpr auto frame = std::chrono::duration_cast<Time::duration>(std::chrono::duration<double>(1.0 / 60));

    const Time::time_point start = Time::now();
    Time::time_point last = start, next = start;
    int frames = 0;
    int late = 0; // by more than half a frame
};

} // namespace

Run::Run(Options given, std::ostream& output) : options(std::move(given)) {
    Prepare();
    if (options.scene.empty()) {
        host = Make<Host>(world, ReadLaunchRecord(options.record), output);
        world.System<Device>().platform = host;
    }
    OpenScreen();
    if (host) {
        Quillo::ModuleRouting::InitManager::Begin(world);
        playing = world.StartRoutine(host->Play(options.repeat));
    } else {
        ConfigureGame(world, options.scene);
        world.scenes.Load(options.scene, world.services->Get<GamesInstaller>().InstallBindings());
    }
    LetChildPlay();
}

Run::Run(Options given, std::shared_ptr<IPlatform> app) : options(std::move(given)) {
    Prepare();
    world.System<Device>().platform = std::move(app);
    OpenScreen();
    Quillo::ModuleRouting::InitManager::Begin(world);
    LetChildPlay();
}

void Run::Prepare() {
    Disk::assetsFolder = options.assets;
    Disk::dataFolder = options.data.empty() ? UsersFolder() : options.data;
    Disk::DeleteUnfinished(Disk::dataFolder);
    Quillo::VideoPractice::VideoStorageService().FinishSaving();
    Mp4Recorder::DeleteAll(); // a child's film that was neither finished nor sent
    const std::string scenes = Disk::Join(Disk::assetsFolder, "scenes");
    if (!Disk::Exists(scenes)) {
        throw Misuse(fmt::format("There is no folder {}. Start in the project's folder, or say --assets", scenes));
    }
    if (!options.scene.empty() && !Disk::Exists(Disk::Join(scenes, options.scene + ".json"))) {
        const std::vector<Disk::File> files = Disk::ListFiles(scenes);
        std::vector<std::string_view> names;
        for (const Disk::File& file : files)
            names.push_back(std::string_view(file.name).substr(0, file.name.find('.')));
        const std::string suggestion = Suggestion(options.scene, names);
        throw Misuse(fmt::format("There is no scene \"{}\" in {}{}", options.scene, scenes, suggestion));
    }
    world.scenes.source = ScenesIn(scenes);
    if (options.seed) Random::Seed(*options.seed);

    Quillo::Installers::InstallApp(world);
    Quillo::Installers::InstallUnits(world);
    Quillo::Installers::InstallFramework(world);
    Quillo::Installers::InstallGameScenes(world);
}

void Run::LetChildPlay() {
    if ((!options.headless || !options.scene.empty()) && options.answers.empty()) return;
    if (!makeChild) throw Misuse("Nobody is built in here who answers: leave out --headless and --answers");
    child = makeChild(world, options.answers);
}

void Run::OpenScreen() {
    auto& drawing = world.System<Drawing>();
    drawing.screenSize = options.size;
    if (!options.headless || !options.picture.empty()) {
        window.emplace(Window::Options{.title = "Lesson player", .size = options.size, .visible = !options.headless});
    }
    if (options.headless) {
        world.clock.FollowGame(std::chrono::system_clock::now());
    } else {
        drawing.window = &*window;
        world.System<Microphone>().UseDevices(); // first: otherwise a missing loudspeaker costs a tenth of a second
        world.System<Sound>().OpenDevice();
        world.System<Cameras>().UseDevices();
    }
}

bool Run::Play() {
    bool isPictureDue = !options.picture.empty();
    Pace pace;
    do {
        const float seconds = options.headless ? 1.0f / 60 : pace.NextFrame();
        if (!options.headless) {
            if (IsFirstPictureDue()) pace.Hurry();
            window->Poll(world.System<Input>()); // after the wait: a touch is answered in this very frame
            if (window->IsHidden()) {
                StandStill();
                pace.GoOn();
            }
            if (!window->IsOpen()) {
                Leave();
                break;
            }
        }
        world.Frame(seconds);
        if (isPictureDue && world.clock.Now() >= options.at) {
            SavePicture();
            isPictureDue = false;
        }
        if (options.headless && host && host->Waits() > longestLesson) {
            throw std::runtime_error("The lesson does not come to an end");
        }
    } while (!IsOver());
    if (isPictureDue) Log::Warning("There is no picture: all was over after {:.1f} seconds", world.clock.Now());
    if (!options.headless) pace.LogFrames();
    world.QuitApplication();
    return !host || host->HasPlayed();
}

// There is none as long as an app has not sent anything to play.
bool Run::IsFirstPictureDue() const {
    if (window->HasDrawn()) return false;
    const auto module = world.Find<Quillo::ModuleRouting::GlobalController>();
    return host || !module || module->IsPlaying();
}

// As long as nobody sees the window.
void Run::StandStill() {
    std::atomic<bool>& isSilent = world.System<Sound>().mixer.paused;
    const bool wasSilent = isSilent.exchange(true);
    world.System<Input>().CancelTouches();
    world.PauseApplication(true);
    while (window->IsHidden() && window->IsOpen()) {
        window->Wait();
        window->Poll(world.System<Input>());
    }
    world.PauseApplication(false);
    isSilent = wasSilent;
}

// The host gets its record back, even if it has only just sent it, or still waits for the module to start.
void Run::Leave() {
    auto& device = world.System<Device>();
    device.isClosing = true;
    constexpr int last = 10;
    for (int frames = 0; frames < last + 5; ++frames) {
        if (frames == last) device.StopReceiving(); // what comes now could not be answered any more
        if (const auto module = world.Find<Quillo::ModuleRouting::GlobalController>()) module->Leave();
        world.Frame(0);
    }
}

bool Run::IsOver() const {
    if (host) return !playing.IsRunning();
    return !options.scene.empty() && options.headless && world.clock.Now() >= options.at;
}

void Run::SavePicture() {
    world.System<Drawing>().Draw(*window);
    window->TakePicture().SavePng(options.picture);
}

} // namespace Player
