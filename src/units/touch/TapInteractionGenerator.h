/*
 * An answer generator whose answer is whatever its tapInteraction field holds.
 */
#pragma once

#include "units/touch/AnswerGenerator.h"

namespace Quillo {

class TapInteractionGenerator : public AnswerGenerator {
public:
    TapInteraction tapInteraction;

    Interaction Answer() const override { return tapInteraction; }
};

} // namespace Quillo
