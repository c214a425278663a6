/*
 * Writes each lesson's log as a draft and moves it to the host's folder when the lesson is over.
 * Save fills the last entry of the list and then tries all entries; Write returns true for those
 * that can leave it. A failure is logged and keeps the entry for the next try.
 */
#include "app/log/LessonLogFiles.h"

#include "app/Directories.h"
#include "engine/base/Disk.h"
#include "engine/base/Json.h"
#include "engine/base/Log.h"

namespace Quillo::LessonLogging {

using namespace Engine;
using namespace Directories;

namespace {

std::string Folder(const char* name) { return Disk::Join(Disk::dataFolder, name); }

std::string Draft(const std::string& name) { return Disk::Join(Folder(AppFilePathDirectory::UnfinishedLessons), name); }

// Moves the file as a whole, so that no kill leaves two of one lesson.
void GiveToHost(const std::string& name) {
    const std::string lessons = Folder(AppFilePathDirectory::Lessons);
    Disk::MakeFolder(lessons);
    Disk::Move(Draft(name), Disk::Join(lessons, name));
}

void GiveLeftover(const std::string& name) {
    try {
        // Parsed only to see whether the text is whole. A broken draft is deleted, while any other
        // failure, as in reading or moving, leaves it for the next start.
        Json::Parse(Disk::Read(Draft(name)));
        GiveToHost(name);
    } catch (const JsonError&) { // of a power cut
        Disk::Delete(Draft(name));
    } catch (const std::exception& error) {
        Log::Error("The log of an unfinished lesson stays where it is: {}", error.what());
    }
}

} // namespace

LessonLogFiles::LessonLogFiles() {
    try {
        const std::string unfinished = Folder(AppFilePathDirectory::UnfinishedLessons);
        if (!Disk::Exists(unfinished)) return;
        for (const Disk::File& left : Disk::ListFiles(unfinished)) GiveLeftover(left.name);
    } catch (const std::exception& error) {
        Log::Error("Nobody can tell whether there are logs of unfinished lessons: {}", error.what());
    }
}

void LessonLogFiles::Save(std::string text, bool isOver) {
    // There is always a last entry: Write returns false for a lesson that isn't over, and one that
    // is over gets a successor below.
    files.back().text = std::move(text);
    files.back().isOver = isOver;
    TryAgain();
    // The new entry has a name of its own, so the next lesson can't overwrite a log that is still
    // waiting.
    if (isOver) files.emplace_back();
}

bool LessonLogFiles::Write(const File& file) {
    if (file.text.empty()) return false; // nothing has been played
    try {
        Disk::MakeFolder(Folder(AppFilePathDirectory::UnfinishedLessons));
        if (!file.isOver) {
            // False in spite of success, because the entry must stay for the rest of the lesson.
            Disk::WriteDraft(Draft(file.name), file.text);
            return false;
        }
        // The full text is written before the move; if writing throws, the host gets nothing yet.
        Disk::Write(Draft(file.name), file.text);
        GiveToHost(file.name);
        return true;
    } catch (const std::exception& error) {
        Log::Error("The lesson log can't be written yet: {}", error.what());
        return false;
    }
}

} // namespace Quillo::LessonLogging
