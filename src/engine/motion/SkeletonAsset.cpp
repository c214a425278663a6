#include "engine/motion/SkeletonAsset.h"

#include <algorithm>

#include <fmt/format.h>

#include "engine/base/Disk.h"
#include "engine/base/Log.h"
#include "engine/base/Records.h"
#include "engine/base/Suggestion.h"

namespace Engine {

RECORD(SkeletonAsset::Part, FIELDS(name, on, picture, joint, position, turn, scale, alpha))
RECORD(SkeletonAsset::PartMotion, FIELDS(position, turn, scale, alpha))
RECORD(SkeletonAsset::Marker, FIELDS(time, name))
RECORD(SkeletonAsset::Animation, FIELDS(seconds, markers, parts))
RECORD(SkeletonAsset, FIELDS(parts, skins, animations, otherNames))

namespace {

using Part = SkeletonAsset::Part;

int Find(const std::vector<Part>& parts, std::string_view name, Reading& reading) {
    const auto found = std::ranges::find(parts, name, &Part::name);
    if (found != parts.end()) return static_cast<int>(found - parts.begin());
    std::vector<std::string_view> names;
    for (const Part& part : parts) names.push_back(part.name);
    reading.Report(fmt::format("names no part{}", Suggestion(name, names)));
    return -1;
}

std::vector<int> SortCarriersFirst(const std::vector<Part>& parts, Reading& reading) {
    std::vector<int> sorted;
    std::vector<bool> isSorted(parts.size());
    for (std::size_t before = parts.size(); sorted.size() != before;) {
        before = sorted.size();
        for (std::size_t i = 0; i < parts.size(); ++i) {
            if (isSorted[i] || (parts[i].carrier >= 0 && !isSorted[parts[i].carrier])) continue;
            isSorted[i] = true;
            sorted.push_back(static_cast<int>(i));
        }
    }
    if (sorted.size() < parts.size()) reading.Report("carry one another in a circle");
    return sorted;
}

void ThrowIfWrong(const Reading& reading) {
    if (!reading.mistakes.empty()) throw JsonError(fmt::format("{}", fmt::join(reading.mistakes, "\n")));
}

} // namespace

SkeletonAsset::SkeletonAsset(const std::string& file) : folder(file.substr(0, file.rfind('.'))) {
    try {
        Read(Disk::Read(file));
    } catch (const std::exception& error) {
        *this = {};
        failure = fmt::format("{}: {}", file, error.what());
    }
}

void SkeletonAsset::Read(std::string_view json) {
    Reading reading;
    reading.refusesUnknownMembers = true;
    TypeOf<SkeletonAsset>().Read(this, Json::Parse(json), reading);
    {
        const Reading::Step inParts(reading, "parts");
        for (std::size_t i = 0; i < parts.size(); ++i) {
            if (parts[i].on.empty()) continue;
            const Reading::Step inPart(reading, i);
            const Reading::Step inOn(reading, "on");
            parts[i].carrier = Find(parts, parts[i].on, reading);
        }
        carriersFirst = SortCarriersFirst(parts, reading);
    }
    for (const auto& [name, pictures] : skins) {
        const Reading::Step inSkins(reading, "skins");
        const Reading::Step inSkin(reading, name);
        for (const auto& [part, picture] : pictures) {
            const Reading::Step inPart(reading, part);
            Find(parts, part, reading);
        }
    }
    const Reading::Step inAnimations(reading, "animations");
    for (auto& [name, animation] : animations) {
        const Reading::Step inAnimation(reading, name);
        Check(animation, reading);
    }
    ThrowIfWrong(reading);
}

void SkeletonAsset::Check(Animation& animation, Reading& reading) const {
    if (animation.seconds <= 0) reading.Report("needs \"seconds\" above 0");
    float time = 0;
    for (const Marker& marker : animation.markers) {
        if (marker.time < time || marker.time > animation.seconds) {
            reading.Report(
                fmt::format("cannot have \"{}\" at {}: markers go from 0 to its end", marker.name, marker.time));
        }
        time = marker.time;
    }
    const Reading::Step inMotions(reading, "parts");
    for (auto& [part, motion] : animation.parts) {
        const Reading::Step inMotion(reading, part);
        motion.part = Find(parts, part, reading);
    }
}

const SkeletonAsset::Animation* SkeletonAsset::FindAnimation(const std::string& name) {
    if (const std::string* other = otherNames.Find(name)) return FindAnimation(*other);
    if (const Animation* known = animations.Find(name)) return known;
    if (const auto known = further.find(name); known != further.end()) return &known->second;
    const std::string file = Disk::Join(folder, name + ".json");
    if (name.empty() || folder.empty() || !Disk::Exists(file)) return nullptr;
    try {
        Animation animation;
        Reading reading;
        reading.refusesUnknownMembers = true;
        TypeOf<Animation>().Read(&animation, Json::Parse(Disk::Read(file)), reading);
        Check(animation, reading);
        ThrowIfWrong(reading);
        return &(further[name] = std::move(animation));
    } catch (const std::exception& error) {
        Log::Error("{}: {}", file, error.what());
        return nullptr;
    }
}

} // namespace Engine
