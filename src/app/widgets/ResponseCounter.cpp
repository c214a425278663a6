/*
 * Keeps a status for each answer and paints it as the colour of a dot. The controller sizes its
 * counter by the number of dots. SetNext writes at `nextIndex`, and ShowNextAndUpdate paints that
 * dot and moves on, so an answer has to be written before it is shown. Wrong indexes and statuses
 * end in exceptions.
 */
#include "app/widgets/ResponseCounter.h"

#include <stdexcept>

#include "engine/scene/ClassTable.h"

namespace Quillo::UI {

using namespace Engine;

COMPONENT(ResponseCounterDotView, Component,
          FIELDS(image, noResponse, correctResponse, incorrectResponse) OPERATIONS(Set))
COMPONENT(ResponseCounterController, Component, FIELDS(dots) OPERATIONS(Create, Init, SetNext, ShowNextAndUpdate))
COMPONENT(ProgressCircle, Component,
          FIELDS(progressDot) OPERATIONS(ConvertProgressDotToCurrent, ConvertProgressDotToNotInUse))

ResponseCounter::ResponseCounter(int numberOfResponses) {
    // Checked before the cast, which would turn -1 into a huge size. The new places are filled
    // with 0, which is NoResponse.
    if (numberOfResponses <= 0) throw std::invalid_argument("Cannot initalize with no responses");
    responses.resize(static_cast<std::size_t>(numberOfResponses));
}

void ResponseCounter::Update(int index, int status) {
    if (!Has(index)) {
        throw std::out_of_range(fmt::format("Not a valid responses index: {} - only 0 to {}", index, Last()));
    }
    // The statuses run from 0 to 2 without a gap, so two comparisons are enough: -1 and 3 both
    // throw.
    if (status < NoResponse || status > CorrectResponse) {
        throw std::invalid_argument(fmt::format("Not a valid status: {}", status));
    }
    responses[static_cast<std::size_t>(index)] = status;
}

int ResponseCounter::Read(int index) const {
    if (!Has(index)) throw std::out_of_range(fmt::format("No response with index: {} - only 0 to {}", index, Last()));
    return responses[static_cast<std::size_t>(index)];
}

void ResponseCounterDotView::Set(int status) {
    switch (status) {
    case ResponseCounter::NoResponse: image->colour = noResponse; break;
    case ResponseCounter::IncorrectResponse: image->colour = incorrectResponse; break;
    case ResponseCounter::CorrectResponse: image->colour = correctResponse; break;
    default: throw std::invalid_argument(fmt::format("status is not supported: {}", status));
    }
}

ResponseCounter& ResponseCounterController::Counter() {
    if (!counter) Create();
    return *counter;
}

void ResponseCounterController::Create() {
    // Earlier answers are dropped, but the dots keep their colours until Init paints them. Without
    // any dots this throws.
    counter.emplace(static_cast<int>(dots.size()));
    nextIndex = 0;
}

void ResponseCounterController::Init() {
    for (std::size_t i = 0; i < dots.size(); ++i) dots[i]->Set(Counter().Read(static_cast<int>(i)));
}

void ResponseCounterController::ShowNextAndUpdate() {
    // Both lookups throw past the end, before `nextIndex` changes. With 5 dots the fifth call
    // leaves it at 5, and another call throws until Create sets it back.
    dots.at(static_cast<std::size_t>(nextIndex))->Set(Counter().Read(nextIndex));
    ++nextIndex;
}

} // namespace Quillo::UI
