#include "engine/base/Disk.h"

#include <fmt/core.h>
#include <gtest/gtest.h>
#include <sys/syscall.h>
#include <sys/wait.h>
#include <unistd.h>

#include <cerrno>
#include <chrono>
#include <csignal>
#include <filesystem>
#include <system_error>
#include <thread>

#include "support/TemporaryFolder.h"

static int interruptions = 0; // of the next calls

// Takes the place of the system's own in this program.
extern "C" int fsync(int descriptor) {
    if (interruptions == 0) return static_cast<int>(syscall(SYS_fsync, descriptor));
    --interruptions;
    errno = EINTR;
    return -1;
}

namespace {

using namespace Engine;

class DiskTest : public testing::Test {
protected:
    std::string Path(const std::string& name) const { return Disk::Join(folder.path, name); }

    const TemporaryFolder folder;
};

TEST_F(DiskTest, FilesAreReadAsTheyWereWritten) {
    const std::string bytes("\0\r\n\xff", 4);
    Disk::Write(Path("a"), "something longer");
    Disk::Write(Path("a"), bytes);
    EXPECT_EQ(Disk::Read(Path("a")), bytes);
    EXPECT_FALSE(Disk::Read("/proc/self/status").empty()) << "a file that does not know its size";

    try {
        Disk::Write(Path("missing/a"), "x");
        FAIL() << "wrote into a folder that does not exist";
    } catch (const std::system_error& error) {
        EXPECT_EQ(error.code(), std::errc::no_such_file_or_directory);
        EXPECT_NE(std::string(error.what()).find(Path("missing/a")), std::string::npos);
    }
    EXPECT_THROW(Disk::Read(Path("b")), std::system_error);
}

TEST_F(DiskTest, ASignalInterruptsNoWriting) {
    interruptions = 3;
    EXPECT_NO_THROW(Disk::Write(Path("a"), "x"));
    EXPECT_EQ(interruptions, 0);
}

TEST_F(DiskTest, DeletingAFolderEmptiesIt) {
    Disk::MakeFolder(Path("stories/old"));
    Disk::Write(Path("stories/old/1"), "");
    Disk::Write(Path("stories/2"), "");
    ASSERT_EQ(Disk::ListFiles(Path("stories")).size(), 1U);
    EXPECT_EQ(Disk::ListFiles(Path("stories"))[0].name, "2");

    Disk::Delete(Path("stories"));
    EXPECT_TRUE(std::filesystem::is_empty(Path("stories")));
    Disk::Delete(Path("nothing"));
}

TEST(DiskPaths, NothingLeadsOutOfTheFolder) {
    const std::string_view withZero("a\0b", 3);
    for (const std::string_view path : {"a", "a/b", "/stored/a", "a..b", "a/..b", "a/"})
        EXPECT_TRUE(Disk::IsSafeFile(path)) << path;
    for (const std::string_view path : {"", "/", ".", "..", "../", "./", "a/..", "a/.", "../a", "a/../b", "a..b/c"})
        EXPECT_FALSE(Disk::IsSafeFile(path)) << path;
    EXPECT_FALSE(Disk::IsSafeFile(withZero));
    EXPECT_TRUE(Disk::IsSafeFolder("a/b"));
    for (const std::string_view path : {"", "..", "a/..", "a..b"}) EXPECT_FALSE(Disk::IsSafeFolder(path)) << path;
    EXPECT_EQ(Disk::Join("/data", "a/b"), "/data/a/b");
    EXPECT_EQ(Disk::Join("/data", "/stored/a"), "/stored/a");
}

// Writes one file again and again, each time larger, and reports each that is finished.
[[noreturn]] void WriteUntilKilled(const std::string& file, int report) {
    for (char version = 1; version < 100; ++version) {
        Disk::Write(file, std::string(static_cast<std::size_t>(version) * 5000, version));
        if (write(report, &version, 1) != 1) break;
    }
    _exit(0);
}

TEST_F(DiskTest, AKilledWriterLosesNoFinishedFileAndLeavesNoHalfOne) {
    for (int round = 0; round < 300; ++round) {
        int reports[2];
        ASSERT_EQ(pipe(reports), 0);
        const pid_t writer = fork();
        ASSERT_GE(writer, 0);
        if (writer == 0) WriteUntilKilled(Path("log"), reports[1]);
        close(reports[1]);

        char finished = 0;
        ASSERT_EQ(read(reports[0], &finished, 1), 1);
        std::this_thread::sleep_for(std::chrono::microseconds(round % 25 * 80)); // at moments spread wide
        kill(writer, SIGKILL);
        waitpid(writer, nullptr, 0);
        while (read(reports[0], &finished, 1) == 1) {
        }
        close(reports[0]);

        const std::string contents = Disk::Read(Path("log"));
        ASSERT_FALSE(contents.empty());
        const char version = contents[0];
        EXPECT_GE(version, finished);
        ASSERT_EQ(contents, std::string(static_cast<std::size_t>(version) * 5000, version));
        ASSERT_EQ(Disk::ListFiles(folder.path).size(), 1U);
    }
    Disk::DeleteUnfinished(folder.path);
    const std::filesystem::directory_iterator left(folder.path);
    EXPECT_EQ(std::distance(begin(left), end(left)), 1) << "what the last one was writing";
}

} // namespace
