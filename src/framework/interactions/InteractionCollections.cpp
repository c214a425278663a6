#include <algorithm>

#include "engine/scene/ClassTable.h"
#include "framework/core/Events.h"
#include "framework/interactions/Arrange.h"
#include "framework/interactions/LayeredInteractionCollection.h"

// The collections that scenes can set.
namespace Quillo::Zorbel {

using namespace Engine;
using CollectionPtr = std::shared_ptr<LayeredInteractionCollection>;

// One right order.
class InteractionList : public LayeredInteractionCollection {
public:
    InteractionList(Interactions interactions, bool continueOnReject)
        : interactions(std::move(interactions)), continueOnReject(continueOnReject) {}

    bool IsFinished() const override { return index == interactions.size(); }
    int RemainingCount() const override { return static_cast<int>(interactions.size() - index); }
    Interactions AvailableInteractions() const override { return IsFinished() ? Interactions() : available; }
    Interactions AcceptableInteractions() const override {
        return IsFinished() ? Interactions() : Interactions{interactions[index]};
    }
    Interactions AcceptedInteractions() const override {
        return {interactions.begin(), interactions.begin() + static_cast<std::ptrdiff_t>(index)};
    }
    int LayerIndex() const override { return static_cast<int>(index); }
    void MoveToLayer(int) override { throw std::logic_error("Cannot move to layer in an interaction list"); }
    void Randomise() override { Utilities::Shuffle(interactions); }
    void Renew() override { index = 0; }

protected:
    void OnAccepted(const Interaction&) override { ++index; }
    void OnRejected(const Interaction&) override {
        if (continueOnReject) ++index;
    }

private:
    Interactions interactions;
    const Interactions available = interactions;
    const bool continueOnReject; // a wrong answer takes the place of the right one
    std::size_t index = 0;
};

// Any order; each interaction once, or again and again in an infinite set. More may be offered than is right.
class InteractionSet : public LayeredInteractionCollection {
public:
    InteractionSet(Interactions right, bool isInfinite, Interactions offered = {})
        : right(std::move(right)), offered(std::move(offered)), isInfinite(isInfinite) {}

    bool IsFinished() const override { return remaining.empty(); }
    int RemainingCount() const override { return static_cast<int>(remaining.size()); }
    Interactions AvailableInteractions() const override {
        return offered.empty() || IsFinished() ? remaining : offered;
    }
    Interactions AcceptableInteractions() const override { return remaining; }
    Interactions AcceptedInteractions() const override { return accepted; }
    int LayerIndex() const override { return static_cast<int>(accepted.size()); }
    void MoveToLayer(int) override { throw std::logic_error("Cannot move to layer in an interaction set"); }
    void Renew() override {
        remaining = right;
        accepted.clear();
    }

protected:
    void OnAccepted(const Interaction& interaction) override {
        if (!isInfinite) remaining.erase(std::ranges::find(remaining, interaction));
        if (std::ranges::count(accepted, interaction) == 0) accepted.push_back(interaction);
    }

private:
    const Interactions right;
    const Interactions offered;
    const bool isInfinite;
    Interactions remaining = right;
    Interactions accepted; // each once
};

// Several collections, one after the other: each until it is finished, or for one answer.
class MultiInteractionCollection : public LayeredInteractionCollection {
public:
    MultiInteractionCollection(std::vector<CollectionPtr> layers, bool finishEachCollection, int timesToRepeat)
        : layers(std::move(layers)), finishEachCollection(finishEachCollection), timesToRepeat(timesToRepeat) {
        MultiInteractionCollection::MoveToLayer(0);
    }

    bool IsFinished() const override { return layer == layers.size(); }
    int RemainingCount() const override { return static_cast<int>(layers.size() - layer); }
    Interactions AvailableInteractions() const override {
        return IsFinished() ? Interactions() : layers[layer]->AvailableInteractions();
    }
    Interactions AcceptableInteractions() const override {
        return IsFinished() ? Interactions() : layers[layer]->AcceptableInteractions();
    }
    Interactions AcceptedInteractions() const override { return accepted; }

    int LayerIndex() const override { return static_cast<int>(layer); }
    int PreviousLayerIndex() const override { return previousLayer; }
    // A finished layer is to be answered once more. One that has no answers is passed over.
    void MoveToLayer(int layerIndex) override {
        for (layer = std::min(static_cast<std::size_t>(layerIndex), layers.size()); !IsFinished(); ++layer) {
            if (layers[layer]->IsFinished()) layers[layer]->Renew();
            if (!layers[layer]->IsFinished()) return;
        }
    }
    std::vector<Interactions> AllAvailableLayers() const override {
        std::vector<Interactions> all;
        for (const CollectionPtr& each : layers) all.push_back(each->AvailableInteractions());
        return all;
    }

    void Randomise() override {
        for (const CollectionPtr& each : layers) each->Randomise();
    }
    void Renew() override { MoveToLayer(0); }

protected:
    void OnAccepted(const Interaction& interaction) override {
        LayeredInteractionCollection& current = *layers[layer];
        current.Accept(interaction);
        accepted.push_back(interaction);
        if (!finishEachCollection || current.IsFinished()) Advance();
    }
    void OnRejected(const Interaction& interaction) override {
        LayeredInteractionCollection& current = *layers[layer];
        const int before = current.LayerIndex();
        current.Reject(interaction);
        if (finishEachCollection ? current.IsFinished() : current.LayerIndex() != before) Advance();
    }

private:
    void Advance() {
        previousLayer = LayerIndex();
        MoveToLayer(previousLayer + 1);
        if (!IsFinished() || timesToRepeat <= 0) return;
        --timesToRepeat;
        MoveToLayer(0);
    }

