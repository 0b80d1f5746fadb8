#pragma once

#include <compare>
#include <cstdint>
#include <string>
#include <string_view>

namespace Engine {

class Culture;

// A length of time in ticks of 100 ns; may be negative. What leaves the 64 bits raises an OverflowError.
class TimeSpan {
 public:
  static constexpr std::int64_t TicksPerMillisecond = 10'000;
  static constexpr std::int64_t TicksPerSecond = 1000 * TicksPerMillisecond;
  static constexpr std::int64_t TicksPerMinute = 60 * TicksPerSecond;
  static constexpr std::int64_t TicksPerHour = 60 * TicksPerMinute;
  static constexpr std::int64_t TicksPerDay = 24 * TicksPerHour;

  constexpr TimeSpan() = default;
  constexpr explicit TimeSpan(std::int64_t ticks) : _ticks(ticks) {}
  TimeSpan(int hours, int minutes, int seconds) : TimeSpan(0, hours, minutes, seconds) {}
  TimeSpan(int days, int hours, int minutes, int seconds, int milliseconds = 0);

  // Rounded to whole milliseconds, halves away from zero.
  static TimeSpan FromDays(double days);
  static TimeSpan FromHours(double hours);
  static TimeSpan FromMinutes(double minutes);
  static TimeSpan FromSeconds(double seconds);
  static TimeSpan FromMilliseconds(double milliseconds);
  static constexpr TimeSpan Zero() { return {}; }
  static constexpr TimeSpan MinValue() { return TimeSpan(INT64_MIN); }
  static constexpr TimeSpan MaxValue() { return TimeSpan(INT64_MAX); }

  constexpr std::int64_t Ticks() const { return _ticks; }

  // The parts; all carry the sign of the whole.
  constexpr int Days() const { return static_cast<int>(_ticks / TicksPerDay); }
  constexpr int Hours() const { return static_cast<int>(_ticks / TicksPerHour % 24); }
  constexpr int Minutes() const { return static_cast<int>(_ticks / TicksPerMinute % 60); }
  constexpr int Seconds() const { return static_cast<int>(_ticks / TicksPerSecond % 60); }
  constexpr int Milliseconds() const { return static_cast<int>(_ticks / TicksPerMillisecond % 1000); }

  constexpr double TotalDays() const { return static_cast<double>(_ticks) / TicksPerDay; }
  constexpr double TotalHours() const { return static_cast<double>(_ticks) / TicksPerHour; }
  constexpr double TotalMinutes() const { return static_cast<double>(_ticks) / TicksPerMinute; }
  constexpr double TotalSeconds() const { return static_cast<double>(_ticks) / TicksPerSecond; }
  constexpr double TotalMilliseconds() const { return static_cast<double>(_ticks) / TicksPerMillisecond; }

  TimeSpan operator+(TimeSpan other) const;
  TimeSpan operator-(TimeSpan other) const;
  TimeSpan operator-() const { return TimeSpan() - *this; }
  TimeSpan operator*(double factor) const;
  TimeSpan operator/(double divisor) const { return *this * (1 / divisor); }
  TimeSpan& operator+=(TimeSpan other) { return *this = *this + other; }
  TimeSpan& operator-=(TimeSpan other) { return *this = *this - other; }
  TimeSpan Abs() const { return _ticks < 0 ? -*this : *this; }
  constexpr auto operator<=>(const TimeSpan&) const = default;

  // "c" (also when empty): [-][d.]hh:mm:ss[.fffffff]; "g": the same, short. Custom letters: d h m s f F,
  // doubled for leading zeros, everything else escaped or quoted: "hh\:mm\:ss", "d'd 'hh'h'". The sign is
  // then left out.
  std::string ToString(std::string_view format = {}) const;
  std::string ToString(std::string_view format, const Culture&) const { return ToString(format); }

 private:
  std::int64_t _ticks = 0;
};

}  // namespace Engine
