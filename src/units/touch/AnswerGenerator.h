/*
 * Turns a press on its object into an answer: OnPointerPressed calls GenerateEvent, which sends
 * the subclass's Answer to the overlay. Construct must have stored the overlay before the first
 * press.
 */
#pragma once

#include "engine/input/HitTarget.h"
#include "engine/scene/Component.h"
#include "units/answers/InteractionOverlay.h"

namespace Quillo {

// Something that the child touches to give an answer.
class AnswerGenerator : public Engine::Component, public Engine::IPointerListener {
public:
    void Construct(Overlays::InteractionOverlay& overlay) { interactions = &overlay; }

    virtual Interaction Answer() const = 0;
    virtual void GenerateEvent() { interactions->Send(Answer()); }

    void OnPointerPressed() override { GenerateEvent(); }

private:
    Engine::Ref<Overlays::InteractionOverlay> interactions;
};

} // namespace Quillo
