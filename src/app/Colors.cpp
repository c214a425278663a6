#include "app/Colors.h"

namespace Quillo::Colors {

Colour GetColor(QuilloColors mascot) {
    switch (mascot) {
    case QuilloColors::Red: return Red;
    case QuilloColors::Blue: return Blue;
    case QuilloColors::Yellow: return Yellow;
    case QuilloColors::Green: return Green;
    }
    return {0, 0, 0};
}

Colour GetColor(Interaction interaction) {
    const auto* mascot = interaction.As<QuilloInteraction>();
    return mascot ? GetColor(mascot->color) : Colour{0, 0, 0};
}

} // namespace Quillo::Colors
