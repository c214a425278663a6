#pragma once

#include <map>
#include <memory>
#include <string>
#include <typeinfo>
#include <utility>

#include "engine/base/Disk.h"
#include "engine/base/FieldType.h"
#include "engine/scene/Ref.h"

namespace Engine {

// Something that scenes name and share: a picture, a clip, a skeleton. Absent when it was never set.
//
// Whoever holds an asset keeps it. The use of an absent one throws, and names the component's field.
template <class T>
class Asset {
public:
    Asset() = default;
    Asset(std::nullptr_t) {}
    Asset(std::shared_ptr<T> asset) : asset(std::move(asset)) {}

    // A file of the assets folder: "sounds/hello.ogg". As long as somebody holds it, its name gives the same asset.
    // It is the asset's matter when to read the file, and what to be when it is missing.
    static Asset Named(const std::string& name) {
        static std::map<std::string, std::weak_ptr<T>> known;
        const std::string path = Disk::Join(Disk::assetsFolder, name);
        Asset found = known[path].lock();
        if (!found) known[path] = found.asset = std::make_shared<T>(path);
        return found;
    }

    explicit operator bool() const { return asset != nullptr; }
    T& operator*() const {
        if (!asset) ThrowAbsent(this, typeid(T));
        return *asset;
    }
    T* operator->() const { return &**this; }

    // The same asset, not an equal one.
    friend bool operator==(const Asset&, const Asset&) = default;

private:
    std::shared_ptr<T> asset;
};

// Scene files hold the name.
template <class T>
struct FieldKind<Asset<T>> {
    static void Read(Asset<T>& asset, const Json& json, Reading& reading) {
        if (const auto* name = json.If<std::string>()) {
            asset = Asset<T>::Named(*name);
        } else if (json.IsNull()) {
            asset = nullptr;
        } else {
            reading.ReportKind("the name of a file", json);
        }
    }
};

} // namespace Engine
