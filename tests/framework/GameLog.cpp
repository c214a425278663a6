/*
 * Begins a game whose lesson log goes to a temporary folder, and reads its events back as JSON
 * text. The folder and the clock are set before logging starts.
 */
#include "framework/GameLog.h"

#include "app/log/LessonLoggingService.h"
#include "engine/base/Disk.h"

namespace Quillo::Zorbel {

using namespace Engine;

GameLog::GameLog(ActivityStage& stage) : stage(stage) {
    Disk::dataFolder = data.path;
    stage.world.clock.FollowGame(ParseTime("2020-06-01T09:30:05"));
    stage.Service<Services::ConfigService>().config.emplace().context = "FreePlay";
    stage.Service<Services::LessonLoggingService>().StartLogging("tea");
    stage.Service<Services::LessonActionsService>().StartedGame();
}

std::vector<std::string> GameLog::Events() {
    // Only an event of this very moment has its time replaced; one that came earlier keeps it, so
    // a test can tell the two apart.
    const std::string now = TimeText(stage.world.clock.TimeOfDay());
    stage.Service<Services::LessonLoggingService>().StopLogging();
    const std::string lessons = Disk::Join(data.path, "lessons");
    const Json log = Json::Parse(Disk::Read(Disk::Join(lessons, Disk::ListFiles(lessons).at(0).name)));
    std::vector<std::string> events;
    for (const Json& event : *log["games"][0]["events"].If<Json::List>()) {
        std::string text = event.Write();
        if (const auto place = text.find(now); place != text.npos) text.replace(place, now.size(), "…");
        events.push_back(std::move(text));
    }
    return events;
}

} // namespace Quillo::Zorbel
