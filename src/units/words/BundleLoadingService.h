#pragma once

#include <map>
#include <string>
#include <string_view>

#include "app/services/DiskBundle.h"
#include "engine/scene/Object.h"

namespace Quillo {

// Shares the bundles of a game among all who load from them.
class BundleLoadingService : public Engine::Object {
public:
    // The same bundle for the same name, also after it was unloaded: it opens again when it is used.
    Services::DiskBundle& Load(const std::string& name);
    // Fails for a bundle that nobody has loaded.
    void Unload(std::string_view name);

private:
    std::map<std::string, Services::DiskBundle, std::less<>> bundles;
};

} // namespace Quillo
