#pragma once

#include "framework/core/Events.h"
#include "framework/core/StoreComponent.h"

namespace Quillo::Zorbel {

// Makes one value out of another and hands it on. Scenes join such steps: a block starts the first, the `next` of each
// calls the `Run` of another, and the last gives the block its value. All that happens within one call.
//
//     "EditStringChain": { "prefix": "hat_", "next": "Save hat.FinishAndFetch" }
template <class Output, class... Input>
class ChainStep : public StoreComponent {
public:
    Engine::SceneEvent<Output> next;

    void Run(Input... input) { next.Raise(Make(input...)); }

protected:
    virtual Output Make(Input... input) = 0;
};

} // namespace Quillo::Zorbel
