#include "vocabulary/Interactions.h"

#include <stdexcept>

#include <fmt/core.h>

namespace Quillo {

using Engine::NameOf;

std::string TapInteraction::DebugString() const { return fmt::format("Tap Interaction: {}", tapId); }
std::string TapInteraction::Text() const { return fmt::format("TapId: {}", tapId); }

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
