#include "speech/AudioRecordingService.h"

#include <algorithm>
#include <cctype>
#include <regex>

#include "app/Directories.h"
#include "app/services/BackEndFailures.h"
#include "app/services/DiskService.h"
#include "engine/base/Disk.h"
#include "engine/base/Log.h"
#include "engine/base/Text.h"
#include "engine/device/Device.h"
#include "engine/sound/WavFile.h"

namespace Quillo::Speech {

using namespace Engine;
using namespace Exceptions;
using Directories::AppFilePathDirectory::AudioRecordings;
using Services::DiskFile;
using Services::DiskService;

namespace {

constexpr auto speechScores = "speechscores";
constexpr auto endpointsFile = "manifests/speech.json";
constexpr std::size_t mostRecordings = 20;
constexpr double longestWait = 50;         // seconds
constexpr std::size_t longestReport = 200; // bytes of an answer that a crash report may tell

// Where speech is scored: for each region and stage of the host app an address of its own.
struct SpeechEndpoints {
    std::string production, development, productionChina, developmentChina;

    const std::string& For(const ModuleRouting::UnityConfig& record) const {
        if (record.isChina) return record.isProd ? productionChina : developmentChina;
        return record.isProd ? production : development;
    }
};

// What is needed of the service's answer.
struct SpeechResult {
    float score = 0; // 0 to 100
};
struct SpeechApiResponse {
    std::optional<SpeechResult> result;
};

RECORD(SpeechEndpoints, FIELDS(production, development, productionChina, developmentChina))
RECORD(SpeechResult, FIELDS(score))
RECORD(SpeechApiResponse, FIELDS(result))
RECORD(ScoreResult, FIELDS(soapboxResultString, score, unit, childId, recordingId))

// The token may travel in clear only within the device.
void CheckEndpoint(const std::string& url) {
    static const std::regex safe(R"(https://.+|http://(127\.0\.0\.1|\[::1\])(:\d+)?(/.*)?)");
    if (url.empty()) throw std::runtime_error(fmt::format("No service scores speech: {} names none", endpointsFile));
    if (!std::regex_match(url, safe)) throw std::runtime_error("Speech is scored only by a service with https");
}

std::string AuthorizationFor(const std::string& token) {
    const auto endsLine = [](unsigned char letter) { return std::iscntrl(letter) != 0; };
    if (std::ranges::any_of(token, endsLine)) throw std::runtime_error("The token can't be sent");
    return "Bearer " + token;
}

void RemoveAll(std::string& text, std::string_view part) {
    for (std::size_t at = 0; (at = text.find(part, at)) != text.npos;) text.erase(at, part.size());
}

// Leaves room for one more.
void MakeSpace() {
    const DiskService disk;
    std::vector<DiskFile> files = disk.GetFilesWithExtensionIn(AudioRecordings, "wav", false);
    if (files.size() < mostRecordings) return;
    std::ranges::sort(files, {}, &DiskFile::lastWriteTime);
    files.resize(files.size() - mostRecordings + 1);
    for (const DiskFile& file : files) disk.DeleteDataAt(file.relativePath, false);
}

void SaveScoreResult(const ScoreResult& result) {
    try {
        DiskService().SaveToDiskIn(ToJson(result), speechScores, false);
    } catch (const std::exception& error) {
        Log::Warning("A score is not kept: {}", error.what());
    }
}

} // namespace

AudioRecordingService::AudioRecordingService(World& world, const Services::ConfigService& config,
                                             UnitMappingShim& words)
    : world(world), reader(config), words(words), http(Make<Network::HttpService>(world)) {}

std::string AudioRecordingService::Save(const std::string& name, AudioClip& clip) const {
    MakeSpace();
    std::string filename = name + ".wav";
    const std::string file = Disk::Join(Disk::Join(Disk::dataFolder, AudioRecordings), filename);
    Log::Info("{}", file);
    Disk::WriteDraft(file, WavFileOf(clip));
    return filename;
}

Answer<ScoreResult> AudioRecordingService::ScoreAudioRecording(std::string recordingId, std::string filename,
                                                               std::string childId, std::string unit) {
    auto response = co_await Within(longestWait, http->Send(MakeRequest(filename, unit)));
    if (!response) throw std::runtime_error(fmt::format("There is no score after {} seconds", longestWait));
    CheckForErrors(*response);
    const auto said = FromJson<SpeechApiResponse>(response->responseText);
    if (!said.result) throw std::runtime_error("The answer has no score");
    if (said.result->score < 0 || said.result->score > 100) throw std::runtime_error("The score is not from 0 to 100");
    ScoreResult result{std::move(response->responseText), ReweightScore(said.result->score), std::move(unit),
                       std::move(childId), std::move(recordingId)};
    SaveScoreResult(result);
    co_return result;
}

WebRequest AudioRecordingService::MakeRequest(const std::string& filename, std::string_view unit) const {
    const ModuleRouting::UnityConfig& record = reader.config.value();
    std::string url = Services::JsonDiskService().Load<SpeechEndpoints>(endpointsFile, true).For(record);
    CheckEndpoint(url);
    std::string said; // "orange", although the fruit has the id "uid_orange_fruit"
    for (const std::string& id : Split(unit, ',')) said += (said.empty() ? "" : ",") + LowerCase(words.SpokenName(id));
    std::string sound = DiskService().GetDataAt(Disk::Join(AudioRecordings, filename), false);
    return {
        .url = std::move(url),
        .method = "POST",
        .headers = {{"Authorization", AuthorizationFor(record.quilloToken.value_or(""))}},
        .form = {
            {.name = "expected_answer", .contents = GenerateCategoryFromUnit(said)},
            {.name = "file", .contents = std::move(sound), .fileName = "audiofile.wav", .contentType = "audio/wav"}}};
}

void AudioRecordingService::CheckForErrors(const Network::HttpResponse& response) const {
    const auto& [status, text, isError, error] = response;
    if (!isError && status < 400) return;
    IPlatform& platform = *world.System<Device>().platform;
    platform.LeaveBreadcrumb(text.substr(0, longestReport));
    platform.LeaveBreadcrumb(std::to_string(status));
    platform.LeaveBreadcrumb(error);
    if (status >= 400) throw NetworkException(error, status);
    if (error == Engine::hostNotFound) throw NoNetworkException(NoNetworkException::HostNotFound);
    if (error == Engine::noConnection) throw NoNetworkException(NoNetworkException::NoConnection);
    if (http->IsNetworkAvailable()) throw NetworkException(error, status);
    throw NoNetworkException(NoNetworkException::Other);
}

std::string AudioRecordingService::GenerateCategoryFromUnit(std::string_view unit) {
    std::string answer;
    for (std::string word : Split(unit, ',')) {
        RemoveAll(word, "uid_");
        std::ranges::replace(word, '_', ' ');
        word.resize(std::min(word.find('-'), word.size()));
        for (std::size_t at = 0; (at = word.find("bobs", at)) != word.npos;) word.replace(at, 4, "bob's");
        answer += (answer.empty() ? "" : " ") + word;
    }
    return answer;
}

float AudioRecordingService::ReweightScore(float score) {
    if (score < 10) return score;
    if (score < 60) return (score - 10) / 50 * 10 + 65;
    if (score < 75) return (score - 60) / 15 * 5 + 75;
    return (score - 75) / 25 * 20 + 80;
}

std::string RecordingName(std::string_view childId, std::string_view unit, std::string_view recordingId) {
    constexpr std::size_t longest = 150; // bytes; file systems take 255 with all that is added
    std::string name = fmt::format("{}_{}", childId, unit);
    if (name.size() > longest) {
        std::size_t end = longest;
        while (end > 0 && (name[end] & 0xC0) == 0x80) --end; // a letter stays whole
        name.resize(end);
    }
    const auto isUnsafe = [](unsigned char letter) {
        return letter == '/' || letter == '\\' || std::iscntrl(letter) != 0;
    };
    std::ranges::replace_if(name, isUnsafe, '_');
    return fmt::format("{}_{}", name, recordingId);
}

} // namespace Quillo::Speech
