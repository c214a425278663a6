#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "engine/base/OrderedMap.h"

// What the host asks to be played. Null is something else than empty, and goes back to the host as null.
namespace Quillo::CurriculumData {

using Text = std::optional<std::string>;
template <class T>
using List = std::optional<std::vector<T>>;

// The variables of a game of the activity framework. The game and its record share them.
using ZorbelConfig = std::shared_ptr<Engine::OrderedMap<std::string, std::string>>;

struct LessonPractiseInstance {
    Text gameId;
    ZorbelConfig zorbelConfig;
    Text lessonId;
};

struct ClassroomTaskInstance {
    Text gameId;
    Text taskId;
};

struct LessonInstance {
    struct Game {
        Text gameId;
        Text version;
        List<std::string> simpleUnitSet0;
        List<std::string> parUnitSet0;
        List<std::string> parUnitSet1;
        List<std::string> phraseUnitSet0;
        List<std::string> phraseUnitSet1;
        List<std::string> phraseUnitSet2;
        ZorbelConfig zorbelConfig;
    };
    using Activity = List<std::optional<Game>>; // in the order of play

    List<Activity> activities;
    int lessonId = 0;
    std::optional<LessonPractiseInstance> practice;
    std::optional<Game> stickerPrize; // comes after the last activity
};

} // namespace Quillo::CurriculumData
