#include "gamescene/graph/GameGraph.h"

#include <algorithm>
#include <charconv>
#include <stdexcept>

#include <fmt/core.h>

namespace Quillo::Graphs {

namespace {

class GraphReader {
public:
    GraphReader(std::string_view text, std::vector<std::string>& scenes, std::vector<GameGraph::Node>& nodes)
        : rest(text), scenes(scenes), nodes(nodes) {}

    void Read() {
        while (ReadScene()) {
        }
        if (scenes.empty()) Fail("a scene");
        do Path();
        while (Take(";"));
        if (!rest.empty()) Fail("the end");
        for (const auto& [label, node] : labels) {
            if (At(node).type == NodeType::None)
                throw std::runtime_error(fmt::format("No step has the name ({})", label));
            if (GoesRound(node)) throw std::runtime_error(fmt::format("({}) goes round without an Input", label));
        }
    }

private:
    bool GoesRound(int index) {
        for (std::size_t steps = 0; steps <= nodes.size(); ++steps) {
            if (index < 0 || At(index).type == NodeType::WaitForInput) return false;
            index = At(index).next;
        }
        return true;
    }

    GameGraph::Node& At(int index) { return nodes[static_cast<std::size_t>(index)]; }
    int Add() {
        nodes.emplace_back();
        return static_cast<int>(nodes.size()) - 1;
    }

    bool ReadScene() {
        const std::string_view before = rest;
        const std::string_view name = Word();
        if (!Take("=")) {
            rest = before;
            return false;
        }
        names[name] = scenes.emplace_back(Word());
        return true;
    }

    // Gives the first step.
    int Path() {
        int index = 0;
        if (Take("(")) {
            const std::string_view label = Word();
            Expect(")");
            const auto [known, isNew] = labels.try_emplace(label, 0);
            if (isNew) known->second = Add();
            index = known->second;
            if (IsAtEnd()) return index;
            if (At(index).type != NodeType::None) Fail("another name than (" + std::string(label) + ")");
        } else {
            index = Add();
        }
        GameGraph::Node step = Step();
        At(index).type = step.type; // a path may lead back here
        if (Take(">")) step.next = Path();
        At(index) = std::move(step);
        return index;
    }

    GameGraph::Node Step() {
        if (Take("A:")) {
            const std::string_view name = Word();
            const auto event = Engine::Parse<GameEvents>(name);
            if (!event) Fail("an event", name);
            std::string scene;
            if (Take("[")) {
                scene = Scene();
                Expect("]");
            }
            return {.type = NodeType::Animate, .event = *event, .scene = scene};
        }
        if (Take("L:")) return {.type = NodeType::LoadScene, .scene = Scene()};
        if (Take("W:")) return {.type = NodeType::Wait, .seconds = Number()};
        if (Take("Sticker")) return {.type = NodeType::ShowSticker};
        if (Take("Finished?")) return {.type = NodeType::IsGameFinished};
        if (!Take("Input[")) Fail("a step");
        GameGraph::Node input{.type = NodeType::WaitForInput};
        do input.branches.push_back(Branch());
        while (Take(";"));
        Expect("]");
        return input;
    }

    GameGraph::Branch Branch() {
        GameGraph::Branch branch{.isCorrect = Take("correct")};
        if (!branch.isCorrect) Expect("incorrect");
        if (!Take(":")) {
            branch.words = Words();
            Expect(":");
        }
        branch.next = Path();
        return branch;
    }

    Units Words() {
        const std::string_view name = Word();
        Units words;
        if (const auto noun = Engine::Parse<Nouns>(name)) words.push_back(Noun(*noun));
        if (const auto verb = Engine::Parse<Verbs>(name)) words.push_back(Verb(*verb));
        if (const auto adjective = Engine::Parse<Adjectives>(name)) words.push_back(Adjective(*adjective));
        if (const auto phonic = Engine::Parse<Phonics>(name)) words.push_back(Phonic(*phonic));
        if (words.empty()) Fail("a word", name);
        return words;
    }

    const std::string& Scene() {
        const std::string_view name = Word();
        const auto found = names.find(name);
        if (found == names.end()) Fail("one of the graph's scenes", name);
        return found->second;
    }

    float Number() {
        float number = 0;
        const std::string_view text = Word();
        if (std::from_chars(text.data(), text.data() + text.size(), number).ec != std::errc()) Fail("a number", text);
        return number;
    }

    std::string_view Word() {
        SkipSpace();
        const auto isPart = [](char c) { return std::isalnum(static_cast<unsigned char>(c)) || c == '_' || c == '.'; };
        const auto end = std::ranges::find_if_not(rest, isPart) - rest.begin();
        const std::string_view word = rest.substr(0, static_cast<std::size_t>(end));
        rest.remove_prefix(word.size());
        return word;
    }

    bool Take(std::string_view text) {
        SkipSpace();
        if (!rest.starts_with(text)) return false;
        rest.remove_prefix(text.size());
        return true;
    }
    void Expect(std::string_view text) {
        if (!Take(text)) Fail(text);
    }
    bool IsAtEnd() {
        SkipSpace();
        return rest.empty() || rest.front() == ';' || rest.front() == ']';
    }
    void SkipSpace() { rest.remove_prefix(std::min(rest.find_first_not_of(" \n"), rest.size())); }

    // What has been read already stands in place of it.
    [[noreturn]] void Fail(std::string_view wanted, std::string_view read = {}) const {
        throw std::runtime_error(fmt::format("The graph needs {} at \"{}{}\"", wanted, read, rest.substr(0, 40)));
    }

    std::string_view rest;
    std::vector<std::string>& scenes;
    std::vector<GameGraph::Node>& nodes;
    std::map<std::string_view, std::string> names; // of the scenes
    std::map<std::string_view, int> labels;
};

} // namespace

GameGraph::GameGraph(std::string_view text) {
    GraphReader(text, scenes, nodes).Read();
    current = 0;
}

const GameGraph::Branch* GameGraph::Find(bool isCorrect, const Units& answer) const {
    const auto& branches = Current().branches;
    for (const Unit& word : answer) {
        for (const Branch& branch : branches) {
            const bool isForIt = std::ranges::find(branch.words, word) != branch.words.end();
            if (branch.isCorrect == isCorrect && isForIt) return &branch;
        }
    }
    for (const Branch& branch : branches) {
        if (branch.isCorrect == isCorrect && branch.words.empty()) return &branch;
    }
    return nullptr;
}

void GameGraph::MoveNext() {
    if (HasEnded() || IsWaitingForInput()) {
        throw std::logic_error("Ambiguous next node, either move Correct or Incorrect");
    }
    current = Current().next;
}

void GameGraph::MoveNextCorrect(const Units& answer) {
    const Branch* branch = Find(true, answer);
    if (!branch && answer.empty()) throw std::invalid_argument("No unit to filter on");
    if (!branch) {
        throw std::out_of_range(fmt::format("Unit not handled in filter node: the game knows no way on after \"{}\"",
                                            answer.front().UnitValue()));
    }
    current = branch->next;
}

void GameGraph::MoveNextIncorrect(const Units& answer) {
    if (const Branch* branch = Find(false, answer)) current = branch->next;
}

} // namespace Quillo::Graphs
