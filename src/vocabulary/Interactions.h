#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Enumeration.h"
#include "engine/base/FieldType.h"
#include "vocabulary/OneOf.h"

// What the child does, as plain values.
namespace Quillo {

ENUMERATION(InteractionModes, Tap, Cube, Swipe, Rub, Shake, Drop)
WRITTEN_BY_NAME(InteractionModes)

ENUMERATION(QuilloColors, Red, Blue, Yellow, Green)
ENUMERATION(QuilloEvents, Found, Lost)

// The target was tapped.
struct TapInteraction {
    int tapId = 0;

    int HashCode() const { return tapId + 100; }
    std::string DebugString() const;
    std::string_view DebugInteractionType() const { return Engine::NameOf(InteractionModes::Tap); }
    std::string Text() const;

    bool operator==(const TapInteraction&) const = default;
};

// The item was dropped on the zone.
struct DropInteraction {
    int dragId = 0;
    int dropId = 0;

    int HashCode() const; // fails for a drag id of 100 or more
    std::string DebugString() const;
    std::string_view DebugInteractionType() const { return Engine::NameOf(InteractionModes::Drop); }
    std::string Text() const;

    bool operator==(const DropInteraction&) const = default;
};

// The mascot of this colour was found or lost.
struct QuilloInteraction {
    QuilloEvents eventType = QuilloEvents::Found;
    QuilloColors color = QuilloColors::Red;

    int HashCode() const { return static_cast<int>(color); }
    std::string DebugString() const;
    std::string_view DebugInteractionType() const { return Engine::NameOf(InteractionModes::Cube); }
    std::string Text() const;

    bool operator==(const QuilloInteraction&) const = default;
};

// An interaction of any kind, or none.
class Interaction : public OneOf<TapInteraction, DropInteraction, QuilloInteraction> {
public:
    using OneOf::OneOf;

    int HashCode() const;
    std::string DebugString() const; // the lesson log keeps these texts
    std::string_view DebugInteractionType() const;
    std::string Text() const;
};

using Interactions = std::vector<Interaction>;

} // namespace Quillo

// In scene files the members tell the kind: { "tapId": 3 }, { "dragId": 1, "dropId": 2 }, { "color": "Red" }.
template <>
struct Engine::FieldKind<Quillo::Interaction> {
    static void Read(Quillo::Interaction& value, const Json& json, Reading& reading);
};
