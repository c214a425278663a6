/*
 * Asks a multiplication question and reports whether the answer was right. Ask writes the question
 * and five choices, Select remembers the one tapped, and Submit compares it as text and tells both
 * the scene events and the callback.
 */
#include "app/widgets/ParentalGate.h"

#include "engine/base/Random.h"
#include "engine/scene/ClassTable.h"

namespace Quillo::Handlers {

using namespace Engine;

COMPONENT(ParentalGate, Component,
          FIELDS(btnFirstChoice, btnSecondChoice, btnThirdChoice, btnFourthChoice, btnFifthChoice, equationFirstNumber,
                 equationSecondNumber, equationAnswer, succeeded, failed)
              OPERATIONS(ButtonOneClick, ButtonTwoClick, ButtonThreeClick, ButtonFourClick, ButtonFiveClick, Submit,
                         OnClickCloseCanvas))

void ParentalGate::Activate() {
    object->SetActive(true);
    SetEnabled(true);
}

void ParentalGate::Activate(Callback onSuccess, Callback onFailure) {
    OnSuccess = std::move(onSuccess);
    OnFailure = std::move(onFailure);
    // Reset on each such call, so a caller who wants the gate to stay has to set it afterwards.
    StayOnExit = false;
    Activate();
}

void ParentalGate::Ask() {
    const int first = Random::Between(2, 6), second = Random::Between(2, 6);
    equationFirstNumber->text = std::to_string(first);
    equationSecondNumber->text = std::to_string(second);
    equationAnswer->text = "?";
    // The products are shuffled by place only: first 3 and second 4 give 6, 18, 9, 15 and 12, the
    // last being right.
    btnFirstChoice->text = std::to_string(2 * first);
    btnSecondChoice->text = std::to_string(6 * first); // never right
    btnThirdChoice->text = std::to_string(3 * first);
    btnFourthChoice->text = std::to_string(5 * first);
    btnFifthChoice->text = std::to_string(4 * first);
    correctAnswer = std::to_string(first * second);
    // Submitting without a choice then counts as a failure, since no product is an empty text.
    selectedAnswer.clear();
}

void ParentalGate::Select(const Label& choice) { equationAnswer->text = selectedAnswer = choice.text; }

void ParentalGate::Submit() {
    const bool isRight = selectedAnswer == correctAnswer;
    // A copy keeps the function alive while it runs, even if it replaces the member.
    const Callback callback = isRight ? OnSuccess : OnFailure; // may set another one
    player->OnClickPlayButtonSound();
    (isRight ? succeeded : failed).Raise();
    if (callback) callback();
    // Read after the callback, which can therefore still decide whether the gate stays.
    if (!StayOnExit) object->SetActive(false);
}

} // namespace Quillo::Handlers
