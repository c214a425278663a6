/*
 * Checks that messages from the host reach components by the names of object and operation, and
 * that preferences and gallery files are kept on disk. Messages may come from another thread and
 * wait for the world's next frame. The disk test points the global data folder at a temporary one
 * and puts the old one back at its end.
 */
#include "engine/device/Device.h"

#include <filesystem>
#include <thread>

#include <gtest/gtest.h>

#include "engine/base/Disk.h"
#include "engine/device/Preferences.h"
#include "engine/scene/ClassTable.h"
#include "engine/scene/World.h"

using namespace Engine;

namespace {

class Listener : public Component {
public:
    std::string heard;
    void Hear(const std::string& text) { heard += text; }
};
COMPONENT(Listener, Component, OPERATIONS(Hear))

TEST(Device, HearsItsHostInTheNextFrame) {
    World world;
    Listener& listener = world.scenes.Active().Add("Room").Add<Listener>();
    Device& device = world.System<Device>();
    // The thread is joined before the check, so the messages have been received and heard is empty
    // only because no frame has run.
    std::thread([&] {
        device.ReceiveMessage("Room", "Hear", "play");
        device.ReceiveMessage("Room", "Smell", "cake"); // is left out
        device.ReceiveMessage("Garden", "Hear", "birds");
    }).join();
    EXPECT_EQ(listener.heard, "");
    world.Frame(0.1f);
    EXPECT_EQ(listener.heard, "play");
    world.Frame(0.1f);
    EXPECT_EQ(listener.heard, "play");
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
        // The same file name with other contents must not replace the first video, so the second
        // is kept as "a 2.mp4".
        Disk::Write(file, "another");
        world.System<Device>().platform->SaveToGallery(file, "Videos");
        EXPECT_EQ(Disk::Read(Disk::Join(Disk::dataFolder, "gallery/Videos/a.mp4")), "video");
        EXPECT_EQ(Disk::Read(Disk::Join(Disk::dataFolder, "gallery/Videos/a 2.mp4")), "another");
    }
    // The first world is gone by now, so the volume can only come from the disk.
    World later;
    EXPECT_EQ(*later.System<Preferences>().Find("volume"), "loud");
    later.System<Preferences>().DeleteAll();
    // A new Preferences object has to read the disk, which shows that the deletion reached it.
    EXPECT_EQ(Preferences(later).Find("volume"), nullptr);
    Disk::dataFolder = before;
}

} // namespace
