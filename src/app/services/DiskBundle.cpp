/*
 * Lists the bundle's folder on first use and answers lookups from that sorted list until Unload
 * empties it.
 */
#include "app/services/DiskBundle.h"

#include <algorithm>

#include "app/services/DiskService.h"
#include "engine/base/Disk.h"

namespace Quillo::Services {

using namespace Engine;

DiskBundle::DiskBundle(std::string_view name) : folder(Disk::Join("bundles/android", name)) {
    // A slash is refused as well, since a bundle lies directly in the common folder.
    if (!Disk::IsSafeFile(name) || name.find('/') != name.npos) throw Exceptions::InvalidFilepathException();
}

const std::vector<std::string>& DiskBundle::GetAllAssetNames() {
    if (isOpen) return files;
    const std::string path = Disk::Join(Disk::assetsFolder, folder);
    // isOpen stays false, so a missing folder is looked for again at the next use.
    if (!Disk::Exists(path)) return files;
    isOpen = true;
    for (Disk::File& file : Disk::ListFiles(path)) files.push_back(std::move(file.name));
    std::ranges::sort(files);
    return files;
}

void DiskBundle::Unload() {
    files.clear();
    isOpen = false;
}

const std::string* DiskBundle::Find(std::string_view key, bool isJson) {
    const auto& names = GetAllAssetNames();
    const auto file = std::ranges::find_if(names, [&](std::string_view name) {
        // "cat.json" and "cat.wav" share the key "cat", and isJson chooses between them. A name
        // without a dot is its own key.
        return name.substr(0, name.rfind('.')) == key && name.ends_with(".json") == isJson;
    });
    // Points into the list, so it must not be kept past Unload.
    return file == names.end() ? nullptr : &*file;
}

} // namespace Quillo::Services
