#include "engine/base/Background.h"

#include <algorithm>
#include <condition_variable>
#include <deque>
#include <mutex>
#include <thread>
#include <vector>

namespace Engine {

namespace {

class Workers {
public:
    Workers() {
        // One processor is left to the main thread.
        const unsigned count = std::max(std::thread::hardware_concurrency(), 2u) - 1;
        for (unsigned i = 0; i < count; ++i) threads.emplace_back([this](std::stop_token stop) { Work(stop); });
    }

    void Add(std::function<void()> work) {
        {
            const std::lock_guard lock(mutex);
            waiting.push_back(std::move(work));
        }
        wake.notify_one();
    }

private:
    void Work(const std::stop_token& stop) {
        for (;;) {
            std::function<void()> work;
            {
                std::unique_lock lock(mutex);
                wake.wait(lock, stop, [this] { return !waiting.empty(); });
                if (stop.stop_requested()) return;
                work = std::move(waiting.front());
                waiting.pop_front();
            }
            work();
        }
    }

    std::mutex mutex;
    std::condition_variable_any wake;
    std::deque<std::function<void()>> waiting;
    std::vector<std::jthread> threads; // end first
};

} // namespace

void RunInBackground(std::function<void()> work) {
    static Workers workers;
    workers.Add(std::move(work));
}

} // namespace Engine
