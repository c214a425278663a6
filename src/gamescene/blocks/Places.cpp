#include <stdexcept>

#include "engine/scene/ClassTable.h"
#include "engine/scene/SceneObject.h"

// What a scene can say about its places.
namespace Quillo::Games {

using namespace Engine;

// A row of places, of which events choose the start and the end.
class TransformPositions : public Component {
public:
    std::vector<Ref<SceneObject>> positions;
    Ref<SceneObject> startPosition;
    Ref<SceneObject> endPosition;

    void InitialiseStartPosition() { startPosition = Positions().front(); }
    void InitialiseEndPosition() { endPosition = Positions().back(); }

private:
    const std::vector<Ref<SceneObject>>& Positions() const {
        if (positions.empty()) throw std::invalid_argument("Empty positions array");
        return positions;
    }
};

COMPONENT(TransformPositions, Component,
          FIELDS(positions, startPosition, endPosition) OPERATIONS(InitialiseStartPosition, InitialiseEndPosition))

ENUMERATION(Room, Bedroom1, Bedroom2, LivingRoom, PartyRoom)
ENUMERATION(WindowPositions, TopLeft, TopRight, BottomLeft, BottomRight)

// The room of a house that an object stands for, or is in.
class Rooms : public Component {
public:
    Room room = Room::Bedroom1;
};

// Where in the wall a window is.
class WindowPosition : public Component {
public:
    WindowPositions windowPosition = WindowPositions::TopLeft;
};

COMPONENT(Rooms, Component, FIELDS(room))
COMPONENT(WindowPosition, Component, FIELDS(windowPosition))

} // namespace Quillo::Games
