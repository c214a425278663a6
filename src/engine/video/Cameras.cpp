/*
 * Finds the capture devices under /dev and opens one as a function that hands out its newest
 * picture. That function owns the stream that reads the camera, so the camera is let go with its
 * last copy.
 */
#include "engine/video/Cameras.h"

#include <fcntl.h>
#include <linux/videodev2.h>
#include <sys/ioctl.h>
#include <unistd.h>

#include <algorithm>
#include <filesystem>
#include <limits>

#include "engine/video/PictureStream.h"

namespace Engine {

namespace {

// Some cameras have further devices, which give no pictures.
bool GivesPictures(const std::string& device) {
    const int file = open(device.c_str(), O_RDWR);
    if (file < 0) return false;
    v4l2_capability capability{};
    const bool isKnown = ioctl(file, VIDIOC_QUERYCAP, &capability) == 0;
    close(file);
    // device_caps describes this node alone; capabilities would cover the whole physical device
    // and so let its other nodes through.
    return isKnown && capability.device_caps & V4L2_CAP_VIDEO_CAPTURE;
}

class DeviceCameras : public ICameraInput {
    std::vector<std::string> Devices() override {
        std::vector<std::string> devices;
        std::error_code none;
        for (const auto& file : std::filesystem::directory_iterator("/dev", none)) {
            if (file.path().filename().string().starts_with("video") && GivesPictures(file.path()))
                devices.push_back(file.path());
        }
        // The directory comes in no fixed order. Sorted as text, video0 comes before video1, but
        // video10 before video2.
        std::ranges::sort(devices);
        return devices;
    }

    Camera Open(const std::string& device) override {
        return [stream = std::make_shared<PictureStream>(device, "video4linux2")]() -> std::optional<Picture> {
            // Without a limit in time, all waiting pictures are due: the last is kept and the
            // older ones are dropped.
            auto newest = stream->Take(std::numeric_limits<double>::infinity());
            if (!newest) return {};
            return Picture{std::move(*newest)};
        };
    }
};

} // namespace

void Cameras::UseDevices() { input = std::make_shared<DeviceCameras>(); }

} // namespace Engine
