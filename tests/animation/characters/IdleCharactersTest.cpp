/*
 * Reads the skeleton animations with "idle" in their names from the content folder and measures in
 * what share of their time anything moves. Moves answers for one track at one moment, and the test
 * asks it for each track at a hundred moments. The path is relative, so the working directory
 * matters.
 */
#include <gtest/gtest.h>

#include <filesystem>

#include "engine/base/Disk.h"
#include "engine/base/Json.h"

namespace {

using namespace Engine;

// Whole numbers are stored apart from fractions, so 1 and 1.5 need different reads. The value must
// be a number.
double Number(const Json& json) {
    const auto* whole = json.If<std::int64_t>();
    return whole ? static_cast<double>(*whole) : *json.If<double>();
}

// Between keys that differ.
bool Moves(const Json& keys, double time) {
    const Json::List& list = *keys.If<Json::List>();
    for (std::size_t i = 1; i < list.size(); ++i) {
        // A key's first entry is its time. A moment belongs to the span that begins there: with
        // keys at 0, 1 and 2, time 1 falls between the second and third.
        if (Number(list[i - 1][0]) > time || Number(list[i][0]) <= time) continue;
        for (std::size_t value = 1; value < list[i].If<Json::List>()->size(); ++value) {
            if (Number(list[i][value]) != Number(list[i - 1][value])) return true;
        }
    }
    return false;
}

// What moves must be drawn, and a child may think for a long time.
TEST(IdleCharacters, RestMostOfTheTime) {
    int found = 0;
    for (const auto& file : std::filesystem::recursive_directory_iterator("content/skeletons")) {
        if (file.path().filename().string().find("idle") == std::string::npos) continue;
        const Json animation = Json::Parse(Disk::Read(file.path()));
        if (!animation["markers"].IsNull()) continue; // something happens there
        ++found;
        int moving = 0;
        for (int percent = 0; percent < 100; ++percent) {
            bool moves = false;
            for (const auto& [part, motion] : *animation["parts"].If<Json::Members>()) {
                for (const auto& [what, keys] : *motion.If<Json::Members>()) {
                    moves |= Moves(keys, Number(animation["seconds"]) * percent / 100);
                }
            }
            // A moment counts once, however many parts move in it.
            moving += moves;
        }
        EXPECT_LT(moving, 40) << file.path().filename();
    }
    // Without this, a folder with no fitting files would pass.
    EXPECT_GT(found, 3);
}

} // namespace
