#pragma once

#include <filesystem>
#include <string_view>

#include <gtest/gtest.h>

#include "engine/base/Disk.h"
#include "engine/base/Guid.h"

// An assets folder of its own for a test, with the files that the test puts there.
class AssetsFolder {
public:
    AssetsFolder() { Engine::Disk::assetsFolder = folder; }
    ~AssetsFolder() {
        Engine::Disk::assetsFolder = before;
        std::filesystem::remove_all(folder);
    }
    AssetsFolder(const AssetsFolder&) = delete;
    AssetsFolder& operator=(const AssetsFolder&) = delete;

    void Put(std::string_view path, std::string_view contents) {
        const std::filesystem::path file = Engine::Disk::Join(folder, path);
        Engine::Disk::MakeFolder(file.parent_path());
        Engine::Disk::Write(file, contents);
    }

private:
    const std::string folder = testing::TempDir() + Engine::NewGuid();
    const std::string before = Engine::Disk::assetsFolder;
};
