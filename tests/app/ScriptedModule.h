#pragma once

#include <gtest/gtest.h>

#include <set>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Json.h"
#include "support/AssetsFolder.h"
#include "support/Stage.h"
#include "support/TemporaryFolder.h"
#include "texts/Intl.h"

namespace Quillo {

// The module inside a host that keeps what it is told. Its games do nothing until the test has them leave. What the
// child and the host notice, and all events of the lesson, go to the journal.
class ScriptedModule : public testing::Test {
protected:
    explicit ScriptedModule(std::string_view gamesManifest);
    ~ScriptedModule() override { Intl::SetLanguage(AppLanguages::EN); }

    // The host sends a launch record.
    void Send(const std::string& launchRecord);
    // The game ends with "exit" or breaks with "fail", or the child leaves it with "skip", "reset" or "quit", through
    // the menu if there is one, which "pause" opens and "resume" closes. Several steps, with spaces between them, are
    // for one game after the other; "exit+quit" is both at once.
    void Leave(std::string_view steps);
    double patience = 2; // how many seconds both wait for what comes of it

    // What has happened since the last call.
    std::string Journal() { return std::exchange(journal, {}); }
    std::string Log();
    std::vector<Engine::Json> LessonLogs();

    std::set<std::string> missingScenes;
    std::vector<Engine::Json> returned; // to the host

private:
    class Host;
    class Overlay;
    class Game;
    class Progress;

    AssetsFolder assets;
    const TemporaryFolder data;

protected:
    Stage stage;

private:
    Engine::SceneBuilder SceneOf(const std::string& name);
    void Note(std::string_view text);
    template <class... Arguments>
    void NoteEvent(Engine::Event<Arguments...>& event, std::string name);

    std::vector<Engine::Connection> connections;
    std::string journal;
    bool isCovered = false;
};

} // namespace Quillo
