/*
 * Checks dates, spans and periods of time: their arithmetic, the way between UTC and local time,
 * and the text and binary forms in both directions. DateTimeTest puts BerlinClock in place of the
 * machine's clock, so that the present moment and the time zone are the same wherever the tests
 * run; ClockTest asks the real clock instead. Many tests are tables that one loop goes through.
 * Ticks are 100 nanoseconds, 10'000'000 to the second.
 */
#include "engine/values/DateTime.h"

#include <gtest/gtest.h>

#include <chrono>
#include <cmath>
#include <cstdlib>
#include <thread>

#include "engine/base/Errors.h"
#include "engine/base/Run.h"
#include "engine/base/Time.h"
#include "engine/values/Period.h"

namespace Engine {
namespace {

constexpr auto Utc = DateTimeKind::Utc;
constexpr auto Local = DateTimeKind::Local;

// One hour ahead of UTC, two in the summer of 2025.
class BerlinClock : public Clock {
 public:
  std::int64_t UtcTicks() override { return now.Ticks(); }
  double SteadySeconds() override { return 0; }
  double SecondsAsleep() override { return 0; }
  std::int64_t LocalOffsetTicks(std::int64_t utcTicks) override {
    DateTime moment(utcTicks);
    // Both changes happen at 01:00 UTC, so the UTC moment can be compared directly. The start
    // belongs to summer and the end doesn't: 00:59 on 30 March gives one hour, 01:00 gives two.
    bool summer = moment >= DateTime(2025, 3, 30, 1, 0, 0) && moment < DateTime(2025, 10, 26, 1, 0, 0);
    return (summer ? 2 : 1) * TimeSpan::TicksPerHour;
  }
  // Stands still, so two readings in one test can't differ.
  DateTime now{2025, 3, 14, 8, 5, 7, Utc};
};

class DateTimeTest : public testing::Test {
 protected:
  // The body runs after both members are built, so the run already exists when the clock is
  // replaced.
  DateTimeTest() { Clock::Replace(&clock); }
  // Declared before run and so destroyed after it, which lets the clock outlive the run.
  BerlinClock clock;
  Engine::Run run;
};

// 1'230'000 ticks are 123 milliseconds, which gives the formats of fractions something to show.
// The kind is left unspecified.
const DateTime Sample = DateTime(2025, 3, 4, 15, 6, 7).AddTicks(1'230'000);

TEST_F(DateTimeTest, NowFollowsTheClock) {
  EXPECT_EQ(DateTime::UtcNow(), DateTime(2025, 3, 14, 8, 5, 7));
  EXPECT_EQ(DateTime::Now(), DateTime(2025, 3, 14, 9, 5, 7));
  // Equality compares the moment and not the kind, as the lines above show, so the kind needs a
  // check of its own.
  EXPECT_EQ(DateTime::Now().Kind(), Local);
  EXPECT_EQ(DateTime::Today(), DateTime(2025, 3, 14));
}

TEST_F(DateTimeTest, LocalTimeAroundAClockChange) {
  struct {
    DateTime utc, local;
  } cases[] = {
      {{2025, 3, 30, 0, 59, 0, Utc}, {2025, 3, 30, 1, 59, 0}},
      {{2025, 3, 30, 1, 0, 0, Utc}, {2025, 3, 30, 3, 0, 0}},
      {{2025, 7, 1, 12, 0, 0, Utc}, {2025, 7, 1, 14, 0, 0}},
      {{2025, 10, 26, 0, 30, 0, Utc}, {2025, 10, 26, 2, 30, 0}},  // reads the same as the next one
      {{2025, 10, 26, 1, 30, 0, Utc}, {2025, 10, 26, 2, 30, 0}},
  };
  for (auto& c : cases) {
    // 00:30 and 01:30 UTC on 26 October both read 02:30 in local time, yet each has to find its
    // way back. The local value must therefore carry more than its reading, namely which of the
    // two hours it belongs to.
    DateTime local = c.utc.ToLocalTime();
    EXPECT_EQ(local, c.local) << c.utc.ToString("s");
    EXPECT_EQ(local.ToUniversalTime(), c.utc) << c.utc.ToString("s");
    // The binary form has to keep that mark as well.
    EXPECT_EQ(DateTime::FromBinary(local.ToBinary()).ToUniversalTime(), c.utc) << c.utc.ToString("s");
  }
  // A time typed in for the doubled hour is winter time; one in the hour that is left out exists all the
  // same.
  EXPECT_EQ(DateTime(2025, 10, 26, 2, 30, 0).ToUniversalTime(), DateTime(2025, 10, 26, 1, 30, 0));
  // Clocks jump from 02:00 to 03:00 on this day. The missing 02:30 is taken with the winter
  // offset: 02:30 less one hour is 01:30 UTC.
  EXPECT_EQ(DateTime(2025, 3, 30, 2, 30, 0).ToUniversalTime(), DateTime(2025, 3, 30, 1, 30, 0));
}

TEST_F(DateTimeTest, BinaryForm) {
  DateTime time(2025, 3, 14, 9, 0, 0);
  EXPECT_EQ(time.ToBinary(), time.Ticks());
  // The two highest bits hold the kind: none set for unspecified, bit 62 for UTC, bit 63 for
  // local.
  EXPECT_EQ(time.WithKind(Utc).ToBinary(), time.Ticks() | (1LL << 62));
  auto local = static_cast<std::uint64_t>(time.WithKind(Local).ToBinary());
  // A local time is stored as its UTC ticks: 09:00 in March is kept as 08:00. The sum is done
  // unsigned because bit 63 is the sign of the signed type.
  EXPECT_EQ(local, static_cast<std::uint64_t>(time.Ticks() - TimeSpan::TicksPerHour) | (1ULL << 63));
  for (auto kind : {DateTimeKind::Unspecified, Utc, Local}) {
    // The extremes matter for local times: an hour before the first moment there is no date, and
    // still the value has to come back unchanged.
    for (DateTime moment : {time, DateTime(), DateTime::MaxValue()}) {
      DateTime back = DateTime::FromBinary(moment.WithKind(kind).ToBinary());
      EXPECT_EQ(back, moment);
      EXPECT_EQ(back.Kind(), kind);
    }
  }
  // With the kind's bits taken off, both numbers leave 2^62 - 1 ticks, which lies beyond the year
  // 9999.
  EXPECT_THROW(DateTime::FromBinary(INT64_MAX), ArgumentError);
  EXPECT_THROW(DateTime::FromBinary((1LL << 62) - 1), ArgumentError);
}

TEST_F(DateTimeTest, PartsAndSteps) {
  EXPECT_EQ(DateTime(), DateTime(1, 1, 1));
  EXPECT_EQ(DateTime::UnixEpoch().Ticks(), 621'355'968'000'000'000);
  EXPECT_EQ(DateTime::MaxValue().Year(), 9999);
  EXPECT_EQ(DateTime(2024, 12, 31).DayOfYear(), 366);
  EXPECT_EQ(DateTime(2025, 3, 16).DayOfWeek(), DayOfWeek::Sunday);
  // A day that the new month doesn't have becomes that month's last: 31 January goes to 29
  // February in the leap year 2024, and two months back to 30 November.
  EXPECT_EQ(DateTime(2024, 1, 31).AddMonths(1), DateTime(2024, 2, 29));
  EXPECT_EQ(DateTime(2024, 1, 31).AddMonths(-2), DateTime(2023, 11, 30));
  EXPECT_EQ(DateTime(2024, 2, 29).AddYears(1), DateTime(2025, 2, 28));
  // 0.0625 seconds are 62.5 milliseconds, and the half is rounded away from zero: 63 forwards, and
  // backwards 1000 - 63 = 937 of the second before.
  EXPECT_EQ(DateTime::UnixEpoch().AddSeconds(0.0625).TimeOfDay().Milliseconds(), 63);
  EXPECT_EQ(DateTime::UnixEpoch().AddSeconds(-0.0625).TimeOfDay().Milliseconds(), 937);
  EXPECT_EQ(Sample.Date() + Sample.TimeOfDay(), Sample);
  // Parts that form no date give an ArgumentError, while a step out of the years 1 to 9999 gives
  // an OutOfRangeError.
  EXPECT_THROW(DateTime(2025, 2, 29), ArgumentError);
  EXPECT_THROW(DateTime(2025, 13, 1), ArgumentError);
  EXPECT_THROW(DateTime().AddTicks(-1), OutOfRangeError);
  EXPECT_THROW(DateTime::MaxValue().AddDays(1), OutOfRangeError);
  EXPECT_THROW(DateTime().AddMonths(-1), OutOfRangeError);
}

TEST_F(DateTimeTest, WeeksOfTheYear) {
  using enum WeekRule;
  using enum DayOfWeek;
  // FirstDay starts week 1 on 1 January, however short that week is: in 2025 it is a Wednesday, so
  // Monday the 6th opens week 2. FirstFullWeek leaves the days before that Monday to the old year,
  // whose week 53 they end. FirstFourDayWeek accepts a first week with at least four days in the
  // new year.
  struct {
    DateTime day;
    WeekRule rule;
    DayOfWeek first;
    int week;
  } cases[] = {
      {{2025, 1, 1}, FirstDay, Monday, 1},          {{2025, 1, 6}, FirstDay, Monday, 2},
      {{2025, 12, 31}, FirstDay, Sunday, 53},       {{2025, 1, 5}, FirstFullWeek, Monday, 53},
      {{2025, 1, 6}, FirstFullWeek, Monday, 1},     {{2025, 12, 31}, FirstFullWeek, Monday, 52},
      {{2024, 1, 1}, FirstFullWeek, Monday, 1},     {{2025, 1, 1}, FirstFourDayWeek, Monday, 1},
      {{2027, 1, 1}, FirstFourDayWeek, Monday, 53}, {{2025, 12, 29}, FirstFourDayWeek, Monday, 53},
  };
  for (auto& c : cases) {
    EXPECT_EQ(c.day.WeekOfYear(c.rule, c.first), c.week) << c.day.ToString("s");
  }
  // Here the two counts part. WeekOfYear goes on to 53 for Monday, 29 December 2025, but the ISO
  // week belongs to the year of its Thursday, 1 January 2026, and so is week 1.
  EXPECT_EQ(DateTime(2025, 12, 29).IsoWeekOfYear(), 1);
  EXPECT_EQ(DateTime(2027, 1, 1).IsoWeekOfYear(), 53);
  EXPECT_EQ(DateTime(2025, 12, 28).IsoWeekOfYear(), 52);
}

TEST_F(DateTimeTest, Formats) {
  // A single letter names a whole format, while in longer ones each run of letters is a part of
  // the time; "%M" asks for the part although it stands alone. F leaves out zeros at the end and
  // the point too if nothing follows it, so "s.FFF" gives "0" on a full second, while f keeps its
  // digits.
  struct {
    DateTime time;
    const char* format;
    const char* text;
  } cases[] = {
      {Sample, "", "03/04/2025 15:06:07"},
      {Sample, "d", "03/04/2025"},
      {Sample, "yyyyMMdd", "20250304"},
      {Sample, "yyyy-MM-dd HH:mm:ss", "2025-03-04 15:06:07"},
      {Sample, "dd-MM-yyyy--HH-mm-ss", "04-03-2025--15-06-07"},
      {Sample, "dd.MM.yyyy HH:mm", "04.03.2025 15:06"},
      {Sample, "MMMM", "March"},
      {Sample, "%M", "3"},
      {Sample, "ddd d MMM yy, h:mm tt", "Tue 4 Mar 25, 3:06 PM"},
      {Sample.Date(), "h 'o''clock'", "12 oclock"},
      {Sample, "ss.fff|s.FFFFFFF", "07.123|7.123"},
      {Sample.Date(), "s.FFF", "0"},
      {Sample, "s", "2025-03-04T15:06:07"},
      {Sample, "o", "2025-03-04T15:06:07.1230000"},
      {Sample.WithKind(Utc), "o", "2025-03-04T15:06:07.1230000Z"},
      {Sample.WithKind(Local), "o", "2025-03-04T15:06:07.1230000+01:00"},
      {Sample, "r", "Tue, 04 Mar 2025 15:06:07 GMT"},
  };
  for (auto& c : cases) {
    EXPECT_EQ(c.time.ToString(c.format), c.text) << c.format;
  }
  // An unknown single letter and a quote that isn't closed are both refused.
  EXPECT_THROW(Sample.ToString("q"), FormatError);
  EXPECT_THROW(Sample.ToString("yyyy 'open"), FormatError);
}

TEST_F(DateTimeTest, FormatsOfCultures) {
  EXPECT_EQ(Sample.ToString("d. MMMM yyyy", Culture::Of("de-DE")), "4. März 2025");
  EXPECT_EQ(Sample.ToString("", Culture::Of("de-DE")), "04.03.2025 15:06:07");
  EXPECT_EQ(Sample.ToString("", Culture::Of("en-US")), "3/4/2025 3:06:07 PM");
  // Slavic months take another form beside a day.
  EXPECT_EQ(Sample.ToString("d MMMM", Culture::Of("pl-PL")), "4 marca");
  EXPECT_EQ(Sample.ToString("MMMM", Culture::Of("pl-PL")), "marzec");
  // What a culture writes, it reads.
  DateTime second = Sample.AddMilliseconds(-123);
  // The milliseconds were taken off because the default format writes whole seconds. Text and
  // reading have to use the same culture, since day and month change places: 04.03. in German, 3/4
  // in American English.
  for (const char* name :
       {"", "de-DE", "en-US", "fr-FR", "pt-BR", "ja-JP", "ar-EG", "th-TH", "ru-RU", "ko-KR"}) {
    const Culture& culture = Culture::Of(name);
    EXPECT_EQ(DateTime::TryParse(second.ToString("", culture), culture), second)
        << second.ToString("", culture);
  }
}

TEST_F(DateTimeTest, Parsing) {
  // Digits after the seventh are cut off, as they are smaller than a tick. A text with an offset
  // becomes local time: 10:15:30 at -05:00 is 15:15:30 UTC and 17:15:30 in Berlin's summer. The
  // last row yields the default value, so success has to show in the optional and not in the
  // value.
  struct {
    const char* text;
    DateTime time;
    DateTimeKind kind;
  } cases[] = {
      {"2025-03-04T10:15:30.1234567Z", DateTime(2025, 3, 4, 10, 15, 30).AddTicks(1'234'567), Utc},
      {"2025-03-04T10:15:30.123456789Z", DateTime(2025, 3, 4, 10, 15, 30).AddTicks(1'234'567), Utc},
      {"2025-03-04T10:15:30", {2025, 3, 4, 10, 15, 30}, DateTimeKind::Unspecified},
      {" 2025-03-04 10:15 ", {2025, 3, 4, 10, 15, 0}, DateTimeKind::Unspecified},
      {"2025-03-04", {2025, 3, 4}, DateTimeKind::Unspecified},
      {"2025-07-04T10:15:30-05:00", {2025, 7, 4, 17, 15, 30}, Local},
      {"Fri, 14 Mar 2025 09:05:07 GMT", {2025, 3, 14, 9, 5, 7}, Utc},
      {"03/14/2025 09:05:07", {2025, 3, 14, 9, 5, 7}, DateTimeKind::Unspecified},
      {"0001-01-01T00:00:00", {}, DateTimeKind::Unspecified},
  };
  for (auto& c : cases) {
    auto time = DateTime::TryParse(c.text);
    ASSERT_TRUE(time) << c.text;
    EXPECT_EQ(*time, c.time) << c.text;
    EXPECT_EQ(time->Kind(), c.kind) << c.text;
  }
  // Besides broken text this holds times that can't be: 30 February, hour 25, an offset of 15
  // hours, and a first day of year 1 that its offset would move before the first moment.
  for (const char* text : {"", "x", "2025-02-30", "2025-03-04T25:00:00", "2025-03-04T10:15:30Zx",
                           "2025-03-04T10:15:30+", "2025-03-04T10:15:30+15:00", "2025-03-04T10:15:30+00:0",
                           "2025-03-04T10:15:30.", "0001-01-01T00:00:00+10:00", "99999999999999"}) {
    EXPECT_FALSE(DateTime::TryParse(text)) << text;
  }
  EXPECT_THROW(DateTime::Parse("soon"), FormatError);
  EXPECT_EQ(DateTime::ParseExact("20250304", "yyyyMMdd"), DateTime(2025, 3, 4));
  EXPECT_EQ(DateTime::ParseExact("4.3.2025 3:05 PM", "d.M.yyyy h:mm tt"), DateTime(2025, 3, 4, 15, 5, 0));
  // An exact format wants its full number of digits: one too few, one too many, separators, a
  // month 13 and a space in place of a zero all fail.
  for (const char* text : {"2025034", "202503041", "2025-03-04", "20251304", "2025 304"}) {
    EXPECT_FALSE(DateTime::TryParseExact(text, "yyyyMMdd")) << text;
  }
}

TEST(TimeSpanTest, PartsAndTotals) {
  TimeSpan span(1, 2, 3, 4, 5);
  EXPECT_EQ(span.Days(), 1);
  EXPECT_EQ(span.Hours(), 2);
  EXPECT_EQ(span.Minutes(), 3);
  EXPECT_EQ(span.Seconds(), 4);
  EXPECT_EQ(span.Milliseconds(), 5);
  // The sign goes to each part, so a negative span has negative minutes.
  EXPECT_EQ((-span).Minutes(), -3);
  EXPECT_DOUBLE_EQ(TimeSpan(36, 0, 0).TotalDays(), 1.5);
  // Seconds are rounded to whole milliseconds, halves away from zero: 0.4 becomes 0 and -0.5
  // becomes -1.
  EXPECT_EQ(TimeSpan::FromSeconds(0.0004), TimeSpan());
  EXPECT_EQ(TimeSpan::FromSeconds(-0.0005), TimeSpan(-TimeSpan::TicksPerMillisecond));
  EXPECT_THROW(TimeSpan::FromDays(1e9), OverflowError);
  EXPECT_THROW(TimeSpan::FromSeconds(NAN), ArgumentError);
  EXPECT_THROW(TimeSpan::MaxValue() + TimeSpan(1), OverflowError);
  // The smallest span lies one tick further from zero than the largest, so it has no positive
  // counterpart.
  EXPECT_THROW(-TimeSpan::MinValue(), OverflowError);
}

TEST(ClockTest, FollowsTheDeviceIntoAnotherTimeZone) {
  const auto hoursAhead = [] {
    return TimeSpan(Clock::Current().LocalOffsetTicks(Clock::Current().UtcTicks())).TotalHours();
  };
  // In TZ the sign is the reverse of the usual one: "THERE-9" is nine hours ahead of UTC.
  for (const auto& [zone, hours] : {std::pair("HERE0", 0.), {"THERE-9", 9.}}) {
    setenv("TZ", zone, 1);
    const double end = Clock::Current().SteadySeconds() + 5;
    // Gives the clock up to 5 seconds to notice the new zone and leaves the verdict to the check
    // below, so a clock that doesn't notice fails the test instead of hanging it.
    while (hoursAhead() != hours && Clock::Current().SteadySeconds() < end)
      std::this_thread::sleep_for(std::chrono::milliseconds(20));
    EXPECT_EQ(hoursAhead(), hours);
  }
  // Keeps the made-up zone from staying for the tests that run later in this process.
  unsetenv("TZ");
}

TEST(PeriodTest, NeverHasMoreLeftThanItsLength) {
  const DateTime noon(2026, 3, 4, 12, 0, 0);
  // A clock that was put back can't lengthen the period: 10 minutes before its start there are 30
  // left and not 40. If the clock stands more than a whole length before the start, as at -31, the
  // period counts as over.
  const struct {
    double minutesPassed, left;
  } cases[] = {{0, 30}, {10, 20}, {30, 0}, {1e6, 0}, {-10, 30}, {-30, 30}, {-31, 0}, {-1e6, 0}};
  for (const auto& [minutesPassed, left] : cases) {
    const Period halfAnHour{noon, TimeSpan(0, 30, 0)};
    EXPECT_EQ(halfAnHour.Left(noon.AddMinutes(minutesPassed)).TotalMinutes(), left) << minutesPassed;
    EXPECT_EQ(halfAnHour.IsOver(noon.AddMinutes(minutesPassed)), left == 0) << minutesPassed;
  }
}

TEST(TimeSpanTest, TextOut) {
  // Days and fraction appear only when they aren't zero, and the fraction then has seven digits.
  struct {
    TimeSpan span;
    const char* text;
  } cases[] = {
      {{}, "00:00:00"},
      {{1, 2, 3}, "01:02:03"},
      {{3, 1, 2, 3}, "3.01:02:03"},
      {{0, 0, 0, 1, 500}, "00:00:01.5000000"},
      {-TimeSpan(3, 1, 2, 3), "-3.01:02:03"},
      {TimeSpan::MaxValue(), "10675199.02:48:05.4775807"},
      {TimeSpan::MinValue(), "-10675199.02:48:05.4775808"},
  };
  for (auto& c : cases) {
    EXPECT_EQ(c.span.ToString(), c.text);
  }
  // hh is the hour within the day, so of 26 hours 2 are shown; the day has to be asked for with d.
  EXPECT_EQ(TimeSpan(26, 3, 4).ToString(R"(hh\:mm\:ss)"), "02:03:04");
  EXPECT_EQ(TimeSpan(26, 3, 4).ToString("d'd 'h'h'"), "1d 2h");
  EXPECT_EQ(TimeSpan(0, 3, 4).ToString(R"(m\:ss)"), "3:04");
  // A colon has to be escaped in a span's format, as in the lines above.
  EXPECT_THROW(TimeSpan().ToString("hh:mm"), FormatError);
  EXPECT_THROW(TimeSpan().ToString("x"), FormatError);
}

}  // namespace
}  // namespace Engine
