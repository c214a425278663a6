/*
 * Keeps the settings in memory and mirrors them in one JSON file. The file is read once, at
 * construction, and every change writes the whole map again, so there is no separate step for
 * saving.
 */
#include "engine/device/Preferences.h"

#include "engine/base/Disk.h"
#include "engine/base/Log.h"
#include "engine/base/Records.h"

namespace Engine {

namespace {

std::string File() { return Disk::Join(Disk::dataFolder, "preferences.json"); }

} // namespace

Preferences::Preferences(World&) {
    if (!Disk::Exists(File())) return;
    try {
        values = FromJson<OrderedMap<std::string, std::string>>(Disk::Read(File()));
    } catch (const std::exception& error) {
        Log::Warning("The preferences begin anew: {}", error.what());
    }
}

void Preferences::Set(const std::string& name, std::string value) {
    values[name] = std::move(value);
    Save();
}

void Preferences::DeleteAll() {
    values.Clear();
    Save();
}

void Preferences::Save() const {
    Disk::MakeFolder(Disk::dataFolder);
    Disk::Write(File(), ToJson(values));
}

} // namespace Engine
