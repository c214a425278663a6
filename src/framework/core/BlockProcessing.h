#pragma once

#include "engine/scene/SceneObject.h"

// Walks through trees of blocks. A component starts such a walk as a routine of its own:
//
//     StartRoutine(BlockProcessing::Process(holder));
namespace Quillo::Zorbel::BlockProcessing {

// The enabled blocks of the holder, one after the other, then its children in the same way, shown or hidden. At a
// closed gate it leaves the holder and all below it. Each block stands for itself: a command that fails is logged and
// passed over, and a gate that fails counts as closed.
Engine::Routine Process(Engine::Ref<Engine::SceneObject> holder);
Engine::Routine ProcessChildren(Engine::Ref<Engine::SceneObject> holder);

} // namespace Quillo::Zorbel::BlockProcessing
