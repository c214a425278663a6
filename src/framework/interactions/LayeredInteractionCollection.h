#pragma once

#include <memory>
#include <vector>

#include "units/frames/Humbles.h"
#include "vocabulary/Interactions.h"

namespace Quillo::Zorbel {

// The judge of an activity: what the child may do now, what of it is right, and when all is done. It moves on from
// layer to layer.
class LayeredInteractionCollection {
public:
    virtual ~LayeredInteractionCollection() = default;

    virtual bool IsFinished() const = 0;
    virtual int RemainingCount() const = 0; // of layers, or of answers where there is only one layer

    // Both are empty when all is done, and only then.
    virtual Interactions AvailableInteractions() const = 0;
    virtual Interactions AcceptableInteractions() const = 0;
    virtual Interactions AcceptedInteractions() const = 0; // the oldest first

    bool IsAvailable(const Interaction& interaction) const;
    bool IsAcceptable(const Interaction& interaction) const;

    void Accept(const Interaction& interaction); // fails unless acceptable
    void Reject(const Interaction& interaction); // fails if acceptable

    // Where there is only one layer, the answers are counted instead.
    virtual int LayerIndex() const = 0;
    virtual int PreviousLayerIndex() const { return std::max(LayerIndex() - 1, 0); }
    virtual void MoveToLayer(int layerIndex) = 0; // fails where there is only one
    // What is available in each layer.
    virtual std::vector<Interactions> AllAvailableLayers() const { return {AvailableInteractions()}; }

    // Changes which answers are right when, but not the order in which they are offered.
    virtual void Randomise() {}
    // Everything is to be answered once more.
    virtual void Renew() = 0;

protected:
    virtual void OnAccepted(const Interaction& interaction) = 0;
    virtual void OnRejected(const Interaction&) {}
};

// What a scene says about a collection. All who ask for it share the one that is built then.
class LayeredInteractionCollectionHumble : public Humble<LayeredInteractionCollection> {
public:
    const std::shared_ptr<LayeredInteractionCollection>& Collection() { return Built(); }
};

} // namespace Quillo::Zorbel
