#include "framework/mechanics/TileCycle.h"

#include <algorithm>
#include <cmath>
#include <numeric>

#include "engine/scene/World.h"
#include "framework/core/Block.h"

namespace Quillo::Zorbel {

using Engine::Until;

namespace {

// From 0 up to the number of tiles.
float Around(const TileCycleController::Row& row, float tiles) {
    const auto count = static_cast<float>(row.columns.size());
    return tiles - std::floor(tiles / count) * count;
}

} // namespace

RECORD(TileCycleController::Row, FIELDS(tiles, direction, speed))
COMPONENT(TileCycleController, Component,
          FIELDS(rows, distance, spinOneSpeed, rowStopped, spinStopped) OPERATIONS(Init))

std::optional<std::size_t> TileCycleController::Row::Column() const {
    if (columns.empty()) return std::nullopt;
    return columns.at(static_cast<std::size_t>(std::lround(middle)) % columns.size());
}

void TileCycleController::Init() {
    for (Row& row : rows) {
        row.columns.resize(row.tiles.size());
        std::iota(row.columns.begin(), row.columns.end(), 0);
        for (const Ref<SceneObject>& tile : row.tiles) tile->SetActive(true);
        row.middle = row.remaining = 0;
        Place(row);
    }
}

bool TileCycleController::IsAnimating() const { return std::ranges::any_of(rows, &Row::IsMoving); }

bool TileCycleController::IsAligned() const {
    std::optional<std::size_t> first;
    return std::ranges::all_of(rows, [&](const Row& row) {
        if (!first) first = row.Column();
        return row.columns.empty() || row.Column() == first;
    });
}

Routine TileCycleController::SpinOne(std::size_t index, Directions direction) {
    Row& row = rows.at(index);
    if (!IsLive() || row.IsMoving()) co_return;
    Move(row, direction, spinOneSpeed, 1);
    co_await Until([&row] { return !row.IsMoving(); });
    spinStopped.Raise();
}

Routine TileCycleController::SpinColumn(bool andRemove) {
    if (!IsLive() || IsAnimating()) co_return;
    std::vector<std::optional<std::size_t>> left;
    for (Row& row : rows) {
        left.push_back(row.Column());
        Move(row, Directions::Right, spinOneSpeed, 1);
    }
    co_await Until([this] { return !IsAnimating(); });
    for (std::size_t i = 0; andRemove && i < rows.size(); ++i) {
        if (left[i]) Remove(rows[i], *left[i]);
    }
    spinStopped.Raise();
}

Routine TileCycleController::StopAtCascadingTiles(float seconds, std::vector<int> stops) {
    if (!IsLive() || IsAnimating()) co_return;
    double left = seconds;
    for (std::size_t i = 0; i < std::min(rows.size(), stops.size()); ++i) {
        Row& row = rows[i];
        if (row.columns.empty()) continue;
        const auto stop = std::ranges::find(row.columns, static_cast<std::size_t>(stops[i]));
        if (stop == row.columns.end()) Fail("No tile of column {}", stops[i]);
        const float way = static_cast<float>(stop - row.columns.begin()) - row.middle;
        const float least = seconds * row.speed / distance;
        const float toStop = row.direction == Directions::Left ? way : -way;
        Move(row, row.direction, row.speed, least + Around(row, toStop - least));
        seconds = row.remaining * distance / row.speed;
        if (!row.IsMoving()) rowStopped.Raise(); // it stands there already
    }
    while (IsAnimating()) {
        co_await Engine::NextFrame();
        if (!isPaused && left >= 0 && (left -= world.clock.FrameSeconds()) < 0) Engine::Log::Info("End of wait period");
    }
    spinStopped.Raise();
}

void TileCycleController::OnDisabled() {
    for (Row& row : rows) row.remaining = 0;
}

void TileCycleController::OnFrame() {
    if (isPaused) return;
    for (Row& row : rows) {
        if (!row.IsMoving()) continue;
        const float step = std::min(std::abs(row.velocity) * world.clock.FrameSeconds(), row.remaining);
        row.remaining -= step;
        row.middle = Around(row, row.middle + std::copysign(step, row.velocity));
        if (!row.IsMoving()) row.middle = std::round(row.middle);
        Place(row);
        if (!row.IsMoving()) rowStopped.Raise();
    }
}

void TileCycleController::Move(Row& row, Directions direction, float speed, float tiles) const {
    row.velocity = (direction == Directions::Left ? speed : -speed) / distance;
    row.remaining = row.columns.empty() ? 0 : tiles;
}

void TileCycleController::Remove(Row& row, std::size_t column) const {
    const auto removed = std::ranges::find(row.columns, column);
    if (removed - row.columns.begin() < std::lround(row.middle)) --row.middle;
    row.columns.erase(removed);
    row.tiles[column]->SetActive(false);
    Place(row);
}

void TileCycleController::Place(const Row& row) const {
    const float half = static_cast<float>(row.columns.size()) / 2;
    for (std::size_t i = 0; i < row.columns.size(); ++i) {
        Engine::Transform& tile = row.tiles[row.columns[i]]->transform;
        glm::vec3 place = tile.LocalPosition();
        place.x = (Around(row, static_cast<float>(i) - row.middle + half) - half) * distance;
        tile.SetLocalPosition(place);
    }
}

template <>
inline constexpr std::string_view missing<TileCycleController> =
    "Could not find Tile Cycle Controller. Check the inspector to see what's serialized.";
using TileCycleControllerProperty = SerializableObjectProperty<TileCycleController>;

class SpinOneTileCycleControllerBlock : public VisualController {
public:
    TileCycleControllerProperty controllerProperty;
    Directions direction = Directions::Right;
    std::size_t row = 0;

