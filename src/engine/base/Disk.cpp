#include "engine/base/Disk.h"

#include <cerrno>
#include <filesystem>
#include <system_error>

#include <fcntl.h>
#include <fmt/core.h>
#include <sys/stat.h>
#include <unistd.h>

#include "engine/base/Log.h"

namespace Engine::Disk {

namespace fs = std::filesystem;

namespace {

// A file in the making. What a crash leaves of it is never listed.
constexpr std::string_view unfinishedPrefix = ".unfinished-";

// Makes a system call, again if a signal has cut it short, and passes on the count that it returns.
template <class Call>
std::size_t Insist(const std::string& failure, Call call) {
    for (;;) {
        const ssize_t result = call();
        if (result >= 0) return static_cast<std::size_t>(result);
        if (errno != EINTR) throw std::system_error(errno, std::generic_category(), failure);
    }
}

class OpenFile {
public:
    OpenFile(const std::string& path, int flags, std::string reason) : failure(std::move(reason)) {
        Insist(failure, [&] { return descriptor = open(path.c_str(), flags | O_CLOEXEC, 0644); });
    }
    ~OpenFile() { close(descriptor); }
    OpenFile(const OpenFile&) = delete;
    OpenFile& operator=(const OpenFile&) = delete;

    std::string ReadAll() {
        struct stat status;
        Insist(failure, [&] { return fstat(descriptor, &status); });
        // One byte more than expected shows the end of the file at once.
        std::string contents(static_cast<std::size_t>(status.st_size) + 1, '\0');
        std::size_t length = 0;
        const auto readOn = [&] { return read(descriptor, &contents[length], contents.size() - length); };
        while (const std::size_t count = Insist(failure, readOn)) {
            length += count;
            if (length == contents.size()) contents.resize(2 * length);
        }
        contents.resize(length);
        return contents;
    }

    void WriteAll(std::string_view contents) {
        while (!contents.empty()) {
            contents.remove_prefix(
                Insist(failure, [&] { return write(descriptor, contents.data(), contents.size()); }));
        }
    }

    // Returns when the contents are safe from a power cut.
    void Sync() {
        Insist(failure, [&] { return fsync(descriptor); });
    }

private:
    std::string failure;
    int descriptor = -1;
};

fs::path FolderOf(const fs::path& path) { return path.has_parent_path() ? path.parent_path() : "."; }

// Makes sure that the folder still knows its files after a power cut.
void SyncFolder(const fs::path& folder) {
    OpenFile(folder, O_RDONLY | O_DIRECTORY, fmt::format("Cannot write into \"{}\"", folder.native())).Sync();
}

void Replace(const fs::path& file, std::string_view contents, bool sync) {
    const std::string unfinished = FolderOf(file) / (std::string(unfinishedPrefix) + file.filename().native());
    const std::string failure = fmt::format("Cannot write \"{}\"", file.native());
    try {
        OpenFile target(unfinished, O_WRONLY | O_CREAT | O_TRUNC, failure);
        target.WriteAll(contents);
        if (sync) target.Sync();
        Insist(failure, [&] { return rename(unfinished.c_str(), file.c_str()); });
    } catch (...) {
        unlink(unfinished.c_str());
        throw;
    }
}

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
    Replace(file, contents, true);
    SyncFolder(FolderOf(file));
}

void WriteDraft(const std::string& file, std::string_view contents) { Replace(file, contents, false); }

void Move(const std::string& file, const std::string& target) {
    fs::rename(file, target);
    SyncFolder(FolderOf(target));
}

void MakeFolder(const std::string& folder) {
    if (folder.empty() || fs::is_directory(folder)) return;
    const fs::path parent = FolderOf(folder);
    MakeFolder(parent);
    if (fs::create_directory(folder)) SyncFolder(parent);
}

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

void DeleteUnfinished(const std::string& folder) {
    std::vector<fs::path> unfinished;
    std::error_code error;
    const auto options = fs::directory_options::skip_permission_denied;
    for (fs::recursive_directory_iterator entry(folder, options, error); entry != end(entry); entry.increment(error)) {
        if (entry->path().filename().native().starts_with(unfinishedPrefix)) unfinished.push_back(*entry);
    }
    for (const fs::path& file : unfinished) {
        fs::remove(file, error);
        if (error) Log::Warning("\"{}\" of an earlier run can't be deleted: {}", file.native(), error.message());
    }
}

} // namespace Engine::Disk
