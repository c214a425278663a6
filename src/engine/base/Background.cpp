#include "engine/base/Background.h"

#include <algorithm>
#include <condition_variable>
#include <deque>
#include <mutex>
#include <thread>

namespace Engine {

namespace {

class Workers {
public:
    Workers() {
        // One processor is left to the main thread.
        const unsigned count = std::max(std::thread::hardware_concurrency(), 2u) - 1;
        for (unsigned i = 0; i < count; ++i) std::thread([this] { Work(); }).detach();
    }

    void Add(std::function<void()> work) {
        {
            const std::lock_guard lock(mutex);
            waiting.push_back(std::move(work));
        }
        wake.notify_one();
    }

private:
    void Work() {
        for (;;) {
            std::function<void()> work;
            {
                std::unique_lock lock(mutex);
                wake.wait(lock, [this] { return !waiting.empty(); });
                work = std::move(waiting.front());
                waiting.pop_front();
            }
            work();
        }
    }

    std::mutex mutex;
    std::condition_variable wake;
    std::deque<std::function<void()>> waiting;
};

} // namespace

void RunInBackground(std::function<void()> work) {
    static Workers workers;
    workers.Add(std::move(work));
}

} // namespace Engine
