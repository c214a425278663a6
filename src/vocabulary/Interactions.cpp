/*
 * Gives interactions their texts and hash codes and reads them from scene files. Interaction
 * passes each question on to the kind it holds through OneOf::Read, whose first argument is the
 * answer when it holds none: 0 or an empty text, not a failure. Reading goes the other way: the
 * members found in the JSON choose the kind, which is then filled and stored.
 */
#include "vocabulary/Interactions.h"

#include <stdexcept>

#include <fmt/core.h>

#include "engine/base/Records.h"

namespace Quillo {

using Engine::NameOf;

RECORD(TapInteraction, FIELDS(tapId))
RECORD(DropInteraction, FIELDS(dragId, dropId))
RECORD(QuilloInteraction, FIELDS(eventType, color))

std::string TapInteraction::DebugString() const { return fmt::format("Tap Interaction: {}", tapId); }
std::string TapInteraction::Text() const { return fmt::format("TapId: {}", tapId); }

// Drag 1 on drop 2 gives 1 * 100 + 2 = 102.
int DropInteraction::HashCode() const {
    constexpr int multiplier = 100; // drop ids count up to it
    if (dragId >= multiplier) throw std::out_of_range("Drag id cannot be great than 100");
    return dragId * multiplier + dropId;
}

std::string DropInteraction::DebugString() const { return fmt::format("Drag Id: {}, Drop Id: {}", dragId, dropId); }
std::string DropInteraction::Text() const { return "Quillo.Interactions.Drop.DropInteraction"; }

std::string QuilloInteraction::DebugString() const { return fmt::format("Cube Interaction: {}", NameOf(color)); }
std::string QuilloInteraction::Text() const {
    return fmt::format("Type: {} Color: {}", NameOf(eventType), NameOf(color));
}

int Interaction::HashCode() const {
    return Read(0, [](const auto& interaction) { return interaction.HashCode(); });
}

std::string Interaction::DebugString() const {
    return Read(std::string(), [](const auto& interaction) { return interaction.DebugString(); });
}

std::string_view Interaction::DebugInteractionType() const {
    return Read(std::string_view(), [](const auto& interaction) { return interaction.DebugInteractionType(); });
}

std::string Interaction::Text() const {
    return Read(std::string(), [](const auto& interaction) { return interaction.Text(); });
}

} // namespace Quillo

void Engine::FieldKind<Quillo::Interaction>::Read(Quillo::Interaction& value, const Json& json, Reading& reading) {
    const auto read = [&]<class Kind>(Kind kind) {
        // Fills a fresh object of the kind and then replaces the whole value, so nothing of an
        // earlier interaction stays in it.
        TypeOf<Kind>().Read(&kind, json, reading);
        value = kind;
    };
    // A member that is null counts as missing. When several kinds fit, the order below decides: a
    // tap comes before a drop, and a drop before a colour.
    const auto has = [&](std::string_view member) { return !json[member].IsNull(); };
    if (json.IsNull()) {
        value = {};
    } else if (has("tapId")) {
        read(Quillo::TapInteraction());
    } else if (has("dragId") && has("dropId")) {
        read(Quillo::DropInteraction());
    } else if (has("color")) {
        read(Quillo::QuilloInteraction());
    } else {
        // A lone dragId ends here too. The value keeps what it held before.
        reading.ReportKind("a tap, a drop or a mascot", json);
    }
}
