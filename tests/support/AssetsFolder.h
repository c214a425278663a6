#pragma once

#include <filesystem>
#include <string_view>

#include "engine/base/Disk.h"
#include "support/TemporaryFolder.h"

// An assets folder of its own for a test, with the files that the test puts there.
class AssetsFolder {
public:
    AssetsFolder() { Engine::Disk::assetsFolder = folder.path; }
    ~AssetsFolder() { Engine::Disk::assetsFolder = before; }
    AssetsFolder(const AssetsFolder&) = delete;
    AssetsFolder& operator=(const AssetsFolder&) = delete;

    void Put(std::string_view path, std::string_view contents) {
        const std::filesystem::path file = Engine::Disk::Join(folder.path, path);
        Engine::Disk::MakeFolder(file.parent_path());
        Engine::Disk::Write(file, contents);
    }

private:
    const TemporaryFolder folder;
    const std::string before = Engine::Disk::assetsFolder;
};
