/*
 * Enters StoreComponent and the base classes of blocks in the class table, each under its parent;
 * CommandBlock lists `Run`.
 */
#include "framework/core/Block.h"

#include "framework/core/StoreComponent.h"

namespace Quillo::Zorbel {

COMPONENT(StoreComponent, Component)
COMPONENT(Block, Component)
COMPONENT(CommandBlock, Block, OPERATIONS(Run))
COMPONENT(GateBlock, Block)
COMPONENT(VisualController, CommandBlock)
COMPONENT(ChangeBlock, VisualController)

} // namespace Quillo::Zorbel
