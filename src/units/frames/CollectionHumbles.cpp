/*
 * Turns the answers set in a scene into the judge that a game asks. Each component holds plain
 * fields, and its Build runs on the first call of Collection(); the result is kept, so fields
 * changed after that have no effect. Flat components hand over a single list, layered ones a list
 * of lists, and the hybrid one gathers the judges of other components. Where a component takes a
 * mapper, Construct has to run before the first Collection(), because Build dereferences it.
 */
#include "engine/scene/ClassTable.h"
#include "units/frames/Humbles.h"

// The collections that scenes can set.
namespace Quillo {

using namespace Engine;
using Services::InteractionToUnitMapperService;

COMPONENT(InteractionCollectionHumble, Component)

// A list or a set of interactions of one kind.
template <class Kind, class Judge>
class FlatHumble : public InteractionCollectionHumble {
public:
    std::vector<Kind> interactions;
    // The sets of taps and drops leave this out of their FIELDS, so for them it stays false unless
    // code sets it.
    bool randomize = false;

    void Construct(InteractionToUnitMapperService& randomiseService) { mapper = &randomiseService; }

protected:
    std::shared_ptr<IInteractionCollection> Build() const override {
        // The range constructor turns each Kind into a general Interaction and keeps the order of
        // the scene. The judge works on this copy, so the component's own list stays as it was
        // set.
        return std::make_shared<Judge>(Interactions(interactions.begin(), interactions.end()), randomize, *mapper);
    }

private:
    Ref<InteractionToUnitMapperService> mapper;
};

class TapInteractionListHumble : public FlatHumble<TapInteraction, InteractionList> {};
class TapInteractionSetHumble : public FlatHumble<TapInteraction, InteractionSet> {};
class DropInteractionSetHumble : public FlatHumble<DropInteraction, InteractionSet> {};
class QuilloInteractionListHumble : public FlatHumble<QuilloInteraction, InteractionList> {};
class QuilloInteractionSetHumble : public FlatHumble<QuilloInteraction, InteractionSet> {};

// Scenes write this flag as "randomise" here but as "randomize" for the Quillo components, so the
// two keys can't be swapped in scene data.
COMPONENT(TapInteractionListHumble, InteractionCollectionHumble, FIELDS(interactions, randomize = "randomise"))
COMPONENT(TapInteractionSetHumble, InteractionCollectionHumble, FIELDS(interactions))
COMPONENT(DropInteractionSetHumble, InteractionCollectionHumble, FIELDS(interactions))
COMPONENT(QuilloInteractionListHumble, InteractionCollectionHumble, FIELDS(interactions, randomize))
COMPONENT(QuilloInteractionSetHumble, InteractionCollectionHumble, FIELDS(interactions, randomize))

template <class Kind>
class LayeredHumble : public InteractionCollectionHumble {
public:
    struct Layer {
        std::vector<Kind> layer;
    };

    std::vector<Layer> layers;

protected:
    std::shared_ptr<IInteractionCollection> Build() const override {
        return std::make_shared<InteractionMultiSet>(Lists());
    }

    std::vector<Interactions> Lists() const {
        std::vector<Interactions> lists;
        lists.reserve(layers.size());
        // An empty layer is kept as an empty list: layers of 2, 0 and 1 interactions give three
        // lists of those sizes.
        for (const Layer& each : layers) lists.emplace_back(each.layer.begin(), each.layer.end());
        return lists;
    }
};

class TapInteractionMultiSetHumble : public LayeredHumble<TapInteraction> {};
class DropInteractionMultiSetHumble : public LayeredHumble<DropInteraction> {};
class QuilloMultiSetInteractionHumble : public LayeredHumble<QuilloInteraction> {};

class QuilloMultiBagInteractionHumble : public LayeredHumble<QuilloInteraction> {
public:
    bool randomize = false;

    void Construct(InteractionToUnitMapperService& randomiseService) { mapper = &randomiseService; }

protected:
    std::shared_ptr<IInteractionCollection> Build() const override {
        return std::make_shared<InteractionMultiBag>(Lists(), randomize, *mapper);
    }

private:
    Ref<InteractionToUnitMapperService> mapper;
};

// Both Quillo classes inherit the same Layer type from LayeredHumble<QuilloInteraction>, so one
// record serves the two of them.
RECORD(TapInteractionMultiSetHumble::Layer, FIELDS(layer))
RECORD(DropInteractionMultiSetHumble::Layer, FIELDS(layer))
RECORD(LayeredHumble<QuilloInteraction>::Layer, FIELDS(layer))

COMPONENT(TapInteractionMultiSetHumble, InteractionCollectionHumble, FIELDS(layers))
COMPONENT(DropInteractionMultiSetHumble, InteractionCollectionHumble, FIELDS(layers))
COMPONENT(QuilloMultiSetInteractionHumble, InteractionCollectionHumble, FIELDS(layers))
COMPONENT(QuilloMultiBagInteractionHumble, InteractionCollectionHumble, FIELDS(layers, randomize))

// Several collections, one after the other.
class HybridInteractionMultiCollectionHumble : public InteractionCollectionHumble {
public:
    std::vector<Ref<InteractionCollectionHumble>> collections;

protected:
    std::shared_ptr<IInteractionCollection> Build() const override {
        InteractionMultiCollection::Collections built;
        // A component that contains itself, directly or through others, ends here in the
        // runtime_error of Built(). One that is listed twice is built once, and both entries share
        // its judge.
        for (const auto& collection : collections) built.push_back(collection->Collection());
        return std::make_shared<InteractionMultiCollection>(std::move(built));
    }
};

COMPONENT(HybridInteractionMultiCollectionHumble, InteractionCollectionHumble, FIELDS(collections))

} // namespace Quillo
