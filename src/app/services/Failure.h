#pragma once

#include <exception>

// Defines a failure that callers tell by its type alone.
#define FAILURE(Name)                                                \
    class Name : public std::exception {                             \
    public:                                                          \
        const char* what() const noexcept override { return #Name; } \
    };
