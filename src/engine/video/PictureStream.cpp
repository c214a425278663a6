/*
 * A thread reads pictures into a short queue, and Take empties it up to a given time. The thread
 * waits while the queue is full, so it stays only a little ahead.
 */
#include "engine/video/PictureStream.h"

#include "engine/base/Log.h"

namespace Engine {

PictureStream::PictureStream(std::string address, const char* device)
    : thread([this, address = std::move(address), device](const std::stop_token& stop) {
          try {
              const auto reader = VideoFiles().Read(address, device);
              while (auto picture = reader->Next()) {
                  std::unique_lock lock(mutex);
                  // A stop ends this wait too, or the join in the destructor would hang on a full
                  // queue.
                  if (!hasRoom.wait(lock, stop, [&] { return pictures.size() < most; })) return;
                  pictures.push_back(std::move(*picture));
              }
          } catch (const std::exception& error) {
              Log::Error("There are no more pictures: {}", error.what());
          }
      }) {}

std::optional<Pixels> PictureStream::Take(double second) {
    std::optional<Pixels> newest;
    {
        const std::lock_guard lock(mutex);
        // With pictures at 0.00, 0.04 and 0.08, second 0.05 drops the first, returns the second
        // and leaves the third.
        while (!pictures.empty() && pictures.front().second <= second) {
            newest = std::move(pictures.front().pixels);
            pictures.pop_front();
        }
    }
    hasRoom.notify_one();
    return newest;
}

} // namespace Engine
