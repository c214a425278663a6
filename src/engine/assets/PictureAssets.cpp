#include "engine/assets/PictureAssets.h"

#include <fmt/format.h>

#include "engine/base/Log.h"
#include "engine/base/Records.h"

namespace Engine {

RECORD(SpriteAsset, FIELDS(sprite, colour, position, rotation, scale))
RECORD(PuzzleAsset, FIELDS(pieces))

namespace {

// What can't be read keeps its defaults, and is logged.
template <class Record>
void Read(Record& record, const std::string& file) {
    try {
        Reading reading;
        reading.refusesUnknownMembers = true;
        TypeOf<Record>().Read(&record, Json::Parse(Disk::Read(file)), reading);
        for (const std::string& mistake : reading.mistakes) Log::Error("{}: {}", file, mistake);
    } catch (const std::exception& error) {
        Log::Error("{}: {}", file, error.what());
    }
}

} // namespace

SpriteAsset::SpriteAsset(const std::string& file) { Read(*this, file); }
PuzzleAsset::PuzzleAsset(const std::string& file) { Read(*this, file); }

} // namespace Engine
