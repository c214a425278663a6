#include "player/Options.h"

#include <algorithm>
#include <charconv>
#include <string_view>

#include <fmt/ranges.h>

#include "engine/base/Suggestion.h"
#include "engine/base/Text.h"

namespace Player {

namespace {

using std::string;

// A whole text as a number of at least `lowest`.
template <class Number>
Number Read(const string& text, Number lowest, const char* wanted) {
    Number number{};
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    if (error != std::errc() || end != text.data() + text.size() || !(number >= lowest)) {
        throw Misuse(fmt::format("needs {}, not \"{}\"", wanted, text));
    }
    return number;
}

std::vector<Answers> ReadAnswers(const string& text) {
    std::vector<Answers> answers;
    for (const string& name : Engine::Split(text, ',')) {
        const std::optional<Answers> answer = Engine::Parse<Answers>(name);
        if (!answer) {
            std::vector<std::string_view> names;
            for (const Answers each : Engine::ValuesOf<Answers>()) names.push_back(Engine::NameOf(each));
            throw Misuse(fmt::format("knows {}, but not \"{}\"", fmt::join(names, ", "), name));
        }
        answers.push_back(*answer);
    }
    return answers;
}

glm::ivec2 ReadSize(const string& text) {
    const char* wanted = "a width and a height, such as 844x390";
    const std::vector<string> parts = Engine::Split(text, 'x');
    if (parts.size() != 2) throw Misuse(fmt::format("needs {}, not \"{}\"", wanted, text));
    return {Read(parts[0], 1, wanted), Read(parts[1], 1, wanted)};
}

struct Option {
    const char* name;
    const char* value; // what stands behind it; null for a switch
    const char* help;
    void (*set)(Options& options, const string& value);
};

constexpr Option known[] = {
    {"--headless", nullptr, "no window, no sound and no waiting; a built-in player answers",
     [](Options& options, const string&) { options.headless = true; }},
    {"--answers", "LIST", "what it does at each question: right,wrong,wait,pause,skip,reset,quit,clumsy",
     [](Options& options, const string& value) { options.answers = ReadAnswers(value); }},
    {"--repeat", "N", "plays the launch record N times",
     [](Options& options, const string& value) { options.repeat = Read(value, 1, "a number from 1 on"); }},
    {"--assets", "DIR", "the folder with scenes, pictures, sounds and manifests",
     [](Options& options, const string& value) { options.assets = value; }},
    {"--data", "DIR", "the folder for what is written, such as lesson logs",
     [](Options& options, const string& value) { options.data = value; }},
    {"--seed", "N", "draws the same random numbers in each run",
     [](Options& options, const string& value) { options.seed = Read(value, 0u, "a whole number"); }},
    {"--picture", "FILE", "saves a frame as PNG",
     [](Options& options, const string& value) { options.picture = value; }},
    {"--at", "SECONDS", "when, and how long a scene is played headless; 1, if it isn't said",
     [](Options& options, const string& value) { options.at = Read(value, 0.0, "a number of seconds"); }},
    {"--scene", "NAME", "shows one scene of the assets",
     [](Options& options, const string& value) { options.scene = value; }},
    {"--size", "WxH", "the screen in pixels, such as 844x390 for a phone",
     [](Options& options, const string& value) { options.size = ReadSize(value); }},
};

[[noreturn]] void TellOptions(const string& name) {
    string list;
    std::vector<std::string_view> names;
    for (const Option& option : known) {
        list += fmt::format("\n  {:<10} {:<8} {}", option.name, option.value ? option.value : "", option.help);
        names.push_back(option.name);
    }
    const string mistake =
        name == "--help" ? "" : fmt::format("There is no option {}{}\n", name, Engine::Suggestion(name, names));
    throw Misuse(
        fmt::format("{}Say ./play [options] [launch record: a file, or - for standard input] with these options:{}",
                    mistake, list));
}

} // namespace

Options ReadOptions(const std::vector<string>& arguments) {
    Options options;
    for (auto argument = arguments.begin(); argument != arguments.end(); ++argument) {
        const string& name = *argument;
        if (name == "-" || !name.starts_with('-')) {
            if (!options.record.empty()) throw Misuse("Give one launch record only; --repeat plays it several times");
            options.record = name;
            continue;
        }
        const Option* option = std::ranges::find(known, name, &Option::name);
        if (option == std::end(known)) TellOptions(name);
        if (option->value && ++argument == arguments.end()) {
            throw Misuse(fmt::format("{0} needs a value: {0} {1}", name, option->value));
        }
        try {
            option->set(options, *argument);
        } catch (const Misuse& misuse) {
            throw Misuse(fmt::format("{} {}", name, misuse.what()));
        }
    }
    // For a picture of a scene nobody has to wait.
    if (!options.scene.empty() && !options.picture.empty()) options.headless = true;
    return options;
}

} // namespace Player
