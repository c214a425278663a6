#pragma once

#include <cstddef>
#include <optional>
#include <vector>

#include "engine/scene/Object.h"

namespace Quillo::Services {

// Keeps the answers and the words of a game in one order, shuffled or not: the k-th answer of the designer's list
// belongs to the k-th word of the designer's list. The game's collection of interactions sets the order when it is
// built, so it must be built before the frame that draws the words.
class InteractionToUnitMapperService : public Engine::Object {
public:
    // Forgets the order: there are no places for words.
    void InitialiseMap() { positionIds.emplace(); }

    // Where the answer with this place in the designer's list is now.
    int GetUnitID(int id) const;

    template <class Item>
    std::vector<Item> InitialiseInteractionsList(const std::vector<Item>& list, bool randomise) {
        return Pick<Item>(list, InitialiseIds(list.size(), randomise));
    }

    // The words for the places that there are: in the order of the interactions, or a random choice when there are
    // more words than places. Fails when there are fewer and they are to be shuffled.
    template <class Word, class Token>
    std::vector<Word> InitialiseUnitsList(const std::vector<Token>& tokens, bool randomise) const {
        return Pick<Word>(tokens, OrderOfUnits(tokens.size(), randomise));
    }

private:
    using Order = std::vector<std::size_t>;

    template <class Result, class Item>
    static std::vector<Result> Pick(const std::vector<Item>& list, const Order& order) {
        std::vector<Result> picked;
        picked.reserve(order.size());
        for (std::size_t index : order) picked.push_back(Result(list[index]));
        return picked;
    }

    const Order& InitialiseIds(std::size_t count, bool randomise);
    const Order& PositionIds() const;
    Order OrderOfUnits(std::size_t count, bool randomise) const;

    std::optional<Order> positionIds; // none before the first game
};

} // namespace Quillo::Services
