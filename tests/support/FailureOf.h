#pragma once

#include <exception>
#include <string>

// The message of the exception that the action ends with.
template <class Action>
std::string FailureOf(Action action) {
    try {
        action();
    } catch (const std::exception& failure) {
        return failure.what();
    }
    return "no failure";
}
