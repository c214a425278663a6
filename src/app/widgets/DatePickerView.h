#pragma once

#include <chrono>

#include "engine/draw/Dropdown.h"

namespace Quillo::Inputs {

// Asks for the month of a birthday, which can't lie in the future.
class DatePickerView : public Engine::Component {
public:
    // The latest month that can be chosen.
    struct Config {
        int defaultMonth = 0;
        int defaultYear = 0;
    };

    Engine::Ref<Engine::Dropdown> dropdownMonth;
    Engine::Ref<Engine::Dropdown> dropdownYear;
    Engine::Ref<Engine::Label> txtYear;
    Engine::Ref<Engine::Label> txtMonth;

    std::string strYear; // as chosen
    std::string strMonth;
    bool selectedYear = false; // since the last load
    bool selectedMonth = false;

    void Load(Config config);
    // Offers the months of the chosen year, of the latest one only those that there are.
    void OnSelectChangeMonthSelection();
    void SetYear();
    void SetMonth();
    void ChangeYear(int index);
    void ChangeMonth(int index);
    void IncrementYear() { dropdownYear->Select(dropdownYear->Selected() + 1); }
    void DecrementYear() { dropdownYear->Select(dropdownYear->Selected() - 1); }
    void IncrementMonth() { dropdownMonth->Select(dropdownMonth->Selected() + 1); }
    void DecrementMonth() { dropdownMonth->Select(dropdownMonth->Selected() - 1); }

    // Its first day.
    std::chrono::year_month_day Birthday() const;

private:
    void SetYears();
    void SetMonths(int count);

    int currentYear = 0;
    int currentMonth = 0;
};

} // namespace Quillo::Inputs
