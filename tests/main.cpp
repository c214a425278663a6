#include <gmock/gmock.h>

#include <csignal>
#include <cstdio>

#include "engine/base/Disk.h"

// The sanitizers' settings stand here, so that a test program started by hand has them too.
extern "C" const char* __asan_default_options() {
    return "detect_leaks=1:detect_stack_use_after_return=1:strict_string_checks=1:check_initialization_order=1";
}

extern "C" const char* __ubsan_default_options() { return "print_stacktrace=1"; }

// Libraries stay loaded: what a graphics driver leaves behind counts as a leak only when the driver itself has gone.
extern "C" int dlclose(void*) { return 0; }

// A test that ends the whole program is told; with --gtest_brief nothing else names it.
static void NameTest(int) {
    if (const auto* test = testing::UnitTest::GetInstance()->current_test_info())
        std::fprintf(stderr, "This ends the tests in %s.%s\n", test->test_suite_name(), test->name());
}

int main(int count, char** arguments) {
    Engine::Disk::assetsFolder = "content";
    testing::InitGoogleMock(&count, arguments);
    std::signal(SIGABRT, NameTest);
    return RUN_ALL_TESTS();
}
