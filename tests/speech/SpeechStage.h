#pragma once

#include <string>
#include <string_view>

#include "app/host/UnityConfig.h"
#include "engine/sound/Microphone.h"
#include "engine/sound/SpokenInput.h"
#include "framework/core/GameStore.h"
#include "support/AssetsFolder.h"
#include "support/Stage.h"
#include "support/TemporaryFolder.h"

namespace Quillo::Speech {

// A stage with a microphone to which the test speaks, and with all that a game needs to record and to score.
class SpeechStage : public Stage {
    const TemporaryFolder data;

public:
    SpeechStage();

    AssetsFolder assets;

    // Where speech is scored from now on.
    void ScoreAt(std::string_view url);
    // What lies in a folder of the data folder.
    std::vector<std::string> FilesIn(std::string_view folder) const;
    std::string PathOf(std::string_view file) const { return Engine::Disk::Join(data.path, file); }

    template <class T>
    T& Service() {
        return services->Get<T>();
    }

    ModuleRouting::UnityConfig& record;
    Zorbel::GameStore& store;
    Engine::SpokenInput& child = dynamic_cast<Engine::SpokenInput&>(*world.System<Engine::Microphone>().input);
};

// The answer of a service that scores a recording by its loudest sample: 50 for the waves of "support/Sounds.h".
std::string ScoreByLoudness(const std::string& request);

} // namespace Quillo::Speech
