#include "engine/draw/Image.h"
#include "engine/draw/Label.h"
#include "engine/draw/SpriteMask.h"
#include "engine/motion/Rearrange.h"
#include "framework/core/Block.h"
#include "framework/core/InputVariable.h"
#include "framework/resources/SpriteLook.h"
#include "units/touch/AnswerGenerator.h"
#include "units/touch/DragItem.h"

// Blocks that show what has been loaded.
namespace Quillo::Zorbel {

using Engine::SpriteRenderer;
using Engine::Transform;
using SpriteRendererProperty = SerializableObjectProperty<SpriteRenderer>;

// Each sprite looks as it is told to here, and otherwise like the picture of the store.
class SetSpriteFromResourceBlock : public CommandBlock {
public:
    StoredObjectProperty storeKeyForResource;
    struct SpriteParameters {
        SpriteRendererProperty rendererConfig;
        SpriteLook look;
        std::vector<SpriteTraits> unchanged; // what the sprite keeps, such as the colour that dims it
    };
    std::vector<SpriteParameters> sprites;

    void Run() override {
        const Ref<SpriteResource> resource = storeKeyForResource.Fetch<SpriteResource>(store);
        for (const auto& [renderer, look, unchanged] : sprites) {
            look.Or(resource->look).Without(unchanged).ApplyTo(*renderer.Fetch(store));
        }
    }
};

RECORD(SetSpriteFromResourceBlock::SpriteParameters, FIELDS(rendererConfig, look, unchanged))
COMPONENT(SetSpriteFromResourceBlock, CommandBlock, FIELDS(storeKeyForResource, sprites))

// The same for whatever gives an answer, where chance has decided which it gives.
class SetSpriteFromDynamicInteraction : public CommandBlock {
public:
    StoredObjectProperty storeKeyForResource;
    int tapId = 0;
    std::vector<Ref<AnswerGenerator>> units;
    SpriteLook look;
    std::vector<SpriteTraits> unchanged;

    void Run() override {
        const SpriteLook wanted = look.Or(storeKeyForResource.Fetch<SpriteResource>(store)->look).Without(unchanged);
        for (const Ref<AnswerGenerator>& unit : units) {
            if (unit && unit->Answer() == TapInteraction{tapId}) wanted.ApplyTo(*unit->object->Get<SpriteRenderer>());
        }
    }
};

COMPONENT(SetSpriteFromDynamicInteraction, CommandBlock, FIELDS(storeKeyForResource, tapId, units, look, unchanged))

// Each sprite looks as it is told to here, and in some traits like another one.
class SetSpriteRendererPropertiesBlock : public CommandBlock {
public:
    struct SpriteParameters {
        SpriteRendererProperty rendererConfig;
        SpriteLook look;
        Ref<SpriteRenderer> example;
        std::vector<SpriteTraits> fromExample;
    };
    std::vector<SpriteParameters> sprites;

    void Run() override {
        for (const auto& [renderer, look, example, fromExample] : sprites) {
            const SpriteLook wanted = example ? look.Or(SpriteLook::Of(*example).Only(fromExample)) : look;
            wanted.ApplyTo(*renderer.Fetch(store));
        }
    }
};

RECORD(SetSpriteRendererPropertiesBlock::SpriteParameters, FIELDS(rendererConfig, look, example, fromExample))
COMPONENT(SetSpriteRendererPropertiesBlock, CommandBlock, FIELDS(sprites))

// A piece of a picture for each sprite.
class SetSpritesFromListResourceBlock : public CommandBlock {
public:
    StoredObjectProperty storeKeyForResource;
    std::vector<SpriteRendererProperty> rendererConfigs;

    void Run() override {
        const Ref<SpriteList> pieces = storeKeyForResource.Fetch<SpriteList>(store);
        if (rendererConfigs.size() != pieces->size()) {
            Fail("The number of renderers ({}) must match the number of sprites in resource ({})",
                 rendererConfigs.size(), pieces->size());
        }
        std::vector<SpriteRenderer*> renderers; // of which none changes when one is missing
        for (const SpriteRendererProperty& each : rendererConfigs) renderers.push_back(&*each.Fetch(store));
        for (std::size_t i = 0; i < pieces->size(); ++i) renderers[i]->sprite = (*pieces)[i];
    }
};

COMPONENT(SetSpritesFromListResourceBlock, CommandBlock, FIELDS(storeKeyForResource, rendererConfigs))

class SetImageSpriteFromResourceBlock : public CommandBlock {
public:
    StoredObjectProperty storeKeyForResource;
    Ref<Engine::Image> image;
    bool setColor = false;
    bool setScale = false;

    void Run() override {
        const SpriteLook& look = storeKeyForResource.Fetch<SpriteResource>(store)->look;
        if (look.sprite) image->sprite = *look.sprite;
        if (setColor && look.color) image->colour = *look.color;
        if (setScale && look.scale) {
            Rearrange(*image->object, [&](Transform& transform) { transform.SetLocalScale(*look.scale); });
        }
    }
};

COMPONENT(SetImageSpriteFromResourceBlock, CommandBlock, FIELDS(storeKeyForResource, image, setColor, setScale))

class UpdateTextFromStringResourceBlock : public CommandBlock {
public:
    Ref<Engine::Label> textToSet;
    StoreKeyProperty storeKeyForStringResource;

    void Run() override { textToSet->text = InputVariable::ValueIn(*store, storeKeyForStringResource); }
};

COMPONENT(UpdateTextFromStringResourceBlock, CommandBlock, FIELDS(textToSet, storeKeyForStringResource))

// Gives masks the shapes of sprites.
class SetMaskFromSpriteReferenceBlock : public CommandBlock {
public:
    struct SpriteMasksToSet {
        Ref<Engine::SpriteMask> maskToUpdate;
        Ref<SpriteRenderer> spriteReference;
        bool updatePosition = true;
        bool updateScale = true;
    };
    std::vector<SpriteMasksToSet> masksToUpdate;

    void Run() override {
        for (const auto& [mask, reference, updatePosition, updateScale] : masksToUpdate) {
            const Transform& place = reference->object->transform;
            mask->sprite = reference->sprite;
            Rearrange(*mask->object, [&](Transform& transform) {
                if (updatePosition) transform.SetPosition(place.Position());
                if (updateScale) transform.SetLocalScale(place.LocalScale());
            });
        }
    }
};

RECORD(SetMaskFromSpriteReferenceBlock::SpriteMasksToSet,
       FIELDS(maskToUpdate, spriteReference, updatePosition, updateScale))
COMPONENT(SetMaskFromSpriteReferenceBlock, CommandBlock, FIELDS(masksToUpdate))

class SetSpriteDragIDBlock : public CommandBlock {
public:
    std::vector<Ref<SpriteDragController>> dragControllers;
    int newDragID = 0;

    void Run() override {
        for (const Ref<SpriteDragController>& each : dragControllers) each->dragId = newDragID;
    }
};

COMPONENT(SetSpriteDragIDBlock, CommandBlock, FIELDS(dragControllers, newDragID))

} // namespace Quillo::Zorbel
