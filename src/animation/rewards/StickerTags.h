/*
 * Holds a noun or a verb as a tag on an object, and passes a verb sticker's picture and border
 * colour through to the images that show them.
 */
#pragma once

#include "engine/draw/Image.h"
#include "vocabulary/Units.h"

// What the stickers of a scene tell about themselves.
namespace Quillo::Games {

class Sticker : public Engine::Component {
public:
    Nouns noun{};

    Noun Token() const { return Noun(noun); }
};

class VerbStickerController : public Engine::Component {
public:
    Engine::Ref<Engine::Image> border;
    Engine::Ref<Engine::Image> verbSticker;
    Verbs verb{};

    const Engine::Asset<Engine::Sprite>& VerbSticker() const { return verbSticker->sprite; }
    void SetVerbSticker(const Engine::Asset<Engine::Sprite>& sprite) { verbSticker->sprite = sprite; }
    // No copy is kept here: the colour is read from and written to border, which must be set.
    Engine::Colour BorderColor() const { return border->colour; }
    void SetBorderColor(Engine::Colour colour) { border->colour = colour; }
};

// Marks an object.
class VerbController : public Engine::Component {};

} // namespace Quillo::Games
