/*
 * Records into an MP4 file without making the callers wait for the encoder. The recorder stamps
 * pictures and sound with the time and puts them into the writer's queue, which the writer's
 * thread empties into the file. Finish queues an end mark and hands the writer to Endings, which
 * checks its future in the results step and posts the outcome to the world. Without an end mark,
 * the thread is stopped when the last owner drops the writer, and it removes the file.
 */
#include "engine/video/Mp4Recorder.h"

#include <algorithm>
#include <condition_variable>
#include <deque>
#include <filesystem>
#include <future>
#include <mutex>
#include <optional>
#include <thread>
#include <utility>

#include "engine/base/Disk.h"
#include "engine/base/Guid.h"
#include "engine/base/Log.h"
#include "engine/scene/World.h"

namespace Engine {

namespace {

constexpr std::string_view prefix = "recording-";

} // namespace

// The thread that writes, and what it still has to write.
struct Mp4Writer {
    struct Piece {
        double second;
        Pixels picture{};
        std::vector<float> sound{};
        bool isLast = false;
    };

    explicit Mp4Writer(const RecordingFormat& format) {
        const std::string path = Disk::Join(Disk::dataFolder, fmt::format("{}{}.mp4", prefix, NewGuid()));
        // The jthread passes its stop token to the task. What Write returns or throws ends up in
        // the future, so no exception leaves the thread.
        std::packaged_task<std::string(std::stop_token)> task(
            [this, path, format](const std::stop_token& stop) { return Write(path, format, stop); });
        result = task.get_future();
        thread = std::jthread(std::move(task));
    }

    void Add(Piece piece) {
        constexpr int mostPictures = 8;
        {
            const std::lock_guard lock(mutex);
            if (hasEnded) return;
            // With eight pictures waiting, a ninth is dropped, which bounds the memory when
            // encoding is slow. Sound and the end mark aren't limited: without the mark the file
            // would never be completed.
            if (piece.picture.width > 0 && ++pictures > mostPictures) {
                --pictures;
                return;
            }
            pieces.push_back(std::move(piece));
        }
        more.notify_one();
    }

    std::string Write(const std::string& path, const RecordingFormat& format, const std::stop_token& stop) {
        try {
            Disk::MakeFolder(Disk::dataFolder);
            const auto file = VideoFiles().Write(path, format);
            for (;;) {
                const auto piece = Next(stop);
                if (!piece) break;
                if (piece->picture.width > 0) file->AddPicture(piece->picture, piece->second);
                if (!piece->sound.empty()) file->AddSound(piece->sound, piece->second);
                if (!piece->isLast) continue;
                file->Close(piece->second);
                return path;
            }
        } catch (...) {
            Remove(path);
            const std::lock_guard lock(mutex);
            hasEnded = true;
            pieces.clear();
            throw;
        }
        // Only a stop without an end mark leads here. The file object is already destroyed, as its
        // scope has ended.
        Remove(path);
        return {};
    }

    static void Remove(const std::string& path) {
        std::error_code none;
        std::filesystem::remove(path, none);
    }

    std::optional<Piece> Next(const std::stop_token& stop) {
        std::unique_lock lock(mutex);
        // After a stop request this still yields true while pieces are left, so the queue is
        // emptied first, and an end mark in it still completes the file.
        if (!more.wait(lock, stop, [&] { return !pieces.empty(); })) return {};
        Piece piece = std::move(pieces.front());
        pieces.pop_front();
        if (piece.picture.width > 0) --pictures;
        return piece;
    }

    std::mutex mutex;
    std::condition_variable_any more;
    std::deque<Piece> pieces;
    int pictures = 0; // among them
    bool hasEnded = false;
    std::future<std::string> result;
    // Declared last, so destroyed first: it asks for the stop and joins while the queue and the
    // mutex still exist.
    std::jthread thread;
};

namespace {

// Keeps what is still being written when its recorder has gone.
class Endings : public Object {
public:
    explicit Endings(World& world) : world(world) { world.Every(Step::Results, this, &Endings::Tell); }

    void Add(std::shared_ptr<Mp4Writer> writer, std::function<void(std::string)> done) {
        endings.emplace_back(std::move(writer), std::move(done));
    }

private:
    void Tell(float) {
        const auto isGoingOn = [](const auto& ending) {
            return ending.first->result.wait_for(std::chrono::seconds(0)) != std::future_status::ready;
        };
        // Those still going on move to the front; the finished ones form the range that is
        // returned.
        const auto finished = std::ranges::partition(endings, isGoingOn);
        const std::vector told(std::move_iterator(finished.begin()), std::move_iterator(finished.end()));
        endings.erase(finished.begin(), finished.end());
        for (const auto& [writer, done] : told) {
            std::string path;
            try {
                // Rethrows what Write threw. The path then stays empty, which tells the receiver
                // of the loss.
                path = writer->result.get();
            } catch (const std::exception& error) {
                Log::Error("A recording is lost: {}", error.what());
            }
            world.Post([done, path] { done(path); });
        }
    }

    World& world;
    std::vector<std::pair<std::shared_ptr<Mp4Writer>, std::function<void(std::string)>>> endings;
};

} // namespace

Mp4Recorder::Mp4Recorder(World& world, const RecordingFormat& format)
    : format(format), world(world), begun(world.clock.RealSeconds()), writer(std::make_shared<Mp4Writer>(format)) {}

Mp4Recorder::~Mp4Recorder() = default;

void Mp4Recorder::DeleteAll() try {
    if (!Disk::Exists(Disk::dataFolder)) return;
    for (const Disk::File& file : Disk::ListFiles(Disk::dataFolder)) {
        if (file.name.starts_with(prefix)) Disk::Delete(Disk::Join(Disk::dataFolder, file.name));
    }
} catch (const std::exception& error) {
    Log::Error("Old recordings are still there: {}", error.what());
}

double Mp4Recorder::Now() const { return world.clock.RealSeconds() - begun; }

void Mp4Recorder::AddPicture(Pixels picture) { writer->Add({.second = Now(), .picture = std::move(picture)}); }

void Mp4Recorder::AddSound(std::span<const float> values) {
    writer->Add({.second = Now(), .sound = {values.begin(), values.end()}});
}

void Mp4Recorder::Finish(std::function<void(std::string path)> done) {
    // The end mark must be the last piece, since the thread leaves at it. If writing has already
    // failed, Add ignores the mark, and the future holds the error for Endings.
    writer->Add({.second = Now(), .isLast = true});
    world.System<Endings>().Add(writer, std::move(done));
}

} // namespace Engine
