/*
 * Sets up an input field from a Config: its texts, its kind of content and its error and success
 * marks. The marks follow the flags alone, as nothing here checks the text.
 */
#include "app/widgets/InputFieldView.h"

#include "engine/scene/ClassTable.h"

namespace Quillo::Inputs {

using namespace Engine;

COMPONENT(InputFieldManager, Component, FIELDS(inputField, placeholderText, inputText) OPERATIONS(ClearInputField))
RECORD(InputFieldView::Config,
       FIELDS(placeholderText, defaultText, errorText, contentType, showErrorBorder, showErrorText, showSuccessBorder))
COMPONENT(InputFieldView, InputFieldManager, FIELDS(errorText, errorBorder, successBorder) OPERATIONS(Load))

void InputFieldView::Load(Config config) {
    placeholderText->text = config.placeholderText;
    inputField->text = config.defaultText;
    if (inputText != inputField->label) inputText->text = config.defaultText; // the field's own may show dots
    inputField->content = config.contentType;
    // The text is set even while it is hidden.
    if (errorText) {
        errorText->text = config.errorText;
        errorText->object->SetActive(config.showErrorText);
    }
    // The two flags are independent, so both borders can show at once, and loading again with
    // false hides them.
    if (errorBorder) errorBorder->SetActive(config.showErrorBorder);
    if (successBorder) successBorder->SetActive(config.showSuccessBorder);
}

} // namespace Quillo::Inputs
