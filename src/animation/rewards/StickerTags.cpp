/*
 * Attaches a noun or a verb to an object as plain data, gives access to a verb sticker's picture
 * and border colour, and names the classes and their fields to the class table.
 */
#include "engine/draw/Image.h"
#include "engine/scene/ClassTable.h"
#include "vocabulary/Units.h"

// What the stickers of a scene tell about themselves.
namespace Quillo::Games {

class Sticker : public Engine::Component {
public:
    Nouns noun{};

    Noun Token() const { return Noun(noun); }
};

COMPONENT(Sticker, Component, FIELDS(noun))

class VerbStickerController : public Engine::Component {
public:
    Engine::Ref<Engine::Image> border;
    Engine::Ref<Engine::Image> verbSticker;
    Verbs verb{};

    // A reference to the image's own sprite, so a later SetVerbSticker shows through it;
    // verbSticker must be set.
    const Engine::Asset<Engine::Sprite>& VerbSticker() const { return verbSticker->sprite; }
    void SetVerbSticker(const Engine::Asset<Engine::Sprite>& sprite) { verbSticker->sprite = sprite; }
    Engine::Colour BorderColor() const { return border->colour; }
    void SetBorderColor(Engine::Colour colour) { border->colour = colour; }
};

COMPONENT(VerbStickerController, Component, FIELDS(border, verbSticker, verb))

// Marks an object.
class VerbController : public Engine::Component {};

COMPONENT(VerbController, Component)

} // namespace Quillo::Games
