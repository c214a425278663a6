#pragma once

#include <functional>
#include <utility>

#include "engine/scene/Event.h"

namespace Engine {

// A value that tells each subscriber what it is, at once, and then what it becomes. Being set to an equal value
// tells nothing. Records are held by pointer, so that another record is another value.
template <class T>
class ObservableValue {
public:
    explicit ObservableValue(T value = {}) : value(std::move(value)) {}

    const T& Get() const { return value; }
    void Set(T next) {
        if (next == value) return;
        value = std::move(next);
        changed.Raise(value);
    }

    // The subscription leaves with the connection.
    [[nodiscard]] Connection Subscribe(std::function<void(T)> handler) {
        handler(value);
        return changed.Connect(std::move(handler));
    }

private:
    T value;
    Event<T> changed;
};

} // namespace Engine
