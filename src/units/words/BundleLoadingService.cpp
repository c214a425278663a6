/*
 * Keeps one bundle per name and hands out references to it. Unloading leaves the entry in the map,
 * so these references stay valid.
 */
#include "units/words/BundleLoadingService.h"

#include <stdexcept>

#include <fmt/core.h>

namespace Quillo {

Services::DiskBundle& BundleLoadingService::Load(const std::string& name) {
    // The second name builds the bundle, only if the key is new.
    return bundles.try_emplace(name, name).first->second;
}

void BundleLoadingService::Unload(std::string_view name) {
    const auto bundle = bundles.find(name);
    if (bundle == bundles.end()) {
        throw std::invalid_argument(fmt::format("Bundle not registered with service: {}", name));
    }
    bundle->second.Unload();
}

} // namespace Quillo
