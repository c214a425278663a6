#include "speech/SpeechStage.h"

#include "app/lesson/LessonFlowStore.h"
#include "app/lesson/PauseService.h"
#include "app/log/LessonLoggingService.h"
#include "units/words/UnitMappingShim.h"

namespace Quillo::Speech {

using namespace Engine;

namespace {

ModuleRouting::UnityConfig& BindServices(World& world) {
    Container& services = *world.services;
    services.BindInstance(world);
    services.Bind<Services::ConfigService>();
    services.Bind<Services::LessonActionsService>();
    services.Bind<LessonFlow::LessonFlowStore>();
    services.Bind<Services::LessonLoggingService>();
    services.Bind<PauseService>();
    services.Bind<Zorbel::GameStore>();
    services.BindMaker<UnitsManifestService>(
        [](Container&) { return Make<UnitsManifestService>("manifests/units.json"); });
    services.Bind<UnitMappingShim>();
    return services.Get<Services::ConfigService>().config.emplace();
}

} // namespace

SpeechStage::SpeechStage() : record(BindServices(world)), store(Service<Zorbel::GameStore>()) {
    Disk::dataFolder = data.path;
    assets.Put("manifests/units.json", R"({"units": [
        {"key": "noun_orange", "unitValue": "Orange", "unitType": "Noun", "uid": "uid_orange_fruit",
         "text": "Orange"}]})");
    record.context = "FreePlay";
    record.enableMicrophone = true;
    record.quilloToken = "secret";
}

void SpeechStage::ScoreAt(std::string_view url) {
    assets.Put("manifests/speech.json", fmt::format(R"({{"development": "{}"}})", url));
}

std::vector<std::string> SpeechStage::FilesIn(std::string_view folder) const {
    std::vector<std::string> names;
    if (!Disk::Exists(PathOf(folder))) return names;
    for (const Disk::File& file : Disk::ListFiles(PathOf(folder))) names.push_back(file.name);
    std::ranges::sort(names);
    return names;
}

std::string ScoreByLoudness(const std::string& request) {
    const std::size_t sound = request.find("RIFF") + 44;
    int loudest = 0;
    for (std::size_t at = sound; at + 1 < request.rfind("\r\n--"); at += 2) {
        const auto low = static_cast<unsigned char>(request[at]);
        loudest = std::max(loudest, static_cast<signed char>(request[at + 1]) * 256 + low);
    }
    const std::string body = fmt::format(R"({{"result": {{"score": {}}}}})", loudest * 100 / 32768);
    return fmt::format("HTTP/1.1 200 OK\r\nContent-Length: {}\r\n\r\n{}", body.size(), body);
}

} // namespace Quillo::Speech
