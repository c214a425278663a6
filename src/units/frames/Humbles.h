#pragma once

#include <memory>
#include <stdexcept>

#include "engine/base/FlagGuard.h"
#include "engine/scene/Component.h"
#include "units/answers/InteractionCollections.h"
#include "units/frames/Frames.h"

// What a scene says about the judge and the frame of its game. Each is built when the game first asks for it, and
// kept. Games ask for the collection of interactions first: it decides the order of the words in the frame.
namespace Quillo {

template <class T>
class Humble : public Engine::Component {
protected:
    const std::shared_ptr<T>& Built() {
        if (built) return built;
        if (isBuilding) throw std::runtime_error(Describe() + " is made from itself");
        const Engine::FlagGuard building(isBuilding);
        return built = Build();
    }
    virtual std::shared_ptr<T> Build() const = 0;

private:
    std::shared_ptr<T> built;
    bool isBuilding = false;
};

class InteractionCollectionHumble : public Humble<IInteractionCollection> {
public:
    std::shared_ptr<IInteractionCollection> Collection() { return Built(); }
};

class UnitsUIFHumble : public Humble<UnitsUIF> {
public:
    UnitsUIF& UIF() { return *Built(); }
};

class MultiUnitsUifHumble : public Humble<MultiUnitsUif> {
public:
    MultiUnitsUif& Uif() { return *Built(); }
};

class UnitsMultiListUifHumble : public Humble<UnitsMultiListUif> {
public:
    UnitsMultiListUif& Uif() { return *Built(); }
};

class PhraseUIFHumble : public Humble<PhraseUIF> {
public:
    PhraseUIF& UIF() { return *Built(); }
};

} // namespace Quillo
