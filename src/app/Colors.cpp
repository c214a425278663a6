#include "app/Colors.h"

namespace Quillo::Colors {

Colour GetColor(Interaction interaction) {
    if (const auto* mascot = interaction.As<QuilloInteraction>()) {
        switch (mascot->color) {
        case QuilloColors::Red: return Red;
        case QuilloColors::Blue: return Blue;
        case QuilloColors::Yellow: return Yellow;
        case QuilloColors::Green: return Green;
        }
    }
    return {0, 0, 0};
}

} // namespace Quillo::Colors
