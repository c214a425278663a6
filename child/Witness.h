#pragma once

#include <filesystem>
#include <map>
#include <set>
#include <string>
#include <string_view>
#include <vector>

#include "child/PictureCheck.h"
#include "engine/draw/Image.h"
#include "engine/scene/World.h"
#include "units/words/UnitMappingShim.h"
#include "vocabulary/Interactions.h"

namespace Player {

// Looks on while the built-in child plays one game, and tells where that asks for, says or shows another word than that
// of the thing which the child touches for it, and when a wrong answer is praised, or a right one denied.
//
// It knows no game: what is touched shows the picture of a word, or the game has told the lesson its word; what is said
// are recordings of words; the reward and all that comes up after an answer show the picture of one; and characters act
// verbs out with animations that are named after them.
class Witness : public Engine::Object {
public:
    explicit Witness(Engine::World& world);
    ~Witness() override { TellHeard(); }

    // The child is about to give an answer by touching this.
    void See(const Quillo::Interaction& answer, const Engine::Ref<Engine::SceneObject>& touched, bool isRight);

private:
    using Words = std::set<std::string>; // such as "noun_dog"; several look or sound alike

    struct Word {
        std::string name;
        Engine::Asset<Engine::Sprite> picture;
        std::set<std::string> sounds;
    };

    void BeginGame();
    bool WasAskedFor(const Words& words) const;
    void EndGame();
    void Accept(bool isAsked);
    void EndTurn();
    void Listen(float);
    void TellHeard();
    void CheckComment(std::string_view clip) const;
    void LookForNew();
    void CheckNew();
    void LookForVerbs();
    void LookForMoods();

    std::vector<Words> ShownBy(const Quillo::Interaction& answer, const Engine::SceneObject& thing) const;
    Words WordsOf(const Engine::Asset<Engine::Sprite>& picture) const;
    Words WordsOf(const Engine::SceneObject& thing) const;
    Words ToldOf(const Quillo::Interaction& answer) const;
    std::string KeyOf(const Quillo::Unit& unit) const;
    Words Meant(const Words& heard) const;
    void Compare(const Words& found, std::string_view how);

    Engine::World& world;
    PictureCheck pictureCheck;
    std::vector<Engine::Connection> lesson;

    std::vector<Word> vocabulary; // while a game is played
    std::vector<std::string> playing;
    std::string transcript;
    int accepted = 0, compared = 0; // answers

    // What each answer stands for, as the game has told the lesson.
    std::vector<Quillo::Units> units;
    Quillo::Interactions answers;

    Words lastSaid;
    bool isWhere = false;     // "Where is …"
    bool isSaidWhere = false; // that was asked for so
    // Of the present turn.
    Words asked;
    std::vector<Words> touched;  // by each thing that gives the answer; none before it
    Words said;                  // since then
    std::set<std::string> acted; // animations of verbs
    bool isAccepted = false, isCompared = false;

    // Pictures that give no answer: all that were seen in this game, and the words of those that came up since the last
    // right answer. They belong to it, to a wrong one since then, or to the next.
    std::set<std::pair<const Engine::SceneObject*, std::filesystem::path>> seenThere;
    std::vector<Words> newlyShown;
    Words about;                     // these answers
    Words learnt;                    // all right answers of this game
    std::set<std::string> customary; // animations that are acted for nouns, too

    bool isWrong = false;             // the latest answer
    std::map<std::string, int> happy; // since then, for so many frames
};

} // namespace Player
