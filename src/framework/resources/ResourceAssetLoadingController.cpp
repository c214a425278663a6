#include "framework/core/InputVariable.h"
#include "framework/core/StoreComponent.h"
#include "framework/core/StringMap.h"
#include "framework/resources/AssetRequest.h"

namespace Quillo::Zorbel {

using namespace Engine;

RECORD(AssetRequest, FIELDS(kind, resourceId, ids, look))

// Loads what an activity needs, and leaves it in the store. The loaders on its object and below are asked in turn.
class ResourceAssetLoadingController : public StoreComponent {
public:
    std::vector<AssetRequest> requests;
    // For each variable: the resource id goes on with its name, the ids go on with its value.
    std::vector<AssetRequest> variableRequests;
    SavedKeyProperty storeKeyForMap; // from the names of the variables to the resource ids of their first requests

    void Register(InputVariable& variable) {
        if (!variableRequests.empty()) {
            (*map)[variable.variableName] = variableRequests.front().resourceId + variable.variableName;
        }
        for (AssetRequest request : variableRequests) {
            request.resourceId += variable.variableName;
            if (!request.ids.empty()) request.ids += ',';
            request.ids += variable.variableValue;
            requests.push_back(std::move(request));
        }
    }

    void OnLoad() {
        const auto loaders = object->GetBelow<AssetResourceLoader>();
        for (const AssetRequest& request : requests) {
            if (std::ranges::none_of(loaders, [&](const auto& loader) { return loader->Load(request, *store); })) {
                throw std::runtime_error(fmt::format("No loader can load the {} \"{}\" for \"{}\"",
                                                     NameOf(request.kind), request.ids, request.resourceId));
            }
        }
        if (!storeKeyForMap.empty()) store->Save(storeKeyForMap, map);
    }

private:
    const std::shared_ptr<StringMap> map = Make<StringMap>();
};

COMPONENT(ResourceAssetLoadingController, StoreComponent,
          FIELDS(requests, variableRequests, storeKeyForMap) OPERATIONS(Register, OnLoad))

} // namespace Quillo::Zorbel
