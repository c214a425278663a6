/*
 * Plays a hundred lessons whose games stall, throw and leave at random, and checks that every
 * lesson comes back to the host just once, with logs that fit its end. UnrulyLesson puts an
 * UnrulyGame into the scenes of games and of the progress bar. That component hands its routines
 * to GameRun and then leaves through the run or through the menu. The test itself moves the clock
 * until a record is returned.
 */
#include "app/lesson/GameRun.h"

#include "app/ScriptedModule.h"
#include "engine/base/Random.h"

namespace Quillo::GameLoading {
namespace {

using namespace Engine;

// True when the draw is 0, so a larger number makes it rarer.
bool Happens(int oneIn) { return Random::Between(0, oneIn) == 0; }
// Dividing by 20.0 gives steps of a twentieth of a second, up to about two seconds; an integer
// division would leave whole seconds.
Seconds SomeTime() { return Seconds(Random::Between(0, 40) / 20.0); }

// Does at any moment whatever a game can do, and is left at any moment by a child who uses the menu.
class UnrulyGame : public Component {
public:
    void Construct(GameRun& gameRun, Services::LessonActionsService& lessonActions, Overlays::GameUiOverlay& gameMenu) {
        run = &gameRun;
        actions = &lessonActions;
        menu = &gameMenu;
    }

protected:
    void OnStart() override {
        // Now and then the game never calls Play, and the lesson must get past it all the same.
        if (Happens(50)) return;
        // About half of the games bring no routine of their own for unloading; the empty function
        // stands for that.
        run->Play(*this, Lead(), Happens(2) ? [this] { return Unload(); } : std::function<Routine()>());
    }

private:
    Routine Lead() {
        co_await SomeTime();
        Stumble();
        run->Begin();
        // The loop has no end of its own. It goes on until the game throws or the run stops it,
        // and it may leave several times in a row without a wait in between.
        for (;;) {
            co_await SomeTime();
            actions->InactiveInteraction({}, {}, {});
            Stumble();
            while (Happens(2)) Leave();
        }
    }
    Routine Unload() {
        Stumble();
        // Rarely the unloading takes 1000 seconds, more than half of what the test allows a
        // lesson. Afterwards it asks to leave once more, while the game is already on its way out.
        co_await Seconds(Happens(10) ? 1000 : 0.1);
        Leave();
    }
    static void Stumble() {
        if (Happens(20)) throw std::runtime_error("The game stumbles");
    }
    void Leave() {
        // Draws without a case of their own end the game in the usual way, and quitting needs a
        // second draw. This keeps it rare enough for many lessons to reach their end.
        switch (Random::Between(0, 12)) {
        case 1: return run->PassOver();
        case 2: return run->Reset();
        case 3: return menu->Skip();
        case 4: return menu->Reset();
        case 5: return Happens(3) ? menu->Quit() : menu->Exit();
        default: return run->ExitGame();
        }
    }

    Ref<GameRun> run;
    Ref<Services::LessonActionsService> actions;
    Ref<Overlays::GameUiOverlay> menu;
};

class UnrulyLesson : public ScriptedModule {
protected:
    UnrulyLesson()
        : ScriptedModule(R"({"games": [{"gameId": "hats", "sceneName": "ms_hats"},
        {"gameId": "dogs", "sceneName": "ms_dogs"}, {"gameId": "broken", "sceneName": "ms_broken"},
        {"gameId": "stickers", "sceneName": "ms_stickers", "schema": "ZorbelSticker"}]})") {
        missingScenes = {"ms_broken"};
        // The former source is copied into the function before it is replaced; calling the member
        // from within would call this function again without end. A scene the former source
        // doesn't have, such as "ms_broken", stays missing.
        stage.world.scenes.source = [others = stage.world.scenes.source](const std::string& name) {
            const SceneBuilder scene = others(name);
            if (!scene || !(name.starts_with("ms_") || name == "lesson_progress_bar")) return scene;
            return SceneBuilder([](Scene& unruly) { unruly.Add("Game").Add<UnrulyGame>(); });
        };
        // The waiting is left to the loop of the test, so Send should return soon.
        patience = 0.1;
    }
};

TEST_F(UnrulyLesson, AlwaysEndsWithASoundLog) {
    int finished = 0, left = 0, logged = 0;
    for (int lesson = 0; lesson < 100; ++lesson) {
        SCOPED_TRACE(lesson);
        returned.clear();
        Send(R"({"context": "Learn", "lesson": {"lessonId": 6, "activities": [[{"gameId": "hats"}, {"gameId": "dogs"}],
            [{"gameId": "broken"}, {"gameId": "dogs"}], [{"gameId": "hats"}]], "stickerPrize": {"gameId": "stickers"}}})");
        // Half an hour on the stage's clock is the limit, passed in coarse steps of 0.2 seconds.
        const double latest = stage.world.clock.Now() + 1800;
        while (returned.empty() && stage.world.clock.Now() < latest) stage.world.Frame(0.2f);
        // Another second gives a second return time to show up before they are counted.
        stage.Play(1);
        ASSERT_EQ(returned.size(), 1u) << Journal();

        const bool hasFinished = returned[0]["didFinish"] == true;
        ++(hasFinished ? finished : left);
        for (const Json& log : LessonLogs()) {
            ++logged;
            EXPECT_EQ(log["completed"] == true, hasFinished);
            for (const Json& game : *log["games"].If<Json::List>()) {
                EXPECT_NE(game["gameId"], "");
                // The comparisons are added as 0 or 1, so a game has at most one kind of end; a
                // sum of 0 is allowed.
                EXPECT_LE((game["completed"] == true) + (game["skipped"] == true) + (game["reset"] == true), 1);
            }
        }
        Journal();
        Log();
    }
    // These bounds make sure that the checks above had something to work on: both ends must come
    // up often, and most lessons must leave a log.
    EXPECT_GT(finished, 15);
    EXPECT_GT(left, 15);
    EXPECT_GT(logged, 90);
}

} // namespace
} // namespace Quillo::GameLoading
