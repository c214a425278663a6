#include "engine/scene/Scene.h"
#include "framework/core/InputVariable.h"
#include "framework/core/StoreComponent.h"
#include "framework/core/StringMap.h"
#include "framework/resources/AssetRequest.h"
#include "units/words/UnitMappingShim.h"

namespace Quillo::Zorbel {

using namespace Engine;

RECORD(AssetRequest, FIELDS(kind, resourceId, ids, look))

// Loads what an activity needs, and leaves it in the store. The loaders on its object and below are asked in turn.
class ResourceAssetLoadingController : public StoreComponent {
public:
    std::vector<AssetRequest> requests;
    // For each variable: the resource id goes on with its name, the ids go on with its value.
    std::vector<AssetRequest> variableRequests;
    std::vector<std::string> only;   // the words that the scene can act out; when it is empty, all
    bool useValueInKey = false;      // the resource id goes on with the value, too
    SavedKeyProperty storeKeyForMap; // from the names of the variables to the resource ids of their first requests

    void Construct(UnitMappingShim& unitMapping) { mapping = &unitMapping; }

    void Register(InputVariable& variable) {
        variable.LetTake(*this, [&] { // tries whether there is everything for the value
            for (const std::string& word : variable.GetValues()) Check(word);
            for (const AssetRequest& request : variableRequests) Load(For(variable, request));
        });
        for (const AssetRequest& request : variableRequests) requests.push_back(For(variable, request));
        if (!variableRequests.empty()) {
            (*map)[variable.variableName] = For(variable, variableRequests.front()).resourceId;
        }
    }

    void OnLoad() {
        for (const AssetRequest& request : requests) Load(request);
        if (!storeKeyForMap.empty()) store->Save(storeKeyForMap, map);
    }

private:
    void Check(const std::string& word) const {
        if (!mapping->IsAmong(only, word)) Fail("\"{}\" is none of its words", word);
    }
    AssetRequest For(const InputVariable& variable, AssetRequest request) const {
        request.resourceId += useValueInKey ? variable.variableValue : variable.variableName;
        if (!request.ids.empty()) request.ids += ',';
        request.ids += variable.variableValue;
        return request;
    }
    void Load(const AssetRequest& request) const {
        const auto loaders = object->GetBelow<AssetResourceLoader>();
        if (std::ranges::any_of(loaders, [&](const auto& loader) { return loader->Load(request, *store); })) return;
        if (request.kind == AssetKinds::AudioClips) {
            Fail("Could not find audio package resource in scene: [{1}]\n for ids: {0} ", request.ids,
                 object->InScene().name);
        }
        Fail("Could not find {} Package for {}. No loader can load {}", NameOf(request.kind), request.ids,
             request.resourceId);
    }

    Ref<UnitMappingShim> mapping;
    const std::shared_ptr<StringMap> map = Make<StringMap>();
};

COMPONENT(ResourceAssetLoadingController, StoreComponent,
          FIELDS(requests, variableRequests, only, useValueInKey, storeKeyForMap) OPERATIONS(Register, OnLoad))

} // namespace Quillo::Zorbel
