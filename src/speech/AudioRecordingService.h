#pragma once

#include <string>
#include <string_view>

#include "app/host/UnityConfig.h"
#include "app/services/HttpService.h"
#include "engine/scene/Answer.h"
#include "engine/sound/AudioClip.h"
#include "units/words/UnitMappingShim.h"

namespace Quillo::Speech {

// How well the child has spoken, as it is kept in the folder "speechscores".
struct ScoreResult {
    std::string soapboxResultString; // all that the service says
    float score = 0;                 // as the child sees it: 0 to 100
    std::string unit;                // the ids of the words that the child was to say, with commas between
    std::string childId;
    std::string recordingId;
};

// Keeps the last 20 recordings of the child in the folder "audiorecordings", and has them scored by the service that
// "manifests/speech.json" names.
class AudioRecordingService : public Engine::Object {
public:
    AudioRecordingService(Engine::World& world, const Services::ConfigService& config, UnitMappingShim& words);

    // Returns the name of the file within the folder.
    std::string Save(const std::string& name, Engine::AudioClip& clip) const;

    // Fails with NetworkException when the service refuses, with NoNetworkException when it isn't reached, and when
    // there is no score after 50 seconds.
    Engine::Answer<ScoreResult> ScoreAudioRecording(std::string recordingId, std::string filename, std::string childId,
                                                    std::string unit);

    // What the child should say: "red ball" for "uid_red_ball-2".
    static std::string GenerateCategoryFromUnit(std::string_view unit);
    // Lifts what can be understood to 65 and more.
    static float ReweightScore(float score);

private:
    Engine::WebRequest MakeRequest(const std::string& filename, std::string_view unit) const;
    void CheckForErrors(const Network::HttpResponse& response) const;

    Engine::World& world;
    const Services::ConfigService& reader;
    UnitMappingShim& words;
    const std::shared_ptr<Network::HttpService> http;
};

// The name of a recording, without folder and ending. What comes from the host can't lead out of the folder.
std::string RecordingName(std::string_view childId, std::string_view unit, std::string_view recordingId);

} // namespace Quillo::Speech
