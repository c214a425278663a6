#pragma once

#include <vector>

#include "engine/scene/Answer.h"

// Waits for an answer and keeps it where the test looks.
template <class T>
Engine::Routine Gather(Engine::Answer<T> answer, std::vector<T>* into) {
    into->push_back(co_await std::move(answer));
}
