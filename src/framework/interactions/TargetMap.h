#pragma once

#include <algorithm>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/OrderedMap.h"
#include "engine/scene/Object.h"
#include "framework/core/Fail.h"
#include "vocabulary/Interactions.h"

namespace Quillo::Zorbel {

// What the interactions of an activity are about, in the designer's words: mostly the keys of units. It lies in the
// store.
class TargetMap : public Engine::Object, public Engine::OrderedMap<Interaction, std::string> {
public:
    // Fails when it is about nothing.
    const std::string& TargetOf(const Interaction& interaction) const {
        const std::string* target = Find(interaction);
        if (target && !target->empty()) return *target;
        Fail(fmt::runtime(target ? "Mapped value for interaction ({}) is null or empty"
                                 : "No such interaction ({}) in mapper"),
             interaction.Text());
    }
    // The first interaction that is about this, or nullptr.
    const Interaction* InteractionFor(std::string_view target) const {
        const auto found = std::ranges::find(*this, target, &Entry::second);
        return found == end() ? nullptr : &found->first;
    }
};

// The same without interactions.
class TargetList : public Engine::Object, public std::vector<std::string> {};

} // namespace Quillo::Zorbel
