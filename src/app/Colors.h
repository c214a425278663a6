#pragma once

#include <optional>

#include "engine/base/Colour.h"
#include "vocabulary/Interactions.h"
#include "vocabulary/Tokens.h"

// The colours of the four mascots, and of all that belongs to them.
namespace Quillo::Colors {

using Engine::Colour;

inline constexpr Colour Red = Colour::Bytes(211, 89, 90);
inline constexpr Colour Blue = Colour::Bytes(79, 168, 201);
inline constexpr Colour Green = Colour::Bytes(46, 198, 107);
inline constexpr Colour Yellow = Colour::Bytes(255, 222, 85);
inline constexpr Colour DarkRed = Colour::Bytes(142, 61, 60);
inline constexpr Colour DarkBlue = Colour::Bytes(47, 108, 142);
inline constexpr Colour DarkGreen = Colour::Bytes(71, 130, 68);
inline constexpr Colour DarkYellow = Colour::Bytes(239, 177, 108);
inline constexpr Colour Orange = Colour::Bytes(238, 176, 52);
inline constexpr Colour Purple = Colour::Bytes(154, 107, 204);
inline constexpr Colour Pink = Colour::Bytes(246, 160, 189);

// Black for what is no mascot.
Colour GetColor(QuilloColors mascot);
Colour GetColor(Interaction interaction);
// None for a word that names no colour.
std::optional<Colour> GetColor(Adjectives word);

} // namespace Quillo::Colors
