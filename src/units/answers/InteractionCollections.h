#pragma once

#include <cstddef>
#include <memory>
#include <vector>

#include "units/answers/InteractionToUnitMapperService.h"
#include "vocabulary/Interactions.h"

namespace Quillo {

// Null means that there is no list, which is not the same as an empty one. A list may change with the next answer.
using InteractionsPtr = std::shared_ptr<const Interactions>;

// The judge of a game: what the child may do now, what of it is right, and when all is done.
class IInteractionCollection {
public:
    virtual ~IInteractionCollection() = default;

    virtual bool IsFinished() const = 0;
    virtual int RemainingCount() const = 0;
    virtual InteractionsPtr AvailableInteractions() const = 0;  // none when finished
    virtual InteractionsPtr AcceptableInteractions() const = 0; // none when finished
    virtual Interactions AcceptedInteractions() const = 0;
    virtual void Accept(Interaction interaction) = 0; // fails unless acceptable
    virtual bool IsAcceptable(Interaction interaction) const;
    virtual bool IsAvailable(Interaction interaction) const;
};

// One right order. What comes later is available, but a wrong answer.
class InteractionList : public IInteractionCollection {
public:
    InteractionList(const Interactions& interactions, bool randomize, Services::InteractionToUnitMapperService& mapper);

    bool IsFinished() const override { return index == interactions->size(); }
    int RemainingCount() const override { return static_cast<int>(interactions->size() - index); }
    InteractionsPtr AvailableInteractions() const override;
    InteractionsPtr AcceptableInteractions() const override;
    Interactions AcceptedInteractions() const override;
    void Accept(Interaction interaction) override;
    bool IsAvailable(Interaction interaction) const override; // also what was accepted, and after the end

private:
    InteractionsPtr interactions;
    std::size_t index = 0;
};

// Any order, each interaction once.
class InteractionSet : public IInteractionCollection {
public:
    InteractionSet(const Interactions& interactions, bool randomize, Services::InteractionToUnitMapperService& mapper);

    bool IsFinished() const override { return available->empty(); }
    int RemainingCount() const override { return static_cast<int>(available->size()); }
    InteractionsPtr AvailableInteractions() const override;
    InteractionsPtr AcceptableInteractions() const override { return AvailableInteractions(); }
    Interactions AcceptedInteractions() const override { return archived; }
    void Accept(Interaction interaction) override;

private:
    std::shared_ptr<Interactions> available;
    Interactions archived;
};

// Step by step: one interaction of the current layer completes it, and the next layer follows.
class InteractionMultiSet : public IInteractionCollection {
public:
    explicit InteractionMultiSet(const std::vector<Interactions>& layers);

    bool IsFinished() const override { return layerIndex == layers.size(); }
    int RemainingCount() const override { return static_cast<int>(layers.size() - layerIndex); }
    InteractionsPtr AvailableInteractions() const override { return IsFinished() ? nullptr : layers[layerIndex]; }
    InteractionsPtr AcceptableInteractions() const override { return AvailableInteractions(); }
    Interactions AcceptedInteractions() const override { return acceptedInteractions; }
    void Accept(Interaction interaction) override;

private:
    std::vector<InteractionsPtr> layers;
    std::size_t layerIndex = 0;
    Interactions acceptedInteractions;
};

// The same, but only the first interaction of each layer is right. When they are shuffled, that is any of them.
class InteractionMultiBag : public InteractionMultiSet {
public:
    InteractionMultiBag(std::vector<Interactions> layers, bool randomize,
                        Services::InteractionToUnitMapperService& mapper);

    InteractionsPtr AcceptableInteractions() const override;
    void Accept(Interaction interaction) override;
};

// Several collections, one after the other.
class InteractionMultiCollection : public IInteractionCollection {
public:
    using Collections = std::vector<std::shared_ptr<IInteractionCollection>>;

    explicit InteractionMultiCollection(Collections collections);

    bool IsFinished() const override;
    int RemainingCount() const override;
    InteractionsPtr AvailableInteractions() const override;
    InteractionsPtr AcceptableInteractions() const override;
    Interactions AcceptedInteractions() const override { return acceptedInteractions; }
    void Accept(Interaction interaction) override;

private:
    Collections collections;
    std::size_t collectionIndex = 0;
    Interactions acceptedInteractions;
};

} // namespace Quillo
