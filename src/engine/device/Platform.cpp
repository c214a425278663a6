/*
 * Answers permission requests from a flag and copies gallery files into a folder for each album,
 * under names that are still free.
 */
#include "engine/device/Platform.h"

#include <filesystem>

#include <fmt/core.h>

namespace Engine {

// Answers before it returns, so callers must be ready for that. The permission is entered first,
// so that HasPermission already agrees inside the answer.
void PlatformStandIn::RequestPermission(const std::string& name, std::function<void(bool isGranted)> answer) {
    requestedPermissions.push_back(name);
    if (grantsPermissions) permissions.insert(name);
    answer(grantsPermissions);
}

// Like any gallery, it keeps them all, also when they have the same name.
void PlatformStandIn::SaveToGallery(const std::string& file, const std::string& album) {
    const auto folder = std::filesystem::path(galleryFolder) / album;
    std::filesystem::create_directories(folder);
    const std::filesystem::path name = std::filesystem::path(file).filename();
    std::filesystem::path copy = folder / name;
    // A second "cat.png" becomes "cat 2.png", a third "cat 3.png".
    for (int number = 2; std::filesystem::exists(copy); ++number) {
        copy = folder / fmt::format("{} {}{}", name.stem().native(), number, name.extension().native());
    }
    std::filesystem::copy_file(file, copy);
}

} // namespace Engine
