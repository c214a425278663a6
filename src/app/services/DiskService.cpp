#include "app/services/DiskService.h"

#include <fmt/core.h>

#include <system_error>

#include "engine/base/Disk.h"
#include "engine/base/Guid.h"

namespace Quillo::Disk {

using namespace Exceptions;
namespace Files = Engine::Disk;

namespace {

void CheckFilepath(std::string_view path) {
    if (!Files::IsSafeFile(path)) throw InvalidFilepathException();
}

void Write(const std::string& path, std::string_view contents) {
    if (const std::size_t slash = path.rfind('/'); slash != path.npos) Files::MakeFolder(path.substr(0, slash));
    Files::Write(path, contents);
}

} // namespace

std::string DiskService::SaveToDiskAt(std::optional<std::string_view> contents, const std::string& relativeFilepath,
                                      bool useStreamingAssets) const {
    if (!contents) throw MissingContentsException();
    CheckFilepath(relativeFilepath);
    Write(AbsoluteDiskPath(relativeFilepath, useStreamingAssets), *contents);
    return relativeFilepath;
}

std::string DiskService::SaveToDiskIn(std::optional<std::string_view> contents, const std::string& relativeDirectory,
                                      bool useStreamingAssets) const {
    if (!contents) throw MissingContentsException();
    if (!Files::IsSafeFolder(relativeDirectory)) throw InvalidFilepathException();
    std::string relativePath = Files::Join(relativeDirectory, Engine::NewGuid());
    const std::string path = AbsoluteDiskPath(relativePath, useStreamingAssets);
    if (Files::Exists(path)) throw FileAlreadyExistsException();
    Write(path, *contents);
    return relativePath;
}

std::vector<DiskFile> DiskService::GetFilesWithExtensionIn(const std::string& directoryPath, std::string_view extension,
                                                           bool useStreamingAssets) const {
    if (!Files::IsSafeFolder(directoryPath)) {
        throw std::system_error(std::make_error_code(std::errc::no_such_file_or_directory), directoryPath);
    }
    const std::string folder = AbsoluteDiskPath(directoryPath, useStreamingAssets);
    Files::MakeFolder(folder);
    const std::string ending = extension.empty() ? "" : fmt::format(".{}", extension);
    std::vector<DiskFile> files;
    for (const auto& [name, lastWrite] : Files::ListFiles(folder)) {
        if (name.ends_with(ending))
            files.push_back({Files::Join(folder, name), Files::Join(directoryPath, name), lastWrite});
    }
    return files;
}

std::string DiskService::GetDataAt(const std::string& relativeFilepath, bool useStreamingAssets) const {
    CheckFilepath(relativeFilepath);
    const std::string path = AbsoluteDiskPath(relativeFilepath, useStreamingAssets);
    if (useStreamingAssets) Engine::Log::Info("{}", path);
    return Files::Read(path);
}

void DiskService::WriteRawDataAt(std::string_view data, const std::string& relativeFilepath,
                                 bool useStreamingAssets) const {
    CheckFilepath(relativeFilepath);
    Files::Write(AbsoluteDiskPath(relativeFilepath, useStreamingAssets), data);
}

void DiskService::DeleteDataAt(const std::string& relativeFilepath, bool useStreamingAssets) const {
    CheckFilepath(relativeFilepath);
    Files::Delete(AbsoluteDiskPath(relativeFilepath, useStreamingAssets));
}

std::string DiskService::AbsoluteDiskPath(std::string_view relativePath, bool useStreamingAssets) const {
    return Files::Join(useStreamingAssets ? Files::assetsFolder : Files::dataFolder, relativePath);
}

} // namespace Quillo::Disk
