/*
 * Translates mascots, interactions and colour words into the constants of the header. An
 * interaction goes through the colour of its mascot.
 */
#include "app/Colors.h"

namespace Quillo::Colors {

Colour GetColor(QuilloColors mascot) {
    switch (mascot) {
    case QuilloColors::Red: return Red;
    case QuilloColors::Blue: return Blue;
    case QuilloColors::Yellow: return Yellow;
    case QuilloColors::Green: return Green;
    }
    // Reached by a value outside the four cases.
    return {0, 0, 0};
}

Colour GetColor(Interaction interaction) {
    // The cast gives null for an interaction of another kind, which ends as black.
    const auto* mascot = interaction.As<QuilloInteraction>();
    return mascot ? GetColor(mascot->color) : Colour{0, 0, 0};
}

std::optional<Colour> GetColor(Adjectives word) {
    switch (word) {
    case Adjectives::Red: return Red;
    case Adjectives::Blue: return Blue;
    case Adjectives::Green: return Green;
    case Adjectives::Yellow: return Yellow;
    case Adjectives::Purple: return Purple;
    case Adjectives::Pink: return Pink;
    case Adjectives::Orange: return Orange;
    // White has no constant in the header; the default Colour serves for it.
    case Adjectives::White: return Colour();
    default: return std::nullopt;
    }
}

} // namespace Quillo::Colors
