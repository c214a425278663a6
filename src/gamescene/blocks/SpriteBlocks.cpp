#include "app/Colors.h"
#include "app/Lists.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/draw/TextMesh.h"
#include "engine/physics/Contact.h"
#include "engine/scene/ClassTable.h"
#include "gamescene/blocks/Changes.h"
#include "gamescene/graph/GameState.h"

// Blocks that change what the pictures and texts of a game scene show.
namespace Quillo::Games {

using Engine::SpriteRenderer;

// Shows words of the game on things.
class WordPictureBlock : public ChangeBlock {
public:
    void Construct(const GameState& gameState) { state = &gameState; }

protected:
    void Show(const Unit& unit, SpriteRenderer& renderer) const { renderer.sprite = state->GetPackage(unit)->sticker; }

    static const Unit& Single(const Units& units) {
        if (units.size() != 1) throw std::runtime_error("Ambiguous unit to set sprite from");
        return units.front();
    }

    Ref<const GameState> state;
};

// The picture of the last answer's word…
class SetSpriteFromLastInteraction : public WordPictureBlock {
public:
    std::vector<Ref<SpriteRenderer>> spriteRenderers;

private:
    void Change() override {
        if (!state->LastUnits().empty()) Show(Single(state->LastUnits()));
    }
    virtual void Show(const Unit& unit) const {
        for (const auto& renderer : spriteRenderers) WordPictureBlock::Show(unit, *renderer);
    }
};

// … or paint, when the word is a colour. Any other word's picture is on the `pictures`, and there is no paint.
class SetColourFromLastInteraction : public SetSpriteFromLastInteraction {
public:
    std::vector<Ref<SpriteRenderer>> pictures;

protected:
    void OnWake() override {
        for (const auto& renderer : spriteRenderers)
            unpainted.push_back(renderer ? renderer->colour : Engine::Colour());
    }

private:
    void Show(const Unit& unit) const override {
        const auto* adjective = unit.As<Adjective>();
        const auto colour = adjective ? Colors::GetColor(adjective->token) : std::nullopt;
        for (std::size_t i = 0; i < spriteRenderers.size(); ++i) {
            spriteRenderers[i]->colour = colour.value_or(Utilities::ItemAt(unpainted, i));
        }
        for (const auto& picture : pictures) {
            picture->sprite = colour ? Engine::Asset<Engine::Sprite>() : state->GetPackage(unit)->sticker;
        }
    }

    std::vector<Engine::Colour> unpainted; // the colours of the sprite renderers in the scene
};

COMPONENT(SetSpriteFromLastInteraction, ChangeBlock, FIELDS(spriteRenderers))
COMPONENT(SetColourFromLastInteraction, SetSpriteFromLastInteraction, FIELDS(pictures))

// The word that is asked for, on all of them.
class SetSpritesFromCurrentUnit : public WordPictureBlock {
public:
    std::vector<Ref<SpriteRenderer>> spritesToSet;

private:
    void Change() override {
        const Interactions right = state->Acceptable();
        if (right.size() != 1) throw std::runtime_error("Should have one acceptable interaction");
        const Units units = state->GetUnitsForInteraction(right.front());
        if (units.size() != 1) throw std::runtime_error("Should have one unit");
        for (const auto& renderer : spritesToSet) Show(units.front(), *renderer);
    }
};

COMPONENT(SetSpritesFromCurrentUnit, ChangeBlock, FIELDS(spritesToSet))

// Each shows the word of another answer: the one with its place as id…
class SetSpriteFromUnits : public WordPictureBlock {
public:
    std::vector<Ref<SpriteRenderer>> sprites;

private:
    void Change() override {
        for (std::size_t place = 0; place < sprites.size(); ++place) {
            if (sprites[place]) Show(Single(UnitsAt(place)), *sprites[place]);
        }
    }
    virtual Units UnitsAt(std::size_t place) const {
        const InteractionUnit* answer = state->GetInteractionUnitByUnitId(static_cast<int>(place));
        return answer ? answer->units : Units();
    }
};

// … or the one that was accepted at this place.
class SetSpriteFromCorrectUnits : public SetSpriteFromUnits {
    Units UnitsAt(std::size_t place) const override { return Utilities::ItemAt(state->SelectedUnits(), place); }
};

COMPONENT(SetSpriteFromUnits, ChangeBlock, FIELDS(sprites))
COMPONENT(SetSpriteFromCorrectUnits, SetSpriteFromUnits)

struct SpriteInteraction {
    QuilloInteraction cubeInteraction;
    Ref<SpriteRenderer> sprite;
};

// What the mascots stand for.
class SetSpriteFromCubeInteractions : public WordPictureBlock {
public:
    std::vector<SpriteInteraction> spriteInteractions;
    std::size_t interactionIndex = 0; // of the word, when an answer has several

private:
    void Change() override {
        for (const auto& [mascot, sprite] : spriteInteractions) {
            const Unit unit = Utilities::ItemAt(state->GetUnitsForInteraction(mascot), interactionIndex);
            if (unit) Show(unit, *sprite);
        }
    }
};

RECORD(SpriteInteraction, FIELDS(cubeInteraction, sprite))
COMPONENT(SetSpriteFromCubeInteractions, ChangeBlock, FIELDS(spriteInteractions, interactionIndex))

struct SpriteChange {
    Ref<SpriteRenderer> target;
    Engine::Asset<Engine::Sprite> sprite;

