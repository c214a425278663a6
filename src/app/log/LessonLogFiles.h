#pragma once

#include <string>
#include <vector>

#include "engine/base/Guid.h"

namespace Quillo::LessonLogging {

// The lesson logs on the disk, one file for each lesson. As long as a lesson is played, its log lies apart from those
// that the host collects, and is renewed after each game: who kills the app loses only the game being played.
class LessonLogFiles {
public:
    // Gives the host what was left over when the app was killed.
    LessonLogFiles();

    // The whole log of the present lesson as it is now.
    void Save(std::string text, bool isOver);
    // What could not be written.
    void TryAgain() { std::erase_if(files, Write); }

private:
    struct File {
        std::string name = Engine::NewGuid();
        std::string text;
        bool isOver = false;
    };
    // Whether the host has it now.
    static bool Write(const File& file);

    std::vector<File> files{File()}; // what the host does not have yet; the last is that of the present lesson
};

} // namespace Quillo::LessonLogging
