#include "engine/base/Disk.h"

#include <cerrno>
#include <filesystem>
#include <system_error>

#include <fcntl.h>
#include <fmt/core.h>
#include <sys/stat.h>
#include <unistd.h>

namespace Engine::Disk {

namespace fs = std::filesystem;

namespace {

// A file in the making. What a crash leaves of it is never listed, and the next write replaces it.
constexpr std::string_view unfinishedPrefix = ".unfinished-";

// Passes on the count that a system call returns.
std::size_t Check(ssize_t result, const std::string& failure) {
    if (result < 0) throw std::system_error(errno, std::generic_category(), failure);
    return static_cast<std::size_t>(result);
}

class OpenFile {
public:
    OpenFile(const std::string& path, int flags, std::string failure)
        : failure(std::move(failure)), descriptor(open(path.c_str(), flags | O_CLOEXEC, 0644)) {
        Check(descriptor, this->failure);
    }
    ~OpenFile() { close(descriptor); }
    OpenFile(const OpenFile&) = delete;
    OpenFile& operator=(const OpenFile&) = delete;

    std::string ReadAll() {
        struct stat status;
        Check(fstat(descriptor, &status), failure);
        // One byte more than expected shows the end of the file at once.
        std::string contents(static_cast<std::size_t>(status.st_size) + 1, '\0');
        std::size_t length = 0;
        while (const auto count = Check(read(descriptor, &contents[length], contents.size() - length), failure)) {
            length += count;
            if (length == contents.size()) contents.resize(2 * length);
        }
        contents.resize(length);
        return contents;
    }

    void WriteAll(std::string_view contents) {
        while (!contents.empty()) {
            contents.remove_prefix(Check(write(descriptor, contents.data(), contents.size()), failure));
        }
    }

    // Returns when the contents are safe from a power cut.
    void Sync() { Check(fsync(descriptor), failure); }

private:
    std::string failure;
    int descriptor;
};

} // namespace

std::string Join(std::string_view folder, std::string_view path) { return fs::path(folder) / path; }

bool IsSafeFolder(std::string_view path) {
    return !path.empty() && path.find("..") == path.npos && path.find('\0') == path.npos;
}

bool IsSafeFile(std::string_view path) {
    if (path.find('\0') != path.npos) return false;
    const std::size_t end = path.find_last_not_of('/');
    if (end == path.npos) return false;
    path = path.substr(0, end + 1);
    const std::size_t slash = path.rfind('/');
    const std::string_view name = path.substr(slash + 1);
    const std::string_view folder = slash == path.npos ? "" : path.substr(0, slash);
    return name != "." && name != ".." && (folder.empty() || IsSafeFolder(folder));
}

bool Exists(const std::string& path) { return fs::exists(path); }

std::string Read(const std::string& file) {
    return OpenFile(file, O_RDONLY, fmt::format("Cannot read \"{}\"", file)).ReadAll();
}

void Write(const std::string& file, std::string_view contents) {
    const fs::path path(file);
    const fs::path folder = path.has_parent_path() ? path.parent_path() : ".";
    const std::string unfinished = folder / (std::string(unfinishedPrefix) + path.filename().string());
    const std::string failure = fmt::format("Cannot write \"{}\"", file);
    try {
        OpenFile target(unfinished, O_WRONLY | O_CREAT | O_TRUNC, failure);
        target.WriteAll(contents);
        target.Sync();
        Check(rename(unfinished.c_str(), file.c_str()), failure);
    } catch (...) {
        unlink(unfinished.c_str());
        throw;
    }
    OpenFile(folder, O_RDONLY | O_DIRECTORY, failure).Sync();
}

void MakeFolder(const std::string& folder) { fs::create_directories(folder); }

std::vector<File> ListFiles(const std::string& folder) {
    std::vector<File> files;
    for (const fs::directory_entry& entry : fs::directory_iterator(folder)) {
        std::string name = entry.path().filename();
        struct stat status;
        if (name.starts_with(unfinishedPrefix) || stat(entry.path().c_str(), &status) != 0) continue;
        if (!S_ISREG(status.st_mode)) continue;
        const timespec written = status.st_mtim;
        files.push_back(
            {std::move(name), Time(std::chrono::seconds(written.tv_sec) + std::chrono::nanoseconds(written.tv_nsec))});
    }
    return files;
}

void Delete(const std::string& path) {
    if (!fs::is_directory(path)) {
        fs::remove(path);
        return;
    }
    for (const fs::directory_entry& entry : fs::directory_iterator(path)) fs::remove_all(entry);
}

} // namespace Engine::Disk
