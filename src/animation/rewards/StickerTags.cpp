#include "animation/rewards/StickerTags.h"

#include "engine/scene/ClassTable.h"

namespace Quillo::Games {

COMPONENT(Sticker, Component, FIELDS(noun))
COMPONENT(VerbStickerController, Component, FIELDS(border, verbSticker, verb))
COMPONENT(VerbController, Component)

} // namespace Quillo::Games