    void Apply() const { target->sprite = sprite; }
};

using UpdateSprite = Once<SpriteChange>;
using UpdateSprites = ForEach<SpriteChange>;

RECORD(SpriteChange, FIELDS(target = "objectToUpdate", sprite))
COMPONENT(UpdateSprite, ChangeBlock, FIELDS(target = "objectToUpdate", sprite = "newSprite"))
COMPONENT(UpdateSprites, ChangeBlock, FIELDS(changes = "updates"))

// What is left out stays as it is.
struct SortingChange {
    Ref<Engine::Renderer> target;
    std::optional<int> order;
    std::optional<std::string> layer;

    void Apply() const {
        if (!target) throw std::runtime_error("Could not find the 'sprite renderer' game object");
        target->sortingOrder = order.value_or(target->sortingOrder);
        target->sortingLayer = layer.value_or(target->sortingLayer);
    }
};

using ChangeSortingLayer = ForEach<SortingChange>;
using UpdateSpriteRendererLayerProperties = Once<SortingChange>;

RECORD(SortingChange, FIELDS(target = "renderer", order = "sortingOrder", layer = "newSortingLayer"))
COMPONENT(ChangeSortingLayer, ChangeBlock, FIELDS(changes = "sortingOrderProperties"))
COMPONENT(UpdateSpriteRendererLayerProperties, ChangeBlock,
          FIELDS(target = "renderer", order = "sortingOrder", layer = "layerName"))

class ChangeSortingOrder : public ChangeSortingLayer {};

COMPONENT(ChangeSortingOrder, ChangeSortingLayer)

using SpriteActivation = Switch<SpriteRenderer>;
using ToggleSpriteRenderer = ForEach<SpriteActivation>;

RECORD(SpriteActivation, FIELDS(target = "rendeder", on = "activateRenderer")) // spelled so in scenes
COMPONENT(ToggleSpriteRenderer, ChangeBlock, FIELDS(changes = "spriteRenderers"))

struct TextChange {
    Ref<Engine::TextMesh> target;
    std::string text;

    void Apply() const { target->text = text; }
};

using UpdateTextMeshText = Once<TextChange>;

COMPONENT(UpdateTextMeshText, ChangeBlock, FIELDS(target = "txtMesh", text = "txt"))

// Keeps the text of its object at a place among all that is drawn.
class UpdateTextMeshRenderer : public Component {
public:
    int orderInLayer = 0;
    std::string layerName = "Default";

protected:
    void OnFrame() override { SortingChange{object->Get<Engine::TextMesh>(), orderInLayer, layerName}.Apply(); }
};

COMPONENT(UpdateTextMeshRenderer, Component, FIELDS(orderInLayer, layerName))

// Paints what its object bumps into, or the object itself.
class OnCollisionChangeColor : public Component, public Engine::IContactListener {
public:
    bool changeThisObject = false;
    Engine::Colour color;

    void OnCollisionBegan(const Engine::Contact& contact) override {
        const Ref<SceneObject> painted = changeThisObject ? object : contact.object;
        if (const auto sprite = painted ? painted->Get<SpriteRenderer>() : nullptr) sprite->colour = color;
    }
};

COMPONENT(OnCollisionChangeColor, Component, FIELDS(changeThisObject, color))

} // namespace Quillo::Games
