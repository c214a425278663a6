/*
 * Reads, writes, lists and deletes files by paths relative to the data or the assets folder. The
 * methods that touch the disk check the path first and then let AbsoluteDiskPath, which checks
 * nothing itself, put the root in front. The saving methods return the relative path, which can be
 * given to GetDataAt with the same useStreamingAssets.
 */
#include "app/services/DiskService.h"

#include <fmt/core.h>

#include <system_error>

#include "engine/base/Disk.h"
#include "engine/base/Guid.h"

namespace Quillo::Services {

using namespace Engine;
using namespace Exceptions;

namespace {

void CheckFilepath(std::string_view path) {
    if (!Disk::IsSafeFile(path)) throw InvalidFilepathException();
}

void Write(const std::string& path, std::string_view contents) {
    // For "x/y/c.txt" the folder "x/y" is made first. A path without a slash needs no folder.
    if (const std::size_t slash = path.rfind('/'); slash != path.npos) Disk::MakeFolder(path.substr(0, slash));
    Disk::Write(path, contents);
}

} // namespace

std::string DiskService::SaveToDiskAt(std::optional<std::string_view> contents, const std::string& relativeFilepath,
                                      bool useStreamingAssets) const {
    // Only an absent value is refused; an empty text counts as contents and is written.
    if (!contents) throw MissingContentsException();
    CheckFilepath(relativeFilepath);
    Write(AbsoluteDiskPath(relativeFilepath, useStreamingAssets), *contents);
    return relativeFilepath;
}

std::string DiskService::SaveToDiskIn(std::optional<std::string_view> contents, const std::string& relativeDirectory,
                                      bool useStreamingAssets) const {
    if (!contents) throw MissingContentsException();
    if (!Disk::IsSafeFolder(relativeDirectory)) throw InvalidFilepathException();
    std::string relativePath = Disk::Join(relativeDirectory, NewGuid());
    const std::string path = AbsoluteDiskPath(relativePath, useStreamingAssets);
    // Writing would replace what is there, so a name that is already taken has to stop the call
    // here.
    if (Disk::Exists(path)) throw FileAlreadyExistsException();
    Write(path, *contents);
    return relativePath;
}

std::vector<DiskFile> DiskService::GetFilesWithExtensionIn(const std::string& directoryPath, std::string_view extension,
                                                           bool useStreamingAssets) const {
    if (!Disk::IsSafeFolder(directoryPath)) {
        // Unlike the other methods, this one reports a bad path as a missing folder and names it
        // in the message. Handlers for InvalidFilepathException don't see it.
        throw std::system_error(std::make_error_code(std::errc::no_such_file_or_directory), directoryPath);
    }
    const std::string folder = AbsoluteDiskPath(directoryPath, useStreamingAssets);
    // Thanks to this, a folder that didn't exist yet gives an empty list.
    Disk::MakeFolder(folder);
    // The caller leaves out the dot: "json" becomes ".json", which keeps "notjson" from matching,
    // while ".json" would look for "..json". An empty ending fits every name.
    const std::string ending = extension.empty() ? "" : fmt::format(".{}", extension);
    std::vector<DiskFile> files;
    for (const auto& [name, lastWrite] : Disk::ListFiles(folder)) {
        if (name.ends_with(ending))
            files.push_back({Disk::Join(folder, name), Disk::Join(directoryPath, name), lastWrite});
    }
    return files;
}

std::string DiskService::GetDataAt(const std::string& relativeFilepath, bool useStreamingAssets) const {
    CheckFilepath(relativeFilepath);
    const std::string path = AbsoluteDiskPath(relativeFilepath, useStreamingAssets);
    if (useStreamingAssets) Log::Info("{}", path);
    return Disk::Read(path);
}

void DiskService::WriteRawDataAt(std::string_view data, const std::string& relativeFilepath,
                                 bool useStreamingAssets) const {
    CheckFilepath(relativeFilepath);
    // Goes straight to the disk and not through Write above, which would make the folder.
    Disk::Write(AbsoluteDiskPath(relativeFilepath, useStreamingAssets), data);
}

void DiskService::DeleteDataAt(const std::string& relativeFilepath, bool useStreamingAssets) const {
    CheckFilepath(relativeFilepath);
    Disk::Delete(AbsoluteDiskPath(relativeFilepath, useStreamingAssets));
}

std::string DiskService::AbsoluteDiskPath(std::string_view relativePath, bool useStreamingAssets) const {
    return Disk::Join(useStreamingAssets ? Disk::assetsFolder : Disk::dataFolder, relativePath);
}

} // namespace Quillo::Services
