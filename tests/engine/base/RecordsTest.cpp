/*
 * Describes a few structs with RECORD and checks how ToJson writes them and FromJson reads them,
 * through nested lists, optional and shared values and an ordered map. Reading accepts several
 * forms of a value and keeps defaults for what is left out, but it gathers its mistakes, each with
 * its path, into one JsonError.
 */
#include "engine/base/Records.h"

#include <gtest/gtest.h>
#include <glm/vec3.hpp>

namespace RecordsTest {

using namespace Engine;

// Without WRITTEN_BY_NAME a Mood is written as its number, while a Language is written as its
// name. Reading takes a name or a number for both.
ENUMERATION(Mood, Neutral, Happy = 3)
ENUMERATION(Language, EN, DE)
WRITTEN_BY_NAME(Language)

struct Entry {
    // Makes the type polymorphic, so that an Answer behind a pointer to Entry can be recognised at
    // run time and written with its own fields.
    virtual ~Entry() = default;
};

struct Answer : Entry {
    std::string word = "hat";
    float score = 0.1f;
};

struct Prize {
    // No label is written as null and an empty one as an empty text, so the two stay distinct.
    std::optional<std::string> label;
    int pieces = 8;
};

struct Lesson {
    using Games = std::vector<std::string>;

    std::string id;
    Language language = Language::EN;
    Mood mood = Mood::Neutral;
    Time start;
    std::vector<std::vector<Prize>> prizes;
    std::shared_ptr<Games> games;
    OrderedMap<std::string, std::string> variables;
    std::vector<std::shared_ptr<Entry>> log;
    // A vector of bool hands out proxies instead of references to its elements, which generic code
    // for lists has to cope with.
    std::vector<bool> flags;
    glm::vec3 scale{1, 1, 1};
};

// The list fixes the order of the fields in the text, and an assignment in it, as for id, gives a
// field another key.
RECORD(Answer, FIELDS(word, score))
RECORD(Prize, FIELDS(label, pieces))
RECORD(Lesson, FIELDS(id = "lessonId", language, mood, start, prizes, games, variables, log, flags, scale))

TEST(Records, EveryFieldIsWrittenInItsOrder) {
    Lesson lesson;
    lesson.prizes = {{Prize{}, Prize{"", 3}}};
    lesson.variables = {{"b", "1"}, {"a", "2"}};
    lesson.log = {std::make_shared<Answer>(), nullptr};
    lesson.flags = {true, false};
    EXPECT_EQ(ToJson(lesson), R"({"lessonId":"","language":"EN","mood":0,"start":"0001-01-01T00:00:00",)"
                              R"("prizes":[[{"label":null,"pieces":8},{"label":"","pieces":3}]],"games":null,)"
                              R"("variables":{"b":"1","a":"2"},"log":[{"word":"hat","score":0.1},null],)"
                              R"("flags":[true,false],"scale":[1.0,1.0,1.0]})");
}

TEST(Records, WhatIsLeftOutKeepsItsDefaultAndWhatIsUnknownIsIgnored) {
    // The scale has two numbers for three axes, so z keeps its default of 1.
    const auto lesson = FromJson<Lesson>(R"({"unknown": [{}], "language": 1, "mood": "Happy", "games": [],
                                             "variables": {"a": null, "b": 7}, "prizes": [[{"label": "star"}, {"pieces": 3.0}]],
                                             "scale": [2, 3]})");
    EXPECT_EQ(lesson.language, Language::DE);
    EXPECT_EQ(lesson.mood, Mood::Happy);
    EXPECT_TRUE(lesson.games && lesson.games->empty());
    EXPECT_EQ(*lesson.variables.Find("a"), "") << "other programs write null for an empty text";
    EXPECT_EQ(*lesson.variables.Find("b"), "7");
    EXPECT_EQ(lesson.prizes[0][0].label, "star");
    EXPECT_EQ(lesson.prizes[0][0].pieces, 8);
    EXPECT_EQ(lesson.prizes[0][1].pieces, 3) << "other programs write 3.0 for 3";
    EXPECT_EQ(lesson.scale, glm::vec3(2, 3, 1));
    EXPECT_EQ(FromJson<std::shared_ptr<Lesson>>("null"), nullptr);
}

TEST(Records, AllMistakesAreReportedTogetherWithTheirPlaces) {
    try {
        // Mistakes come in the order of the text, games before start, and not in that of the
        // fields. The number 3000000000 is whole but does not fit an int.
        FromJson<Lesson>(R"({"language": "DEE", "mood": 1, "games": ["a", true], "start": "today",
                             "prizes": [[{"pieces": 2.5}, {"pieces": 3000000000}], 4]})");
        FAIL() << "accepted a record full of mistakes";
    } catch (const JsonError& error) {
        EXPECT_STREQ(error.what(),
                     "language cannot be \"DEE\"; did you mean \"DE\"?\n"
                     "mood cannot be 1; it can be Neutral, Happy\n"
                     "games[1] must be a text, not true\n"
                     "start must be a time such as \"2020-06-01T09:30:05+01:00\", not \"today\"\n"
                     "prizes[0][0].pieces must be a whole number, not 2.5\n"
                     "prizes[0][1].pieces must be from -2147483648 to 2147483647, not 3000000000\n"
                     "prizes[1] must be a list, not 4");
    }
}

} // namespace RecordsTest
