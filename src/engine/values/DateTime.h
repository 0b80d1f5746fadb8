#pragma once

#include <compare>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

#include "engine/values/Culture.h"
#include "engine/values/TimeSpan.h"

namespace Engine {

enum class DateTimeKind { Unspecified, Utc, Local };
enum class DayOfWeek { Sunday, Monday, Tuesday, Wednesday, Thursday, Friday, Saturday };

// Which week of a year is its first.
enum class WeekRule { FirstDay, FirstFullWeek, FirstFourDayWeek };

// A moment of the calendar in ticks of 100 ns since the start of year 1, from which it can't go back.
// Comparing and subtracting look at the ticks alone, never at the kind.
class DateTime {
 public:
  constexpr DateTime() = default;  // the start of year 1: "never"
  explicit DateTime(std::int64_t ticks, DateTimeKind kind = DateTimeKind::Unspecified);
  DateTime(int year, int month, int day) : DateTime(year, month, day, 0, 0, 0) {}
  DateTime(int year, int month, int day, int hour, int minute, int second,
           DateTimeKind kind = DateTimeKind::Unspecified);

  static DateTime UtcNow();
  static DateTime Now();  // local
  static DateTime Today() { return Now().Date(); }
  static constexpr DateTime MinValue() { return {}; }
  static DateTime MaxValue() { return DateTime(MaximumTicks); }
  static DateTime UnixEpoch() { return DateTime(1970, 1, 1, 0, 0, 0, DateTimeKind::Utc); }

  constexpr std::int64_t Ticks() const { return _ticks; }
  constexpr DateTimeKind Kind() const { return _kind; }
  DateTime WithKind(DateTimeKind kind) const { return DateTime(_ticks, kind); }

  DateTime Date() const { return DateTime(_ticks - _ticks % TimeSpan::TicksPerDay, _kind); }
  constexpr TimeSpan TimeOfDay() const { return TimeSpan(_ticks % TimeSpan::TicksPerDay); }
  int Year() const;
  int Month() const;  // 1 to 12
  int Day() const;    // 1 to 31
  constexpr int Hour() const { return TimeOfDay().Hours(); }
  constexpr int Minute() const { return TimeOfDay().Minutes(); }
  constexpr int Second() const { return TimeOfDay().Seconds(); }
  constexpr Engine::DayOfWeek DayOfWeek() const {
    return static_cast<Engine::DayOfWeek>((_ticks / TimeSpan::TicksPerDay + 1) % 7);
  }
  int DayOfYear() const;  // 1 to 366
  // Days before the first week belong to the last week of the year before; the end of a year never to the
  // next.
  int WeekOfYear(WeekRule rule, Engine::DayOfWeek firstDay) const;
  // ISO 8601: weeks start on Monday, and the first one holds the year's first Thursday.
  int IsoWeekOfYear() const;
  static int DaysInMonth(int year, int month);

  // Fractions are rounded to whole milliseconds. Leaving the calendar raises an OutOfRangeError.
  DateTime AddDays(double days) const { return *this + TimeSpan::FromDays(days); }
  DateTime AddHours(double hours) const { return *this + TimeSpan::FromHours(hours); }
  DateTime AddMinutes(double minutes) const { return *this + TimeSpan::FromMinutes(minutes); }
  DateTime AddSeconds(double seconds) const { return *this + TimeSpan::FromSeconds(seconds); }
  DateTime AddMilliseconds(double milliseconds) const {
    return *this + TimeSpan::FromMilliseconds(milliseconds);
  }
  DateTime AddTicks(std::int64_t ticks) const { return *this + TimeSpan(ticks); }
  DateTime AddMonths(int months) const;  // the 31st becomes the last day of a shorter month
  DateTime AddYears(int years) const;
  DateTime operator+(TimeSpan span) const;
  DateTime operator-(TimeSpan span) const;
  DateTime& operator+=(TimeSpan span) { return *this = *this + span; }
  DateTime& operator-=(TimeSpan span) { return *this = *this - span; }
  constexpr TimeSpan operator-(DateTime other) const { return TimeSpan(_ticks - other._ticks); }
  constexpr bool operator==(const DateTime& other) const { return _ticks == other._ticks; }
  constexpr auto operator<=>(const DateTime& other) const { return _ticks <=> other._ticks; }

  // By the device's time zone. An unspecified time counts as UTC in the first and as local in the second.
  DateTime ToLocalTime() const;
  DateTime ToUniversalTime() const;
  // What local time is ahead of UTC at this moment.
  TimeSpan LocalOffset() const;

  // 64 bits for storage: the kind in the top two, the ticks below. A local time is stored as UTC, so that it
  // is the same moment when it is read in another time zone.
  std::int64_t ToBinary() const;
  static DateTime FromBinary(std::int64_t data);  // throws ArgumentError

  // Empty or "G": date and time as the culture writes them. Single letters: d D t T f F g G M Y, and always
  // the same for every culture o (round trip), s (sortable), u, r (HTTP). Custom: d M y H h m s f F t K z,
  // with texts in quotes: "yyyy-MM-dd HH:mm:ss".
  std::string ToString(std::string_view format = {}, const Culture& culture = Culture::Current()) const;

  // Reads ISO 8601, the HTTP form and the culture's and the invariant default text. "Z" and "GMT" give a UTC
  // time, another offset the local time of that moment, none an unspecified time.
  static std::optional<DateTime> TryParse(std::string_view text, const Culture& culture = Culture::Current());
  static DateTime Parse(std::string_view text,
                        const Culture& culture = Culture::Current());  // throws FormatError
  static std::optional<DateTime> TryParseExact(std::string_view text, std::string_view format,
                                               const Culture& culture = Culture::Invariant());
  static DateTime ParseExact(std::string_view text, std::string_view format,
                             const Culture& culture = Culture::Invariant());

 private:
  static constexpr std::int64_t MaximumTicks = 3652059 * TimeSpan::TicksPerDay - 1;  // the end of year 9999

  std::int64_t _ticks = 0;
  DateTimeKind _kind = DateTimeKind::Unspecified;
  bool _beforeClockChange = false;  // the first of the two hours that read the same when summer time ends
};

}  // namespace Engine
