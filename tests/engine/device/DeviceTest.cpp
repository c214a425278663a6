#include "engine/device/Device.h"

#include <filesystem>
#include <thread>

#include <gtest/gtest.h>

#include "engine/base/Disk.h"
#include "engine/device/Preferences.h"
#include "engine/scene/World.h"

using namespace Engine;

namespace {

TEST(Device, HearsItsHostInTheNextFrame) {
    World world;
    std::string heard;
    const auto hearing =
        world.System<Device>().messageReceived.Connect([&](const std::string& text) { heard += text; });
    std::thread([&] { world.System<Device>().ReceiveMessage("play"); }).join();
    EXPECT_EQ(heard, "");
    world.Frame(0.1f);
    EXPECT_EQ(heard, "play");
    world.Frame(0.1f);
    EXPECT_EQ(heard, "play");
}

TEST(Device, KeepsPreferencesAndGalleryOnDisk) {
    const std::string before = Disk::dataFolder;
    Disk::dataFolder = testing::TempDir() + "device";
    std::filesystem::remove_all(Disk::dataFolder);
    {
        World world;
        world.System<Preferences>().Set("volume", "loud");
        const std::string file = Disk::Join(Disk::dataFolder, "a.mp4");
        Disk::Write(file, "video");
        world.System<Device>().platform->SaveToGallery(file, "Videos");
        EXPECT_EQ(Disk::Read(Disk::Join(Disk::dataFolder, "gallery/Videos/a.mp4")), "video");
    }
    World later;
    EXPECT_EQ(*later.System<Preferences>().Find("volume"), "loud");
    later.System<Preferences>().DeleteAll();
    EXPECT_EQ(Preferences(later).Find("volume"), nullptr);
    Disk::dataFolder = before;
}

} // namespace
