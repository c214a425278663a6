/*
 * Tests ConsoleHost over two pipes, one that it reads records from and one that it writes calls
 * to. Input is taken in with each stage frame and goes out as a message of the Device, one for
 * each whole line.
 */
#include "app/ConsoleHost.h"

#include <gtest/gtest.h>
#include <unistd.h>

#include "engine/device/Device.h"
#include "support/Stage.h"

namespace Quillo::ModuleRouting {
namespace {

using namespace Engine;

TEST(ConsoleHost, SendsALineForEachRecordAndShowsWhatComesBack) {
    int in[2];
    int out[2];
    ASSERT_EQ(pipe(in) + pipe(out), 0);
    Stage stage;
    const auto host = Make<ConsoleHost>(stage.world, in[0], out[1]);
    std::string heard;
    const Connection connection =
        stage.world.System<Device>().messageReceived.Connect([&](const std::string& text) { heard += text + "|"; });

    const std::string long_(10000, 'x');
    // The long line must arrive in one piece, and "half" must not arrive at all, as no line break
    // ends it.
    const std::string text = "{\"a\": 1}\n" + long_ + "\nhalf";
    ASSERT_EQ(write(in[1], text.data(), text.size()), static_cast<ssize_t>(text.size()));
    stage.Frame();
    EXPECT_EQ(heard, "{\"a\": 1}|" + long_ + "|");
    EXPECT_TRUE(host->IsOpen());
    // Closing the writing end gives the host the end of its input, which it notices in the next
    // frame.
    close(in[1]);
    stage.Frame();
    EXPECT_FALSE(host->IsOpen());

    host->CallHost({"Activity", "instance", "unityReady", std::nullopt});
    host->CallHost({"Activity", "instance", "showMainActivity", "{}"});
    char bytes[100];
    const ssize_t count = read(out[0], bytes, sizeof bytes);
    // A call without text is the bare method name, and one with text has it after a space. Class
    // and field are left out.
    EXPECT_EQ(std::string(bytes, static_cast<std::size_t>(count)), "unityReady\nshowMainActivity {}\n");
    for (const int descriptor : {in[0], out[0], out[1]}) close(descriptor);
}

} // namespace
} // namespace Quillo::ModuleRouting
