#include "engine/device/Platform.h"

#include <filesystem>

namespace Engine {

void PlatformStandIn::RequestPermission(const std::string& name, std::function<void(bool isGranted)> answer) {
    requestedPermissions.push_back(name);
    if (grantsPermissions) permissions.insert(name);
    answer(grantsPermissions);
}

void PlatformStandIn::SaveToGallery(const std::string& file, const std::string& album) {
    const auto folder = std::filesystem::path(galleryFolder) / album;
    std::filesystem::create_directories(folder);
    std::filesystem::copy_file(file, folder / std::filesystem::path(file).filename(),
                               std::filesystem::copy_options::overwrite_existing);
}

} // namespace Engine