    const std::vector<CollectionPtr> layers;
    const bool finishEachCollection;
    int timesToRepeat;
    std::size_t layer = 0;
    int previousLayer = -1;
    Interactions accepted;
};

ENUMERATION(CollectionTypes, List, Set, InfiniteSet)

struct InteractionConfig {
    Interaction interaction;
    bool ignoreRandomisation = false;
};

struct InteractionCollectionConfig {
    CollectionTypes collectionType = CollectionTypes::List;
    std::vector<InteractionConfig> interactionConfigs;
    bool randomise = false;
    bool continueOnReject = false;

    CollectionPtr Build() const {
        Interactions interactions = Arrange(interactionConfigs, &InteractionConfig::interaction, randomise);
        if (collectionType == CollectionTypes::List) {
            return std::make_shared<InteractionList>(std::move(interactions), continueOnReject);
        }
        return std::make_shared<InteractionSet>(std::move(interactions),
                                                collectionType == CollectionTypes::InfiniteSet);
    }
};

RECORD(InteractionConfig, FIELDS(interaction, ignoreRandomisation))
RECORD(InteractionCollectionConfig, FIELDS(collectionType, interactionConfigs, randomise, continueOnReject))

class SingleInteractionCollectionHumble : public LayeredInteractionCollectionHumble,
                                          public InteractionCollectionConfig {
protected:
    CollectionPtr Build() const override { return InteractionCollectionConfig::Build(); }
};

COMPONENT(SingleInteractionCollectionHumble, LayeredInteractionCollectionHumble,
          FIELDS(collectionType, interactionConfigs, randomise, continueOnReject))

class MultiInteractionCollectionHumble : public LayeredInteractionCollectionHumble {
public:
    std::vector<InteractionCollectionConfig> interactionConfigs;
    bool finishEachCollection = false;
    int timesToRepeat = 0;

protected:
    // The only layer of an activity is a collection by itself, which counts its answers.
    CollectionPtr Build() const override {
        if (interactionConfigs.size() == 1) return interactionConfigs.front().Build();
        std::vector<CollectionPtr> layers;
        for (const InteractionCollectionConfig& config : interactionConfigs) layers.push_back(config.Build());
        return std::make_shared<MultiInteractionCollection>(std::move(layers), finishEachCollection, timesToRepeat);
    }
};

COMPONENT(MultiInteractionCollectionHumble, LayeredInteractionCollectionHumble,
          FIELDS(interactionConfigs, finishEachCollection, timesToRepeat))

// Each layer takes any item on any zone.
class DropInteractionMultiSetCrossHumble : public LayeredInteractionCollectionHumble {
public:
    int layerCount = 0;
    std::vector<int> dropIds;
    std::vector<int> dragIds;
    std::vector<DropInteraction> excluding;
    int timesToRepeat = 0;

protected:
    CollectionPtr Build() const override {
        Interactions drops;
        for (const int dropId : dropIds) {
            for (const int dragId : dragIds) {
                const DropInteraction drop{dragId, dropId};
                if (std::ranges::count(excluding, drop) == 0) drops.emplace_back(drop);
            }
        }
        std::vector<CollectionPtr> layers;
        for (int i = 0; i < layerCount; ++i) layers.push_back(std::make_shared<InteractionSet>(drops, false));
        return std::make_shared<MultiInteractionCollection>(std::move(layers), false, timesToRepeat);
    }
};

COMPONENT(DropInteractionMultiSetCrossHumble, LayeredInteractionCollectionHumble,
          FIELDS(layerCount, dropIds, dragIds, excluding, timesToRepeat))

// Each item belongs on the zone with its own number. It can be dropped on the others, too.
class DropInteractionMatchSetHumble : public LayeredInteractionCollectionHumble {
public:
    int count = 0; // numbered from 0

protected:
    CollectionPtr Build() const override {
        Interactions right, offered;
        for (int item = 0; item < count; ++item) {
            right.emplace_back(DropInteraction{item, item});
            for (int zone = 0; zone < count; ++zone) offered.emplace_back(DropInteraction{item, zone});
        }
        return std::make_shared<InteractionSet>(std::move(right), false, std::move(offered));
    }
};

COMPONENT(DropInteractionMatchSetHumble, LayeredInteractionCollectionHumble, FIELDS(count))

// Tells the scene of each layer of another collection while the activity loads.
class LayeredInteractionCollectionMapLoader : public LayeredInteractionCollectionHumble {
public:
    Ref<LayeredInteractionCollectionHumble> originalCollection;
    bool reRandomiseCollection = false; // after that
    InteractionLayerEvent onLoad;

    void OnLoad() {
        const std::vector<Interactions> layers = Collection()->AllAvailableLayers();
        for (std::size_t i = 0; i < layers.size(); ++i) onLoad.Raise(layers[i], static_cast<int>(i));
        if (reRandomiseCollection) Collection()->Randomise();
    }

protected:
    CollectionPtr Build() const override { return originalCollection->Collection(); }
};

COMPONENT(LayeredInteractionCollectionMapLoader, LayeredInteractionCollectionHumble,
          FIELDS(originalCollection, reRandomiseCollection, onLoad) OPERATIONS(OnLoad))

} // namespace Quillo::Zorbel
