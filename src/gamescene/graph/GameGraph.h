#pragma once

#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Enumeration.h"
#include "vocabulary/Units.h"

namespace Quillo::Graphs {

// What a game scene can be asked to play.
ENUMERATION(GameEvents, Start, OnNext, Reset, Correct, Incorrect, Finish, Inactive)

ENUMERATION(NodeType, None, Animate, LoadScene, Wait, ShowSticker, WaitForInput, IsGameFinished)

// The way of a game through its scenes, written like this:
//
//     House = gs_house
//     Party = gs_party
//     A:Start > (a) A:OnNext > Input[
//         correct: A:Correct > L:Party > A:Correct > W:1 > Sticker > Finished? > L:House > (a);
//         incorrect: A:Incorrect > (a)]
//
// The scenes come first; the game begins in the first of them.
//
//     A:Start, A:Start[House]      plays an event on the scene that is shown, or on another one
//     L:Party                      shows another scene
//     W:1                          waits for so many seconds, rounded up to halves
//     Sticker                      rewards the last answer
//     Input[correct Jump: …; correct: …; incorrect: …]
//                                  waits for an answer, and goes on with the branch for the first of its words that has
//                                  one, or with that for all; after a wrong one without a branch the scene shows
//                                  "Incorrect", and the child tries again
//     Finished?                    ends the game when all is answered, as an Input does
//     (a) before a step            names it; at the end of a path, the game goes on there
//
// A path can also stand alone, after a semicolon. Where one ends without a name, the game is over.
class GameGraph {
public:
    struct Branch {
        bool isCorrect = false;
        Units words; // of this name: the noun orange, and the colour. None: for all
        int next = 0;
    };
    struct Node {
        NodeType type = NodeType::None;
        GameEvents event = GameEvents::Start;
        std::string scene; // of an event: none for the one that is shown
        float seconds = 0;
        std::vector<Branch> branches;
        int next = -1;
    };

    GameGraph() = default;
    explicit GameGraph(std::string_view text);

    const std::vector<std::string>& Scenes() const { return scenes; }

    bool HasEnded() const { return current < 0; }
    const Node& Current() const { return nodes[static_cast<std::size_t>(current)]; }
    bool IsWaitingForInput() const { return !HasEnded() && Current().type == NodeType::WaitForInput; }

    void MoveNext(); // not from an Input
    bool HasWayAfterWrong(const Units& answer) const { return Find(false, answer) != nullptr; }
    void MoveNextCorrect(const Units& answer); // fails when no branch is for it
    void MoveNextIncorrect(const Units& answer);

private:
    const Branch* Find(bool isCorrect, const Units& answer) const;

    std::vector<std::string> scenes;
    std::vector<Node> nodes;
    int current = -1;
};

} // namespace Quillo::Graphs
