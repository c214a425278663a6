/*
 * Shows what a camera sees, or a drawn test picture where there is none. Devices lists the
 * Video4Linux devices that can capture, or else two made-up names. Play opens a stream for a path
 * in the device folder, and with any other name leaves it empty. Update then replaces the picture
 * in each Results step, from the stream or from TestPicture.
 */
#include "engine/video/CameraPicture.h"

#include <fcntl.h>
#include <linux/videodev2.h>
#include <sys/ioctl.h>
#include <unistd.h>

#include <algorithm>
#include <cmath>
#include <filesystem>
#include <limits>

#include "engine/scene/World.h"
#include "engine/video/PictureStream.h"

namespace Engine {

namespace {

constexpr auto folder = "/dev";

// Some cameras have further devices, which give no pictures.
bool GivesPictures(const std::string& device) {
    const int file = open(device.c_str(), O_RDWR);
    if (file < 0) return false;
    v4l2_capability capability{};
    const bool isKnown = ioctl(file, VIDIOC_QUERYCAP, &capability) == 0;
    close(file);
    // device_caps tells what this one device file can do, whereas capabilities would cover the
    // whole camera.
    return isKnown && capability.device_caps & V4L2_CAP_VIDEO_CAPTURE;
}

std::vector<std::string> RealDevices() {
    std::vector<std::string> devices;
    std::error_code none;
    // With the error code, a folder that can't be opened gives an empty list instead of an
    // exception.
    for (const auto& file : std::filesystem::directory_iterator(folder, none)) {
        if (file.path().filename().string().starts_with("video") && GivesPictures(file.path()))
            devices.push_back(file.path());
    }
    // A directory has no fixed order. This one goes by text, so video10 comes before video2.
    std::ranges::sort(devices);
    return devices;
}

// A ball that goes around on stripes.
Pixels TestPicture(double second) {
    constexpr int width = 320, height = 240, radius = 30;
    // One round takes pi seconds. The ball stays in the picture: 100 + 30 is less than 160, and 70
    // + 30 less than 120.
    const double ballX = width / 2.0 + 100 * std::cos(2 * second), ballY = height / 2.0 + 70 * std::sin(2 * second);
    Pixels pixels(width, height);
    for (int y = 0; y < height; ++y) {
        std::uint8_t* pixel = pixels.Row(y);
        for (int x = 0; x < width; ++x, pixel += 4) {
            const bool isBall = (x - ballX) * (x - ballX) + (y - ballY) * (y - ballY) < radius * radius;
            // Eight stripes, each 40 wide, with red from 120 at the left to 190 at the right.
            pixel[0] = isBall ? 240 : static_cast<std::uint8_t>(120 + x / 40 * 10);
            pixel[1] = isBall ? 110 : 190;
            pixel[2] = isBall ? 90 : 220;
            pixel[3] = 255;
        }
    }
    return pixels;
}

} // namespace

std::vector<std::string> CameraPicture::Devices() {
    const std::vector<std::string> real = RealDevices();
    return real.empty() ? std::vector<std::string>{"Back test camera", "Front test camera"} : real;
}

// Until the first Update that has something to show, the picture is 16 by 16.
CameraPicture::CameraPicture(World& world, std::string device)
    : LivePicture(Pixels(16, 16)), world(world), device(std::move(device)) {
    world.Every(Step::Results, this, &CameraPicture::Update);
}

CameraPicture::~CameraPicture() = default;

void CameraPicture::Play() {
    // Playing again while it plays neither opens the device twice nor restarts the clock of the
    // test picture.
    if (isPlaying) return;
    if (device.starts_with(folder)) stream = std::make_unique<PictureStream>(device, "video4linux2");
    begun = world.clock.Now();
    isPlaying = true;
}

void CameraPicture::Stop() {
    // Dropping the stream replaces no picture, so the last one stays.
    stream.reset();
    isPlaying = false;
}

void CameraPicture::Update(float) {
    if (!isPlaying) return;
    if (stream) {
        if (auto newest = stream->Take(std::numeric_limits<double>::infinity())) Replace(std::move(*newest));
    } else if (const double second = world.clock.Now() - begun; second > 0.1) {
        Replace(TestPicture(second));
    }
}

} // namespace Engine
