#pragma once

#include <string>
#include <utility>

#include "engine/base/Disk.h"
#include "engine/base/Log.h"
#include "engine/base/Records.h"
#include "engine/scene/Object.h"

namespace Quillo::ManifestData {

// Reads a manifest from the assets folder when it is first asked for, and keeps it.
template <class T>
class ManifestDataService : public Engine::Object {
public:
    explicit ManifestDataService(std::string filepath) : filepath(std::move(filepath)) {}

    // Empty as long as the file can't be read.
    T& Manifest() {
        if (isLoaded) return manifest;
        try {
            manifest =
                Engine::FromJson<T>(Engine::Disk::Read(Engine::Disk::Join(Engine::Disk::assetsFolder, filepath)));
            isLoaded = true;
        } catch (const std::exception& error) {
            Engine::Log::Error("{}: {}", filepath, error.what());
        }
        return manifest;
    }

private:
    const std::string filepath;
    T manifest;
    bool isLoaded = false;
};

} // namespace Quillo::ManifestData
