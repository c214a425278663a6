#include "app/Colors.h"
#include "engine/motion/Rearrange.h"
#include "engine/scene/Copy.h"
#include "framework/core/Block.h"
#include "framework/core/MasterSceneLoadingController.h"
#include "framework/resources/SpriteLook.h"

// Phrases that are acted out by whatever the lesson puts into them: a scene for what happens, pictures for who does it.
namespace Quillo::Zorbel {

using Engine::SpriteRenderer;
using Engine::Transform;

ENUMERATION(ActorModifiers, Big, Small, Red)

// One of them for each phrase. An ObjectStaticAssetResourceLoader finds it by the ids.
class DynamicScene : public Component {
public:
    EventNameProperty sceneTrigger;
    struct ActorRole {
        std::string actorId; // the end of the resource id of the picture
        std::vector<ActorModifiers> actorModifiers;
    };
    std::vector<ActorRole> actors;
};

RECORD(DynamicScene::ActorRole, FIELDS(actorId, actorModifiers))
COMPONENT(DynamicScene, Component, FIELDS(sceneTrigger, actors))

template <>
inline constexpr std::string_view missing<DynamicScene> = "Could not find scene name at resource {}";

class SetDynamicSceneFromResourceBlock : public CommandBlock {
public:
    StoreKeyProperty storeKeyForRouter;
    StoredObjectProperty storeKeyForResource;

    void Run() override {
        MasterSceneLoadingController::Fetch(*store, storeKeyForRouter)
            .Trigger(storeKeyForResource.Fetch<DynamicScene>(store)->sceneTrigger);
    }
};

COMPONENT(SetDynamicSceneFromResourceBlock, CommandBlock, FIELDS(storeKeyForRouter, storeKeyForResource))

// Dresses one actor of the scene for each role.
class SetActorFromDynamicSceneResourceBlock : public CommandBlock {
public:
    StoredObjectProperty storeKeyForDynamicScene;
    std::string actorResourcePrefix;
    std::vector<Ref<SpriteRenderer>> actorHolders;

    void Run() override {
        const auto& roles = storeKeyForDynamicScene.Fetch<DynamicScene>(store)->actors;
        for (std::size_t i = 0; i < roles.size(); ++i) {
            const StoredObjectProperty picture{{actorResourcePrefix + roles[i].actorId}};
            SpriteRenderer& actor = *actorHolders.at(i);
            for (const ActorModifiers modifier : roles[i].actorModifiers) Modify(actor, modifier);
            actor.sprite = picture.Fetch<SpriteResource>(store)->look.sprite.value();
        }
    }

private:
    static void Modify(SpriteRenderer& actor, ActorModifiers modifier) {
        const auto scale = [&](float size) {
            Rearrange(*actor.object->Parent(), [&](Transform& transform) { transform.SetLocalScale(glm::vec3(size)); });
        };
        switch (modifier) {
        case ActorModifiers::Big: return scale(1.4f);
        case ActorModifiers::Small: return scale(0.5f);
        case ActorModifiers::Red: actor.colour = Colors::DarkRed;
        }
    }
};

COMPONENT(SetActorFromDynamicSceneResourceBlock, CommandBlock,
          FIELDS(storeKeyForDynamicScene, actorResourcePrefix, actorHolders))

// Puts copies of an object that the lesson has chosen where they belong.
class SetActorAssetFromResourceBlock : public CommandBlock {
public:
    StoreKeyProperty storeKeyForResource;
    struct TargetActorTransforms {
        Ref<SceneObject> targetTransform;
        bool setActive = true;
        std::optional<glm::vec3> scale, rotation, position; // left out, those of the object
    };
    std::vector<TargetActorTransforms> targetTransforms;

    void Run() override {
        const Ref<SceneObject> original = store->First<SceneObject>(storeKeyForResource);
        if (!original) Fail("Couldn't fetch {} from Game Object Static Asset resource loader", storeKeyForResource);
        for (const auto& [target, isActive, scale, rotation, position] : targetTransforms) {
            const Ref<SceneObject> copy = Engine::Copy(original, target);
            copy->SetActive(isActive);
            Rearrange(*copy, [&](Transform& transform) {
                if (scale) transform.SetLocalScale(*scale);
                if (rotation) transform.SetLocalRotation(*rotation);
                if (position) transform.SetLocalPosition(*position);
            });
        }
    }
};

RECORD(SetActorAssetFromResourceBlock::TargetActorTransforms,
       FIELDS(targetTransform, setActive, scale, rotation, position))
COMPONENT(SetActorAssetFromResourceBlock, CommandBlock, FIELDS(storeKeyForResource, targetTransforms))

} // namespace Quillo::Zorbel
