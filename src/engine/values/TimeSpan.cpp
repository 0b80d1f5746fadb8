#include "engine/values/TimeSpan.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>

#include "engine/base/Errors.h"
#include "engine/values/DatePattern.h"

namespace Engine {
namespace {

const char* const TooLong = "TimeSpan overflowed because the duration is too long.";

TimeSpan FromWholeMilliseconds(double milliseconds) {
  double rounded = std::round(milliseconds);
  if (std::isnan(rounded)) {
    throw ArgumentError("TimeSpan does not accept floating point Not-a-Number values.");
  }
  constexpr double Limit = static_cast<double>(INT64_MAX / TimeSpan::TicksPerMillisecond);
  if (std::abs(rounded) > Limit) {
    throw OverflowError(TooLong);
  }
  return TimeSpan(static_cast<std::int64_t>(rounded) * TimeSpan::TicksPerMillisecond);
}

// Without the sign, which the smallest value can't lose as a signed number.
std::uint64_t Magnitude(std::int64_t ticks) {
  return ticks < 0 ? 0 - static_cast<std::uint64_t>(ticks) : static_cast<std::uint64_t>(ticks);
}

struct Parts {
  explicit Parts(std::int64_t ticks) {
    std::uint64_t rest = Magnitude(ticks);
    fraction = static_cast<std::int64_t>(rest % TimeSpan::TicksPerSecond);
    rest /= TimeSpan::TicksPerSecond;
    seconds = static_cast<int>(rest % 60);
    minutes = static_cast<int>(rest / 60 % 60);
    hours = static_cast<int>(rest / 3600 % 24);
    days = static_cast<int>(rest / 86400);
  }
  int days, hours, minutes, seconds;
  std::int64_t fraction;
};

}  // namespace

TimeSpan::TimeSpan(int days, int hours, int minutes, int seconds, int milliseconds) {
  std::int64_t total = ((days * 24LL + hours) * 60 + minutes) * 60 + seconds;
  if (__builtin_mul_overflow(total * 1000 + milliseconds, TicksPerMillisecond, &_ticks)) {
    throw OverflowError(TooLong);
  }
}

TimeSpan TimeSpan::FromDays(double days) {
  return FromWholeMilliseconds(days * 86'400'000);
}
TimeSpan TimeSpan::FromHours(double hours) {
  return FromWholeMilliseconds(hours * 3'600'000);
}
TimeSpan TimeSpan::FromMinutes(double minutes) {
  return FromWholeMilliseconds(minutes * 60'000);
}
TimeSpan TimeSpan::FromSeconds(double seconds) {
  return FromWholeMilliseconds(seconds * 1000);
}
TimeSpan TimeSpan::FromMilliseconds(double milliseconds) {
  return FromWholeMilliseconds(milliseconds);
}

TimeSpan TimeSpan::operator+(TimeSpan other) const {
  std::int64_t sum;
  if (__builtin_add_overflow(_ticks, other._ticks, &sum)) {
    throw OverflowError(TooLong);
  }
  return TimeSpan(sum);
}

TimeSpan TimeSpan::operator-(TimeSpan other) const {
  std::int64_t difference;
  if (__builtin_sub_overflow(_ticks, other._ticks, &difference)) {
    throw OverflowError(TooLong);
  }
  return TimeSpan(difference);
}

TimeSpan TimeSpan::operator*(double factor) const {
  double ticks = std::round(static_cast<double>(_ticks) * factor);
  if (!(std::abs(ticks) < 0x1p63)) {
    throw OverflowError(TooLong);
  }
  return TimeSpan(static_cast<std::int64_t>(ticks));
}

std::string TimeSpan::ToString(std::string_view format) const {
  Parts time(_ticks);
  const char* sign = _ticks < 0 ? "-" : "";
  if (format.empty() || format == "c" || format == "t" || format == "T") {
    std::string days = time.days ? fmt::format("{}.", time.days) : "";
    std::string fraction = time.fraction ? "." + SecondFraction(time.fraction, 7, false) : "";
    return fmt::format("{}{}{:02}:{:02}:{:02}{}", sign, days, time.hours, time.minutes, time.seconds,
                       fraction);
  }
  if (format == "g") {
    std::string days = time.days ? fmt::format("{}:", time.days) : "";
    std::string fraction = time.fraction ? "." + SecondFraction(time.fraction, 7, true) : "";
    return fmt::format("{}{}{}:{:02}:{:02}{}", sign, days, time.hours, time.minutes, time.seconds, fraction);
  }
  if (format.size() == 1) {
    throw FormatError();
  }

  std::string result;
  // Every other character must be escaped, so that a forgotten backslash is noticed.
  for (std::size_t i = 0; i < format.size(); ++i) {
    if (format[i] == '\\') {
      ++i;
    } else if (format[i] == '\'' || format[i] == '"') {
      i = std::min(format.find(format[i], i + 1), format.size());
    } else if (std::string_view("dhmsfF%").find(format[i]) == std::string_view::npos) {
      throw FormatError();
    }
  }
  for (const PatternPart& part : SplitPattern(format, "dhmsfF")) {
    switch (part.letter) {
      case 'd':
        result += fmt::format("{:0{}}", time.days, part.count);
        break;
      case 'h':
        result += fmt::format("{:0{}}", time.hours, part.count);
        break;
      case 'm':
        result += fmt::format("{:0{}}", time.minutes, part.count);
        break;
      case 's':
        result += fmt::format("{:0{}}", time.seconds, part.count);
        break;
      case 'f':
      case 'F':
        result += SecondFraction(time.fraction, part.count, part.letter == 'F');
        break;
      default:
        result += part.literal;
    }
  }
  return result;
}

}  // namespace Engine
