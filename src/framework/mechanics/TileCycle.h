#pragma once

#include <optional>
#include <vector>

#include "app/lesson/PauseService.h"
#include "engine/base/Enumeration.h"
#include "engine/scene/SceneEvent.h"
#include "engine/scene/SceneObject.h"

namespace Quillo::Zorbel {

ENUMERATION(Directions, Left, Right)

// Reels: rows of pictures that run sideways, round and round, and stop with one of them in the middle.
//
// Nothing moves while it is disabled, and what was moving then stays where it is.
class TileCycleController : public Engine::Component {
public:
    struct Row {
        std::vector<Engine::Ref<Engine::SceneObject>> tiles; // one for each column; the first begins in the middle
        Directions direction = Directions::Left;
        float speed = 5; // units a second

        std::vector<std::size_t> columns; // of the tiles that are still there, from left to right
        float middle = 0;                 // which of them is there
        float remaining = 0;              // how many have yet to pass
        float velocity = 0;               // how many pass in a second; below 0 they run to the right

        bool IsMoving() const { return remaining > 0; }
        std::optional<std::size_t> Column() const; // that of the tile in the middle
    };
    std::vector<Row> rows;
    float distance = 2; // from tile to tile
    float spinOneSpeed = 2;
    Engine::SceneEvent<> rowStopped;
    Engine::SceneEvent<> spinStopped;

    void Construct(PauseService& pause) { isPaused.Follow(pause); }

    // Everything is as it was in the beginning.
    void Init();

    bool IsAnimating() const;
    // All rows show the same column. Those whose tiles have all been taken away show none.
    bool IsAligned() const;

    // To the next tile. Nothing happens while the row is still moving.
    Engine::Routine SpinOne(std::size_t index, Directions direction);
    // The same with all rows. The tiles that were in the middle can be taken away.
    Engine::Routine SpinColumn(bool andRemove);
    // All rows run for some seconds at least. Then one after the other stops, each at its column.
    Engine::Routine StopAtCascadingTiles(float seconds, std::vector<int> stops);

protected:
    // Puts the tiles where the row has them now. Half of them lie on each side.
    void Place(const Row& row) const;

    void OnWake() override { Init(); }
    void OnDisabled() override;
    void OnFrame() override;

private:
    void Move(Row& row, Directions direction, float speed, float tiles) const;
    void Remove(Row& row, std::size_t column) const;

    PauseFlag isPaused;
};

} // namespace Quillo::Zorbel
