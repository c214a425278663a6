/*
 * Reads times from text and writes them back in local time, in a zone fixed by the fixture so that
 * the results do not depend on the machine.
 */
#include "engine/base/Times.h"

#include <gtest/gtest.h>

#include <cstdlib>
#include <ctime>
#include <stdexcept>

namespace {

using namespace Engine;

class Times : public testing::Test {
protected:
    // This zone is five hours behind UTC in winter and four in summer.
    void SetUp() override { SetZone("EST5EDT"); }
    void TearDown() override { SetZone(nullptr); }

private:
    static void SetZone(const char* zone) {
        if (zone)
            setenv("TZ", zone, 1);
        else
            unsetenv("TZ");
        tzset();
    }
};

TEST_F(Times, AreWrittenInLocalTimeWithItsOffset) {
    // A time without an offset is read as local. Digits after the seventh are cut off, not
    // rounded, so .12345678 becomes .1234567.
    const struct {
        const char* read;
        const char* written;
    } times[] = {{"2020-06-01T09:30:05.25-04:00", "2020-06-01T09:30:05.25-04:00"},
                 {"2020-06-01T09:30:05", "2020-06-01T09:30:05-04:00"},
                 {"2020-01-01T02:00:00.12345678Z", "2019-12-31T21:00:00.1234567-05:00"},
                 {"1969-07-20T20:17:40.5Z", "1969-07-20T16:17:40.5-04:00"},
                 {"0001-01-01T00:00:00", "0001-01-01T00:00:00"}};
    for (const auto& time : times) EXPECT_EQ(TimeText(ParseTime(time.read)), time.written);
    EXPECT_EQ(TimeText(Time{}), "0001-01-01T00:00:00");
}

TEST_F(Times, RefuseWhatIsNoTime) {
    // Taken as local time, the last one would fall into the year 10000 in UTC.
    for (const char* text :
         {"", "2020-06-01", "2020-13-01T00:00:00", "2020-06-01T09:30:05+01:00 or so", "9999-12-31T23:59:59"})
        EXPECT_THROW(ParseTime(text), std::invalid_argument) << text;
}

} // namespace
