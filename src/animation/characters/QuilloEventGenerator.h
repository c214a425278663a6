#pragma once

#include "animation/acting/GameActor.h"
#include "units/touch/AnswerGenerator.h"

namespace Quillo::Games {

// An answer that the child gives by tapping a mascot. A mascot that bounces answers when it has bounced.
class QuilloEventGenerator : public AnswerGenerator {
public:
    QuilloColors marker = QuilloColors::Red; // of this mascot
    QuilloEvents eventType = QuilloEvents::Found;

    Interaction Answer() const override { return QuilloInteraction{eventType, marker}; }

    void OnPointerPressed() override;

protected:
    void OnStart() override;
};

} // namespace Quillo::Games
