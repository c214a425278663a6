#include <gmock/gmock.h>

#include "engine/base/FieldType.h"

// Looks at all classes of this test program.
TEST(Records, AreThereForAllFieldsThatHoldThem) { EXPECT_THAT(Engine::MissingRecords(), testing::IsEmpty()); }
