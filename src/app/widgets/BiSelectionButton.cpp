/*
 * Paints a two-way choice. Show crosses the colours, so that each label contrasts with its own
 * fill, and Load ends in the same click methods that a tap uses.
 */
#include "app/widgets/BiSelectionButton.h"

#include "engine/scene/ClassTable.h"

namespace Quillo::Inputs {

using namespace Engine;

COMPONENT(BiSelectionButton, Component,
          FIELDS(selectionAFill, selectionAText, selectionBFill, selectionBText, selected, secondary)
              OPERATIONS(OnClickSelectionA, OnClickSelectionB))
RECORD(BiSelectionButtonView::Config, FIELDS(selected, secondary, optionA, optionB, startOnOptionA))
COMPONENT(BiSelectionButtonView, BiSelectionButton, OPERATIONS(Load))
COMPONENT(BiSelectionButtonHandler, BiSelectionButton, FIELDS(selectionA, selectionB))

void BiSelectionButton::Show(bool isA) {
    IsASelected = isA;
    // With A chosen, A's fill and B's text take selected, while B's fill and A's text take
    // secondary.
    selectionAFill->colour = selectionBText->colour = isA ? selected : secondary;
    selectionBFill->colour = selectionAText->colour = isA ? secondary : selected;
}

void BiSelectionButtonView::Load(Config config) {
    selectionAText->text = config.optionA;
    selectionBText->text = config.optionB;
    selected = config.selected;
    secondary = config.secondary;
    // Comes last, because Show paints with the colours assigned just above.
    config.startOnOptionA ? OnClickSelectionA() : OnClickSelectionB();
}

} // namespace Quillo::Inputs
