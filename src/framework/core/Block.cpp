#include "framework/core/Block.h"

namespace Quillo::Zorbel {

COMPONENT(Block, Component)
COMPONENT(CommandBlock, Block, OPERATIONS(Run))
COMPONENT(GateBlock, Block)
COMPONENT(VisualController, CommandBlock)

} // namespace Quillo::Zorbel
