#include "engine/scene/ObservableValue.h"

#include <gtest/gtest.h>

#include "Journal.h"

using namespace Engine;

namespace {

TEST(ObservableValue, TellsWhatItIsAndWhatItBecomes) {
    Journal journal;
    ObservableValue<int> slide(3);
    {
        const Connection connection = slide.Subscribe([&](int value) { journal.Add(std::to_string(value)); });
        slide.Set(3);
        slide.Set(4);
    }
    slide.Set(5);
    EXPECT_EQ(journal.Take(), "3 4");
    EXPECT_EQ(slide.Get(), 5);
}

} // namespace
