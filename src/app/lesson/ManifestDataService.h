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

    // Empty as long as the file can't be read.
    T& Manifest() {
        if (!isLoaded) {
            auto loaded = Services::JsonDiskService().Load<std::optional<T>>(filepath, true);
            isLoaded = loaded.has_value();
            if (loaded) manifest = std::move(*loaded);
        }
        return manifest;
    }

private:
    const std::string filepath;
    T manifest;
    bool isLoaded = false;
};

} // namespace Quillo::ManifestData
