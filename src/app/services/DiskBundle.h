#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/assets/Asset.h"

namespace Quillo::Services {

// A folder of assets that belong together: "bundles/android/NAME" among those that the app came with. An asset is
// known by the name of its file without the ending; a picture, whose file is JSON, and a recording can have the same. A
// folder that doesn't exist is an empty bundle.
class DiskBundle {
public:
    // The name is that of the folder alone.
    explicit DiskBundle(std::string_view name);

    // Absent when there is none of that name.
    template <class T>
    Engine::Asset<T> Load(std::string_view key) {
        const std::string* file = Find(key, requires { T::isJson; });
        return file ? Engine::Asset<T>::Named(Engine::Disk::Join(folder, *file)) : nullptr;
    }

    // The files with their endings, by name.
    const std::vector<std::string>& GetAllAssetNames();
    bool Contains(std::string_view key) { return Find(key, true) || Find(key, false); }

    // What was loaded stays. The next use opens the bundle again.
    void Unload();

private:
    const std::string* Find(std::string_view key, bool isJson);

    const std::string folder;
    std::vector<std::string> files;
    bool isOpen = false;
};

} // namespace Quillo::Services
