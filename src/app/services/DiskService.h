#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "app/services/Failure.h"
#include "engine/base/Log.h"
#include "engine/base/Records.h"
#include "engine/base/Times.h"

namespace Quillo::Exceptions {

FAILURE(InvalidFilepathException)
FAILURE(MissingContentsException)
FAILURE(FileAlreadyExistsException)

} // namespace Quillo::Exceptions

namespace Quillo::Services {

struct DiskFile {
    std::string absolutePath;
    std::string relativePath;
    Engine::Time lastWriteTime;
};

// Files named by paths within the app's data folder or, with `useStreamingAssets`, within the read-only assets.
class DiskService {
public:
    // Replaces the file. Returns its path.
    std::string SaveToDiskAt(std::optional<std::string_view> contents, const std::string& relativeFilepath,
                             bool useStreamingAssets) const;
    // Makes a new file with a name of its own. Returns its path.
    std::string SaveToDiskIn(std::optional<std::string_view> contents, const std::string& relativeDirectory,
                             bool useStreamingAssets) const;

    // Makes the folder if it is missing. Without an extension, all files.
    std::vector<DiskFile> GetFilesWithExtensionIn(const std::string& directoryPath, std::string_view extension,
                                                  bool useStreamingAssets) const;

    // Text or raw bytes, as they stand.
    std::string GetDataAt(const std::string& relativeFilepath, bool useStreamingAssets) const;

    // The folder must exist.
    void WriteRawDataAt(std::string_view data, const std::string& relativeFilepath, bool useStreamingAssets) const;

    // Deletes a file, or all that is in a folder.
    void DeleteDataAt(const std::string& relativeFilepath, bool useStreamingAssets) const;

    std::string AbsoluteDiskPath(std::string_view relativePath, bool useStreamingAssets) const;
};

// Records kept as JSON files.
class JsonDiskService {
public:
    // What can't be read, for whatever reason, is a record with its defaults.
    template <class T>
    T Load(const std::string& filepath, bool useStreamingAssets) const {
        try {
            return Engine::FromJson<T>(disk.GetDataAt(filepath, useStreamingAssets));
        } catch (const std::exception& error) {
            Engine::Log::Info("{} is not loaded: {}", filepath, error.what());
            return {};
        }
    }

    template <class T>
    void Save(const T& objectToSave, const std::string& filepath, bool useStreamingAssets) const {
        disk.SaveToDiskAt(Engine::ToJson(objectToSave), filepath, useStreamingAssets);
    }

private:
    DiskService disk;
};

} // namespace Quillo::Services