    Routine Activate() override { return controllerProperty.Fetch(store)->SpinOne(row, direction); }
};

COMPONENT(SpinOneTileCycleControllerBlock, VisualController, FIELDS(controllerProperty, direction, row))

class SpinColumnTileCycleControllerBlock : public VisualController {
public:
    TileCycleControllerProperty controllerProperty;
    bool andRemoveColumn = false;

    Routine Activate() override { return controllerProperty.Fetch(store)->SpinColumn(andRemoveColumn); }
};

COMPONENT(SpinColumnTileCycleControllerBlock, VisualController, FIELDS(controllerProperty, andRemoveColumn))

class SpinCascadingTileCycleControllerBlock : public VisualController {
public:
    TileCycleControllerProperty controllerProperty;
    float timeUntilCascade = 0; // seconds
    std::vector<ValueProperty<int>> columns;
    bool breakEarly = false;        // doesn't wait for the rows after the first
    Engine::SceneEvent<> onRowStop; // for scenes that can't name the controller; until the block ends

    Routine Activate() override {
        const Ref<TileCycleController> controller = controllerProperty.Fetch(store);
        const Engine::Connection listening = controller->rowStopped.Connect([this] { onRowStop.Raise(); });
        std::vector<int> stops;
        for (const auto& column : columns) stops.push_back(column.Fetch(store));
        const auto spin = controller->StartRoutine(controller->StopAtCascadingTiles(timeUntilCascade, stops));
        co_await Until([&] { return !spin.IsRunning() || (breakEarly && !controller->rows.front().IsMoving()); });
    }
};

COMPONENT(SpinCascadingTileCycleControllerBlock, VisualController,
          FIELDS(controllerProperty, timeUntilCascade, columns, breakEarly, onRowStop))

class WaitForTileCycleControllerBlock : public CommandBlock {
public:
    TileCycleControllerProperty controllerProperty;

    void Run() override { controller = controllerProperty.Fetch(store); }
    bool IsRunning() const override { return controller && controller->IsAnimating(); }

private:
    Ref<TileCycleController> controller;
};

COMPONENT(WaitForTileCycleControllerBlock, CommandBlock, FIELDS(controllerProperty))

class IfTileCycleIsAlignedGate : public GateBlock {
public:
    TileCycleControllerProperty controllerProperty;
    bool isNot = false;

    bool IsOpen() override { return controllerProperty.Fetch(store)->IsAligned() != isNot; }
};

COMPONENT(IfTileCycleIsAlignedGate, GateBlock, FIELDS(controllerProperty, isNot = "not"))

} // namespace Quillo::Zorbel
