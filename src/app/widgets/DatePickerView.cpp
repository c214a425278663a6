/*
 * Fills two dropdowns with years and months and reads a birthday from them. Load has to run first,
 * because the list of years and the limit on months depend on currentYear and currentMonth. The
 * chosen texts are also kept in strYear and strMonth, but Birthday reads the dropdowns themselves.
 */
#include "app/widgets/DatePickerView.h"

#include "app/DateUtils.h"
#include "engine/base/Times.h"
#include "engine/scene/ClassTable.h"
#include "engine/scene/World.h"

namespace Quillo::Inputs {

using namespace Engine;

RECORD(DatePickerView::Config, FIELDS(defaultMonth, defaultYear))
COMPONENT(DatePickerView, Component,
          FIELDS(dropdownMonth, dropdownYear, txtYear, txtMonth)
              OPERATIONS(Load, OnSelectChangeMonthSelection, SetYear, SetMonth, ChangeYear, ChangeMonth, IncrementYear,
                         DecrementYear, IncrementMonth, DecrementMonth))

void DatePickerView::Load(Config config) {
    selectedYear = selectedMonth = false;
    currentMonth = config.defaultMonth;
    currentYear = config.defaultYear;
    SetYears();
    SetMonths(12);
    strMonth = txtMonth->text;
}

void DatePickerView::SetYears() {
    constexpr int firstYear = 2000;
    dropdownYear->Clear();
    // Newest first: 2003 gives 2003, 2002, 2001, 2000. A year before 2000 leaves the list empty.
    for (int year = currentYear; year >= firstYear; --year) dropdownYear->Add(std::to_string(year));
    txtYear->text = strYear = TimeText(world.clock.TimeOfDay()).substr(0, 4);
}

void DatePickerView::SetMonths(int count) {
    dropdownMonth->Clear();
    for (int month = 1; month <= count; ++month) dropdownMonth->Add(std::string(DateUtils::GetMonthName(month)));
    txtMonth->text = DateUtils::GetMonthName(1);
}

void DatePickerView::OnSelectChangeMonthSelection() {
    // With March 2024 as the latest month, choosing 2024 offers January to March, and any other
    // year offers all twelve.
    if (dropdownYear->ShownText() == std::to_string(currentYear)) {
        SetMonths(currentMonth);
        strMonth = txtMonth->text; // the month that was chosen before may still be to come
        return;
    }
    // Has to be read before SetMonths, which clears the list.
    const int month = dropdownMonth->Selected();
    SetMonths(12);
    dropdownMonth->Select(month);
}

void DatePickerView::SetYear() {
    strYear = dropdownYear->ShownText();
    selectedYear = true;
}

void DatePickerView::SetMonth() {
    strMonth = dropdownMonth->ShownText();
    selectedMonth = true;
}

// An index outside the list makes at() throw, a negative one too, since the cast turns it into a
// huge number. Unlike SetYear, this leaves selectedYear as it is.
void DatePickerView::ChangeYear(int index) {
    strYear = dropdownYear->options.at(static_cast<std::size_t>(index));
    Log::Info("Changed to:{}", strYear);
}

void DatePickerView::ChangeMonth(int index) {
    strMonth = dropdownMonth->options.at(static_cast<std::size_t>(index));
    Log::Info("Changed to:{}", strMonth);
}

std::chrono::year_month_day DatePickerView::Birthday() const {
    using namespace std::chrono;
    // The list starts with January at index 0, hence the 1 added: "2015" and index 4 give 1 May
    // 2015. A shown text that doesn't start with a number makes stoi throw.
    return year(std::stoi(dropdownYear->ShownText())) / month(dropdownMonth->Selected() + 1) / 1;
}

} // namespace Quillo::Inputs
