/*
 * Walks a tree of holders depth first. Process and ProcessChildren call each other, and each
 * awaits the other, so a branch ends before the next begins.
 */
#include "framework/core/BlockProcessing.h"

#include "framework/core/Block.h"

namespace Quillo::Zorbel::BlockProcessing {

Routine Process(Ref<SceneObject> holder) {
    for (const Ref<Block>& block : holder->GetAll<Block>()) {
        if (!block || !block->IsEnabled()) continue;
        // Stays false if IsOpen throws, which closes the gate.
        bool isOpen = false;
        // Block::Run hides the Component::Run that takes a function, hence the qualified name.
        block->Component::Run([&] { isOpen = block->IsOpen(); });
        if (!isOpen) co_return;
        block->Component::Run([&] { block->Run(); });
        // A block destroyed while it runs also ends the wait.
        co_await Engine::Until([&] { return !block || !block->IsRunning(); });
    }
    co_await ProcessChildren(holder);
}

Routine ProcessChildren(Ref<SceneObject> holder) {
    if (!holder) co_return;
    for (const Ref<SceneObject>& child : holder->Children()) {
        if (child) co_await Process(child);
    }
}

} // namespace Quillo::Zorbel::BlockProcessing
