#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Times.h"

// Whole files, read and written at once. Failures are std::system_error, whose text names the path.
namespace Engine::Disk {

// Where the system keeps what it writes, and where it finds what it came with. The program sets them at its start.
inline std::string dataFolder;
inline std::string assetsFolder;

struct File {
    std::string name;
    Time lastWrite;
};

// An absolute path takes the place of the folder.
std::string Join(std::string_view folder, std::string_view path);

// Refuses what could lead out of the folder that the path is joined to: ".." on the way, "." or ".." at the end.
bool IsSafeFolder(std::string_view path);
bool IsSafeFile(std::string_view path);

bool Exists(const std::string& path);
std::string Read(const std::string& file);

// Replaces the file as a whole: whenever the process or the device fails, the old contents are there or the new ones.
// The folder must exist.
void Write(const std::string& file, std::string_view contents);

// Asks for no wait, and may be called while a child plays. A power cut may break the file; the end of the process
// can't.
void WriteDraft(const std::string& file, std::string_view contents);

// Into another folder of the same disk, as a whole. Replaces the target.
void Move(const std::string& file, const std::string& target);

// With all folders above it.
void MakeFolder(const std::string& folder);

// The files that stand directly in the folder, in the file system's order.
std::vector<File> ListFiles(const std::string& folder);

// Deletes a file, or all that is in a folder; the folder itself stays. What does not exist is no error.
void Delete(const std::string& path);

// Deletes what a killed process was writing, in this folder and all below. Nobody else sees such files, so the log
// alone hears of those that stay.
void DeleteUnfinished(const std::string& folder);

} // namespace Engine::Disk
