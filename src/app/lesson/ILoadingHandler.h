#pragma once

namespace Quillo::Handlers {

// Covers the screen while scenes change. The lesson flow shows it; games hide it when they are ready.
class ILoadingHandler {
public:
    virtual ~ILoadingHandler() = default;

    virtual void ShowLoading() = 0;
    virtual void HideLoading() = 0;
    // Begins to hide a scene that is about to go, and tells how many seconds that takes.
    virtual float Cover() { return 0; }
};

} // namespace Quillo::Handlers
