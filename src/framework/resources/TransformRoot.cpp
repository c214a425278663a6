#include <algorithm>
#include <stdexcept>

#include <fmt/core.h>

#include "framework/chains/ChainStep.h"
#include "framework/resources/AnyObject.h"

namespace Quillo::Zorbel {

using namespace Engine;

// Things that belong together, by keys: such as the picture, the shadow and the name of an answer. So the same key
// finds each of them in whichever group is meant.
class TransformRoot : public Component {
public:
    OrderedMap<std::string, AnyObject> map;

    // Fails when there is none.
    const Ref<Object>& Get(const std::string& key) const {
        if (const AnyObject* found = map.Find(key)) return found->object;
        throw std::out_of_range(fmt::format("Could not find key in map: {}", key));
    }
};

COMPONENT(TransformRoot, Component, FIELDS(map))

// Steps of chains that find a group, or something in it.

class CastObjectToTransformRootChain : public ChainStep<Ref<TransformRoot>, Ref<Object>> {
protected:
    Ref<TransformRoot> Make(Ref<Object> object) override {
        if (auto* root = dynamic_cast<TransformRoot*>(object.Get())) return root;
        Fail("Object passed in does not cast to TransformRoot: {}", object ? object->Describe() : std::string());
    }
};

COMPONENT(CastObjectToTransformRootChain, StoreComponent, FIELDS(next) OPERATIONS(Run))

class GetTransformRootFromStoreKeyChain : public ChainStep<Ref<TransformRoot>, std::string> {
protected:
    Ref<TransformRoot> Make(std::string key) override {
        if (const Ref<TransformRoot> root = store->First<TransformRoot>(key)) return root;
        Fail("Store does not contain TransformRoot with key: {}", key);
    }
};

COMPONENT(GetTransformRootFromStoreKeyChain, StoreComponent, FIELDS(next) OPERATIONS(Run))

class PickObjectFromTransformRootChain : public ChainStep<Ref<Object>, Ref<TransformRoot>> {
public:
    std::string key;

protected:
    Ref<Object> Make(Ref<TransformRoot> root) override { return root->Get(key); }
};

COMPONENT(PickObjectFromTransformRootChain, StoreComponent, FIELDS(key, next) OPERATIONS(Run))

class PickTransformRootObjectFromInteractionChain : public ChainStep<Ref<Object>, Interaction> {
public:
    struct RootInteractionPair {
        Interaction interaction;
        Ref<TransformRoot> pairedRoot;
    };
    std::vector<RootInteractionPair> map;
    std::string key;
    Ref<TransformRoot> defaultRoot;

protected:
    Ref<Object> Make(Interaction interaction) override {
        const auto found = std::ranges::find(map, interaction, &RootInteractionPair::interaction);
        return (found == map.end() ? defaultRoot : found->pairedRoot)->Get(key);
    }
};

RECORD(PickTransformRootObjectFromInteractionChain::RootInteractionPair, FIELDS(interaction, pairedRoot))
COMPONENT(PickTransformRootObjectFromInteractionChain, StoreComponent,
          FIELDS(map, key, defaultRoot, next) OPERATIONS(Run))

} // namespace Quillo::Zorbel
