#pragma once

#include <string>
#include <utility>

#include "app/services/DiskService.h"
#include "engine/scene/Object.h"

namespace Quillo::ManifestData {

// Reads a manifest from the assets folder when it is first asked for, and keeps it.
template <class T>
class ManifestDataService : public Engine::Object {
public:
    explicit ManifestDataService(std::string filepath) : filepath(std::move(filepath)) {}

    // Empty as long as the file can't be read. A mistake in an entry costs what it is about, no more.
    T& Manifest() {
        if (!isLoaded) Load();
        return manifest;
    }

private:
    void Load() {
        try {
            const auto json = Engine::Json::Parse(Services::DiskService().GetDataAt(filepath, true));
            Engine::Reading reading;
            reading.refusesUnknownMembers = true;
            Engine::TypeOf<T>().Read(&manifest, json, reading);
            for (const std::string& mistake : reading.mistakes) Engine::Log::Error("{}: {}", filepath, mistake);
            isLoaded = !json.IsNull();
        } catch (const std::exception& error) {
            Engine::Log::Error("{} is not loaded: {}", filepath, error.what());
        }
    }

    const std::string filepath;
    T manifest;
    bool isLoaded = false;
};

} // namespace Quillo::ManifestData
