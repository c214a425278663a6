/*
 * Holds the cubes a game asks for, and passes taps on to the game. A builder fills a vector and
 * shares it with the ordered list or unordered set it builds, so shuffling or removing on one side
 * shows on the other. Each choice of cubes starts a new vector and ends that tie. A click goes
 * from the tapping handler to its controller's OnUserInput, which subclasses define.
 */
#pragma once

#include <algorithm>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "app/Lists.h"
#include "engine/base/Enumeration.h"
#include "engine/scene/Component.h"
#include "vocabulary/Units.h"

// Answers with five coloured cubes, which a camera finds or a finger taps.
namespace Quillo::Cubes {

ENUMERATION(QuilloCubeColor, Cyan, Magenta, Yellow, Green, Red)

// What is asked for.
class SingleCubeCollection {
public:
    using Cubes = std::vector<QuilloCubeColor>;

    explicit SingleCubeCollection(std::shared_ptr<Cubes> cubes) : cubes(std::move(cubes)) {}

    std::size_t Count() const { return cubes->size(); }
    bool HasElement(QuilloCubeColor cube) const { return std::ranges::find(*cubes, cube) != cubes->end(); }
    // Takes out the first match and closes the gap; a colour that isn't there changes nothing. A
    // list's index stays put, so removing a cube at or before it makes the following cube the
    // current one.
    void Remove(QuilloCubeColor cube) {
        const auto found = std::ranges::find(*cubes, cube);
        if (found != cubes->end()) cubes->erase(found);
    }
    std::string Text() const; // "Cyan,Red"

protected:
    std::shared_ptr<Cubes> cubes; // whoever built it may still shuffle them
};

// One after the other.
class SingleCubeList : public SingleCubeCollection {
public:
    using SingleCubeCollection::SingleCubeCollection;

    // An empty list is finished from the start, as 0 >= 0.
    bool IsFinished() const { return index >= Count(); }
    void Next() { ++index; }
    std::size_t CurrentIndex() const { return index; }
    // at() throws std::out_of_range once the list is finished, so ask IsFinished first.
    // CheckIsCurrent comes through here and needs the same care.
    QuilloCubeColor Current() const { return cubes->at(index); }
    bool CheckIsCurrent(QuilloCubeColor cube) const { return Current() == cube; }
    bool ExistsBefore(QuilloCubeColor cube) const { return HasElement(cube) && PlaceOf(cube) < index; }
    // PlaceOf gives the size for a missing colour, which would pass as later; HasElement rules
    // that out. In Cyan,Red,Green with index 1, Green is later, Cyan is before, and Red is
    // neither.
    bool ExistsLater(QuilloCubeColor cube) const { return HasElement(cube) && PlaceOf(cube) > index; }

private:
    // Behind the last when it isn't there.
    std::size_t PlaceOf(QuilloCubeColor cube) const {
        return static_cast<std::size_t>(std::ranges::find(*cubes, cube) - cubes->begin());
    }

    std::size_t index = 0;
};

// In any order.
class SingleCubeSet : public SingleCubeCollection {
public:
    using SingleCubeCollection::SingleCubeCollection;

    bool IsFinished() const { return cubes->empty(); }
    const Cubes& RemainingElements() const { return *cubes; }
};

//     SingleCubeCollectionBuilder().WithAllCubesExcept({Red}).Randomize().BuildList()
class SingleCubeCollectionBuilder {
public:
    using Cubes = SingleCubeCollection::Cubes;

    SingleCubeCollectionBuilder& WithCubes(Cubes chosen) {
        // A new vector, not new contents for the old one: collections built earlier keep their
        // cubes.
        cubes = std::make_shared<Cubes>(std::move(chosen));
        return *this;
    }
    SingleCubeCollectionBuilder& WithAllCubes() { return WithAllCubesExcept({}); }
    SingleCubeCollectionBuilder& WithDefaultCubes() { return WithAllCubesExcept({QuilloCubeColor::Magenta}); }
    SingleCubeCollectionBuilder& WithAllCubesExcept(const Cubes& others);
    SingleCubeCollectionBuilder& Randomize() {
        Utilities::Shuffle(*cubes);
        return *this;
    }

    SingleCubeList BuildList() const { return SingleCubeList(cubes); }
    SingleCubeSet BuildSet() const { return SingleCubeSet(cubes); }

private:
    std::shared_ptr<Cubes> cubes = std::make_shared<Cubes>();
};

// A game whose answers are found or tapped.
template <class T>
class GameController : public Engine::Component {
public:
    virtual void OnUserInput(T answer) = 0;

    // Only the flag changes. OnClick calls OnUserInput either way, so a subclass that wants to
    // ignore input has to ask IsInputEnabled itself.
    void EnableInput() { isInputEnabled = true; }
    void DisableInput() { isInputEnabled = false; }

protected:
    virtual void OnCorrectAnswer(T answer) = 0;
    virtual void OnIncorrectAnswer(T answer) = 0;
    virtual Unit GetTokenForInput(T input) = 0;

    bool IsInputEnabled() const { return isInputEnabled; }

private:
    bool isInputEnabled = true;
};

using SingleGameController = GameController<QuilloCubeColor>;

class SingleCubeTappingEventHandler : public Engine::Component {
public:
    QuilloCubeColor answerColor = QuilloCubeColor::Cyan;
    Engine::Ref<SingleGameController> controller;

    void OnClick() {
        // Changes to answerColor count only until the first click: click as Cyan, set Red, click
        // again, and Cyan is sent twice.
        if (!answerCube) answerCube = answerColor;
        controller->OnUserInput(*answerCube);
    }

private:
    std::optional<QuilloCubeColor> answerCube; // that of the first click, for good
};

} // namespace Quillo::Cubes
