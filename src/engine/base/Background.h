#pragma once

#include <functional>
#include <future>
#include <memory>
#include <type_traits>
#include <utility>

namespace Engine {

// Does the work on another thread, first come first served. It needs all that it uses in itself: whoever asked may be
// gone by then. At the end of the program, what is not done yet is left undone.
void RunInBackground(std::function<void()> work);

// The same for work with a result, or an exception, which whoever asked may take or leave.
template <class Work>
std::future<std::invoke_result_t<Work>> InBackground(Work work) {
    auto task = std::make_shared<std::packaged_task<std::invoke_result_t<Work>()>>(std::move(work));
    auto result = task->get_future();
    RunInBackground([task = std::move(task)] { (*task)(); });
    return result;
}

} // namespace Engine
