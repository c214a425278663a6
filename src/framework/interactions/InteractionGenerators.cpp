#include <algorithm>
#include <numeric>

#include "app/Lists.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Contact.h"
#include "framework/core/Block.h"
#include "framework/core/StoreComponent.h"
#include "framework/interactions/InteractionCollectionController.h"
#include "units/touch/AnswerGenerator.h"
#include "units/touch/DragComponent.h"
#include "units/touch/DragItem.h"

// What makes answers out of touches, and the blocks that change which answers these are.
namespace Quillo::Zorbel {

class InteractionGenerator : public StoreComponent {
public:
    InteractionControllerProperty controller;

protected:
    void Send(const Interaction& interaction) const { controller.Fetch(store)->OnUserInteraction(interaction); }
};

COMPONENT(InteractionGenerator, StoreComponent, FIELDS(controller))

// Answers its controller alone, whether that is bound to the overlay or not.
class InteractionGeneratorController : public AnswerGenerator {
public:
    InteractionControllerProperty controller;
    Interaction interaction;

    void Construct(GameStore& gameStore) { store = &gameStore; }

    Interaction Answer() const override { return interaction; }
    void Generate() {
        if (!interaction) throw std::logic_error("There is no interaction yet");
        controller.Fetch(store)->OnUserInteraction(interaction);
    }
    void GenerateEvent() override { Generate(); }
    void OnPointerPressed() override {
        if (interaction && !interaction.As<DropInteraction>()) Generate();
    }

private:
    Ref<GameStore> store;
};

COMPONENT(InteractionGeneratorController, AnswerGenerator, FIELDS(controller, interaction) OPERATIONS(Generate))

// For the events of what can be dragged.
class DynamicDropInteractionGeneratorController : public InteractionGenerator {
public:
    void Generate(Ref<DragItem> item, Ref<SpriteDropController> zone) {
        Send(DropInteraction{item->dragId, zone->dropId});
    }
};

COMPONENT(DynamicDropInteractionGeneratorController, InteractionGenerator, OPERATIONS(Generate))

// The answer is what its object touched last.
class GenerateInteractionFromLastCollision : public InteractionGenerator, public Engine::IContactListener {
public:
    struct InteractionFromCollider {
        Interaction interaction;
        Ref<Engine::Collider> collider;
    };
    std::vector<InteractionFromCollider> unitColliders;

    void GenerateInteractionLastCollision() {
        if (last.As<TapInteraction>() || last.As<QuilloInteraction>()) return Send(last);
        if (last) Engine::Log::Warning("Last collision interaction is not a valid interaction : {}", last.Text());
    }
    void OnTriggerBegan(const Engine::Contact& contact) override {
        const auto found = std::ranges::find(unitColliders, contact.collider, &InteractionFromCollider::collider);
        if (found != unitColliders.end()) last = found->interaction;
    }
    void OnCollisionBegan(const Engine::Contact& contact) override { OnTriggerBegan(contact); }

private:
    Interaction last;
};

RECORD(GenerateInteractionFromLastCollision::InteractionFromCollider, FIELDS(interaction, collider))
COMPONENT(GenerateInteractionFromLastCollision, InteractionGenerator,
          FIELDS(unitColliders) OPERATIONS(GenerateInteractionLastCollision))

// Can be dragged only while an answer is wanted. Its controller must be bound to the overlay.
class DragGeneratorController : public DragComponent {
public:
    bool ignoreInteractionDisabled = false;
    InteractionControllerProperty controllerFrom;

    void Construct(PauseService& pause, GameStore& gameStore) {
        isPaused.Follow(pause);
        store = &gameStore;
    }

protected:
    bool TakesInput() const override {
        return !isPaused && (ignoreInteractionDisabled || controllerFrom.Fetch(store)->IsWaitingForInput());
    }

private:
    Ref<GameStore> store;
    PauseFlag isPaused;
};

COMPONENT(DragGeneratorController, DragComponent, FIELDS(ignoreInteractionDisabled, controllerFrom))

template <>
inline constexpr std::string_view missing<InteractionGeneratorController> =
    "Could not find Interaction Generator Controller";

class SetInteractionForInteractionGeneratorController : public CommandBlock {
public:
    SerializableObjectProperty<InteractionGeneratorController> property;
    Interaction interaction;

    void Run() override { property.Fetch(store)->interaction = interaction; }
};

COMPONENT(SetInteractionForInteractionGeneratorController, CommandBlock, FIELDS(property, interaction))

// Numbers some of many objects at random, from 0 up, and takes the others away.
class DynamicInteractionToUnitHolderController : public CommandBlock {
public:
    struct DynamicInteractionToUnitHolderMapper {
        Ref<InteractionGeneratorController> dynamicController;
        Ref<SceneObject> unitHolder;
    };
    std::vector<DynamicInteractionToUnitHolderMapper> mapper;
    int totalPlayableUnits = 0;

    void Run() override {
        std::vector<int> ids(mapper.size());
        std::iota(ids.begin(), ids.end(), 0);
        Utilities::Shuffle(ids);
        for (std::size_t i = 0; i < ids.size(); ++i) {
            const bool isPlayed = ids[i] < totalPlayableUnits;
            mapper[i].unitHolder->SetActive(isPlayed);
            if (isPlayed) {
                mapper[i].dynamicController->interaction = TapInteraction{ids[i]};
            } else {
                Engine::Destroy(mapper[i].unitHolder);
            }
        }
    }
};

RECORD(DynamicInteractionToUnitHolderController::DynamicInteractionToUnitHolderMapper,
       FIELDS(dynamicController, unitHolder))
COMPONENT(DynamicInteractionToUnitHolderController, CommandBlock, FIELDS(mapper, totalPlayableUnits))

class ToggleDropComponentBlock : public CommandBlock {
public:
    bool toEnable = false;
    std::vector<Ref<DropComponent>> components;

    void Run() override {
        for (const Ref<DropComponent>& each : components) each->Activate(toEnable);
    }
};

COMPONENT(ToggleDropComponentBlock, CommandBlock, FIELDS(toEnable, components))

} // namespace Quillo::Zorbel
