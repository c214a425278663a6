#pragma once

#include <gtest/gtest.h>
#include <stdlib.h>

#include <filesystem>
#include <string>

// An empty folder that goes with the test.
struct TemporaryFolder {
    TemporaryFolder() : path(testing::TempDir() + "test-XXXXXX") { mkdtemp(path.data()); }
    ~TemporaryFolder() { std::filesystem::remove_all(path); }
    TemporaryFolder(const TemporaryFolder&) = delete;
    TemporaryFolder& operator=(const TemporaryFolder&) = delete;

    std::string path;
};
