// Precompiled for all tests.
#pragma once

#include "scene.h"

#define GTEST_HAS_PTHREAD 1 // as CMake's target of GoogleTest has it

#include <gmock/gmock.h>
#include <gtest/gtest.h>
