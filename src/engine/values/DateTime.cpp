/*
 * Turns a count of ticks into calendar fields, week numbers, local or UTC time, stored bits and
 * text, and back again. Formatting and parsing share one path: WholePattern expands a standard
 * letter, SplitPattern cuts the pattern, and then ToString writes the parts or Reading takes them
 * off the text and builds the result. Time zone offsets come from Clock by way of OffsetAt, which
 * expects UTC ticks. The constructors keep the ticks between year 1 and year 9999, and the
 * calendar arithmetic relies on that.
 */
#include "engine/values/DateTime.h"

#include <fmt/format.h>

#include <algorithm>
#include <chrono>

#include "engine/base/Errors.h"
#include "engine/base/Time.h"
#include "engine/values/DatePattern.h"
#include "engine/values/Text.h"

namespace Engine {
namespace {

// Days from 1 January of year 1 to 1 January 1970, where the day count of std::chrono starts.
constexpr std::int64_t DaysBefore1970 = 719162;
// The lower 62 bits of the stored form; the kind takes the two above them.
constexpr std::uint64_t TicksMask = (1ULL << 62) - 1;
// Other characters in a pattern, such as ':' and '/', are literal text.
constexpr std::string_view Letters = "dMyHhmsfFtKzg";

std::chrono::year_month_day CalendarDay(std::int64_t ticks) {
  std::chrono::days days(ticks / TimeSpan::TicksPerDay - DaysBefore1970);
  return std::chrono::year_month_day(std::chrono::sys_days(days));
}

std::int64_t TicksOf(int year, int month, int day, int hour, int minute, int second) {
  auto in = [](int value, int least, int most) { return value >= least && value <= most; };
  // The order matters: DaysInMonth throws a different error for a bad month, so the month has to
  // be checked before the day.
  if (!in(year, 1, 9999) || !in(month, 1, 12) || !in(day, 1, DateTime::DaysInMonth(year, month)) ||
      !in(hour, 0, 23) || !in(minute, 0, 59) || !in(second, 0, 59)) {
    throw ArgumentError("Year, Month, and Day parameters describe an un-representable DateTime.");
  }
  using namespace std::chrono;
  sys_days date = std::chrono::year(year) / month / day;
  return (date.time_since_epoch().count() + DaysBefore1970) * TimeSpan::TicksPerDay +
         ((hour * 60LL + minute) * 60 + second) * TimeSpan::TicksPerSecond;
}

// The clamp is needed because ToUniversalTime asks for moments a day to either side, which can lie
// outside the calendar.
std::int64_t OffsetAt(std::int64_t utcTicks) {
  return Clock::Current().LocalOffsetTicks(
      std::clamp<std::int64_t>(utcTicks, 0, DateTime::MaxValue().Ticks()));
}

// One letter gives "+2", two give "+02" and three or more "+02:00". The sign is taken from the
// offset itself, because the hours and minutes come from its absolute size.
std::string OffsetText(TimeSpan offset, int letters) {
  TimeSpan size = offset.Abs();
  std::string hours =
      fmt::format("{}{:0{}}", offset < TimeSpan() ? '-' : '+', size.Hours(), std::min(letters, 2));
  return letters < 3 ? hours : hours + fmt::format(":{:02}", size.Minutes());
}

// The pattern behind a single letter, and the culture that it is written in.
std::string StandardPattern(char letter, const Culture*& culture) {
  const Culture& own = *culture;
  // These patterns also turn the caller's culture pointer to the invariant culture, so names must
  // be looked up through that pointer after the call and not through the culture first passed in.
  auto invariant = [&](const char* pattern) {
    culture = &Culture::Invariant();
    return std::string(pattern);
  };
  switch (letter) {
    case 'd':
      return own.shortDate;
    case 'D':
      return own.longDate;
    case 't':
      return own.shortTime;
    case 'T':
      return own.longTime;
    case 'f':
      return own.longDate + " " + own.shortTime;
    case 'F':
      return own.longDate + " " + own.longTime;
    case 'g':
      return own.shortDate + " " + own.shortTime;
    case 'G':
      return own.shortDate + " " + own.longTime;
    case 'M':
    case 'm':
      return "d MMMM";
    case 'Y':
    case 'y':
      return "MMMM yyyy";
    case 'O':
    case 'o':
      return invariant("yyyy-MM-dd'T'HH:mm:ss.fffffffK");
    case 's':
      return invariant("yyyy-MM-dd'T'HH:mm:ss");
    case 'u':
      return invariant("yyyy-MM-dd HH:mm:ss'Z'");
    case 'R':
    case 'r':
      return invariant("ddd, dd MMM yyyy HH:mm:ss 'GMT'");
    default:
      throw FormatError();
  }
}

// A single character is always a standard pattern. To use one custom letter alone, a format needs
// two characters, as in "%d", where SplitPattern drops the '%'.
std::string WholePattern(std::string_view format, const Culture*& culture) {
  if (format.empty()) {
    return StandardPattern('G', culture);
  }
  return format.size() == 1 ? StandardPattern(format[0], culture) : std::string(format);
}

// Takes the longest of the names that the text begins with; -1 when none fits.
template <std::size_t Count>
int TakeName(std::string_view& text, const std::array<std::string, Count>& names) {
  int best = -1;
  for (int i = 0; i < static_cast<int>(Count); ++i) {
    // An empty name would fit every text, so it is passed over. The longest match is wanted
    // because one name can be the beginning of another, which would leave its tail unread.
    if (!names[i].empty() && (best < 0 || names[i].size() > names[best].size()) &&
        Text::StartsWithIgnoreCase(text, names[i])) {
      best = i;
    }
  }
  if (best >= 0) {
    text.remove_prefix(std::min(text.size(), names[best].size()));
  }
  return best;
}

// What a text says about a moment, read part by part.
struct Reading {
  // The part not read yet; every successful step cuts its piece off the front.
  std::string_view text;
  const Culture& culture;
  // A field that the pattern doesn't mention keeps its start value, so a pattern of hours and
  // minutes alone gives a time on 1 January of year 1.
  int year = 1, month = 1, day = 1, hour = 0, minute = 0, second = 0;
  std::int64_t fraction = 0;
  // Empty unless the pattern has a 't'; the hour then counts from 0 to 23.
  std::optional<bool> afternoon;
  std::optional<std::int64_t> offset;  // ticks ahead of UTC
  bool isUtc = false;

  bool TakeText(std::string_view literal) {
    if (!text.starts_with(literal)) {
      return false;
    }
    text.remove_prefix(literal.size());
    return true;
  }

  // Accepts "Z", or a sign with hours and optional minutes: "+2", "+0200" and "+02:00" all mean
  // two hours. "-03:30" gives -210 minutes in ticks.
  bool TakeOffset() {
    if (TakeText("Z")) {
      isUtc = true;
      return true;
    }
    // Has to be looked at before TakeText removes the sign.
    bool behind = text.starts_with('-');
    int hours = 0, minutes = 0;
    if (!TakeText("+") && !TakeText("-")) {
      return false;
    }
    if (!TakeNumber(text, 1, 2, hours)) {
      return false;
    }
    bool marked = TakeText(":");
    // After a colon two digits of minutes are required; without one they may be missing.
    if (!TakeNumber(text, marked ? 2 : 0, 2, minutes) || hours > 14 || minutes > 59) {
      return false;
    }
    offset = (hours * 60 + minutes) * TimeSpan::TicksPerMinute * (behind ? -1 : 1);
    return true;
  }

  bool Take(const PatternPart& part) {
    // One letter accepts one or two digits, two letters insist on two.
    int least = std::min(part.count, 2);
    switch (part.letter) {
      case 'y':
        if (part.count > 2) {
          return TakeNumber(text, part.count, part.count, year);
        }
        if (!TakeNumber(text, least, 2, year)) {
          return false;
        }
        // Two digits mean 1950 to 2049: 49 becomes 2049 and 50 becomes 1950.
        year += year < 50 ? 2000 : 1900;
        return true;
      case 'M':
        if (part.count > 2) {
          // TakeName's -1 for no match becomes month 0 here. The full names are tried first in the
          // form used beside a day, then in the plain form.
          month = 1 + TakeName(text, part.count == 3 ? culture.shortMonths : culture.monthsInDay);
          if (month == 0 && part.count > 3) {
            month = 1 + TakeName(text, culture.months);
          }
          return month > 0;
        }
        return TakeNumber(text, least, 2, month);
      case 'd':
        if (part.count > 2) {
          // The name must be a known weekday, but it isn't compared with the date.
          return TakeName(text, part.count == 3 ? culture.shortDays : culture.days) >= 0;
        }
        return TakeNumber(text, least, 2, day);
      case 'H':
      case 'h':
        return TakeNumber(text, least, 2, hour);
      case 'm':
        return TakeNumber(text, least, 2, minute);
      case 's':
        return TakeNumber(text, least, 2, second);
      case 'f':
        return text.size() >= static_cast<std::size_t>(part.count) && TakeFraction(text, fraction);
      case 'F':
        // The fraction may be missing, so the outcome is ignored and only the digits are taken.
        return TakeFraction(text, fraction) || true;
      case 't': {
        // Index 0 is the morning name and index 1 the afternoon name.
        int half = TakeName(text, std::array{culture.am, culture.pm});
        afternoon = half == 1;
        return half >= 0;
      }
      case 'K':
        // Nothing left to read is accepted too and leaves the time without a kind.
        return text.empty() || TakeOffset();
      case 'z':
        return TakeOffset();
      default:
        return TakeText(part.literal);
    }
  }

  std::optional<DateTime> Result() const {
    int hours = hour;
    if (afternoon) {
      if (hour < 1 || hour > 12) {
        return std::nullopt;
      }
      // Hour 12 counts as 0 before the half day is added: 12 AM is 0, 12 PM is 12 and 3 PM is 15.
      hours = hour % 12 + (*afternoon ? 12 : 0);
    }
    try {
      DateTime time = DateTime(year, month, day, hours, minute, second).AddTicks(fraction);
      if (offset) {
        // The offset is how far the text is ahead of UTC, so it is subtracted: 14:00+02:00 is
        // 12:00 UTC, which is then turned into the device's local time.
        return time.AddTicks(-*offset).WithKind(DateTimeKind::Utc).ToLocalTime();
      }
      return isUtc ? time.WithKind(DateTimeKind::Utc) : time;
    } catch (const ArgumentError&) {
      return std::nullopt;  // no such day or hour
    }
  }
};

std::optional<DateTime> Read(std::string_view text, const std::string& pattern, const Culture& culture,
                             bool isUtc) {
  Reading reading{text, culture};
  // Set beforehand for patterns whose "GMT" or "Z" is quoted text, since matching a literal says
  // nothing about the kind.
  reading.isUtc = isUtc;
  std::vector<PatternPart> parts = SplitPattern(pattern, Letters);
  for (std::size_t i = 0; i < parts.size(); ++i) {
    // The point before an optional fraction is optional with it.
    bool pointOfFraction = parts[i].literal == "." && i + 1 < parts.size() && parts[i + 1].letter == 'F';
    if (pointOfFraction) {
      // A point must have digits behind it: "12:30:05" and "12:30:05.5" fit, "12:30:05." doesn't.
      if (reading.TakeText(".") && !TakeFraction(reading.text, reading.fraction)) {
        return std::nullopt;
      }
      // The fraction was handled together with its point, so its own part is skipped.
      ++i;
    } else if (!reading.Take(parts[i])) {
      return std::nullopt;
    }
  }
  // Leftover text counts as a mismatch. This keeps a date-only pattern from accepting a text that
  // goes on with a time.
  return reading.text.empty() ? reading.Result() : std::nullopt;
}

FormatError NotADate(std::string_view text) {
  return FormatError("String '" + std::string(text) + "' was not recognized as a valid DateTime.");
}

}  // namespace

DateTime::DateTime(std::int64_t ticks, DateTimeKind kind) : _ticks(ticks), _kind(kind) {
  // Results of additions and subtractions pass through here as well, so this is where leaving the
  // calendar is noticed.
  if (ticks < 0 || ticks > MaximumTicks) {
    throw OutOfRangeError("ticks");
  }
}

DateTime::DateTime(int year, int month, int day, int hour, int minute, int second, DateTimeKind kind)
    : _ticks(TicksOf(year, month, day, hour, minute, second)), _kind(kind) {}

DateTime DateTime::UtcNow() {
  return DateTime(Clock::Current().UtcTicks(), DateTimeKind::Utc);
}

DateTime DateTime::Now() {
  return UtcNow().ToLocalTime();
}

int DateTime::Year() const {
  return static_cast<int>(CalendarDay(_ticks).year());
}
int DateTime::Month() const {
  return static_cast<int>(static_cast<unsigned>(CalendarDay(_ticks).month()));
}
int DateTime::Day() const {
  return static_cast<int>(static_cast<unsigned>(CalendarDay(_ticks).day()));
}

int DateTime::DayOfYear() const {
  // Days() drops the time of day, so any hour of 1 January gives 0 + 1.
  return (*this - DateTime(Year(), 1, 1)).Days() + 1;
}

int DateTime::WeekOfYear(WeekRule rule, Engine::DayOfWeek firstDay) const {
  int day = DayOfYear() - 1;
  int newYear = static_cast<int>(DateTime(Year(), 1, 1).DayOfWeek());
  int first = static_cast<int>(firstDay);
  if (rule == WeekRule::FirstDay) {
    // Week 1 starts on 1 January however short it is; the bracket counts the days of that week
    // that fall in the old year. With 1 January on a Wednesday and weeks from Monday it is 2, so 5
    // January is (4 + 2) / 7 + 1 = 1 and 6 January is week 2.
    return (day + (newYear - first + 7) % 7) / 7 + 1;
  }
  int start = (first - newYear + 7) % 7;  // days from 1 January to the start of week 1
  // The days before `start` form a week of their own if there are at least four. With 1 January on
  // a Wednesday and weeks from Monday, start is 5 and becomes -2, so week 1 begins on 30 December.
  if (rule == WeekRule::FirstFourDayWeek && start >= 4) {
    start -= 7;
  }
  if (day >= start) {
    return (day - start) / 7 + 1;
  }
  if (Year() == 1) {
    return 53;  // there is no year before
  }
  // The day belongs to the last week of the old year. The call goes only one level deep, because
  // 31 December is always past the start of week 1.
  return DateTime(Year() - 1, 12, 31).WeekOfYear(rule, firstDay);
}

int DateTime::IsoWeekOfYear() const {
  // The Thursday of a week decides its year.
  int weekday = (static_cast<int>(DayOfWeek()) + 6) % 7;
  // Counting from Monday as 0, this moves to the Thursday of the same week. Friday, 1 January 2021
  // goes to 31 December 2020, day 366, which gives 365 / 7 + 1 = week 53.
  return (AddDays(3 - weekday).DayOfYear() - 1) / 7 + 1;
}

int DateTime::DaysInMonth(int year, int month) {
  if (month < 1 || month > 12) {
    throw OutOfRangeError("month");
  }
  auto last = std::chrono::year(year) / month / std::chrono::last;
  return static_cast<int>(static_cast<unsigned>(last.day()));
}

DateTime DateTime::AddMonths(int months) const {
  // Months counted from year 0 in 64 bits, so that no int can overflow the sum. January 2024 less
  // one month is 24287, which splits into year 2023 and remainder 11, December.
  std::int64_t month = Year() * 12LL + Month() - 1 + months;
  int year = static_cast<int>(month / 12);
  // Also stops negative totals before their remainder would be used as a month.
  if (year < 1 || year > 9999) {
    throw OutOfRangeError("months");
  }
  int monthOfYear = static_cast<int>(month % 12) + 1;
  int day = std::min(Day(), DaysInMonth(year, monthOfYear));
  // Adding the time of day back keeps the ticks below a second, which the constructor by fields
  // can't take.
  return DateTime(year, monthOfYear, day).WithKind(_kind) + TimeOfDay();
}

DateTime DateTime::AddYears(int years) const {
  // Keeps years * 12 within an int; a step this large leaves the calendar from any year anyway.
  if (years < -10000 || years > 10000) {
    throw OutOfRangeError("years");
  }
  return AddMonths(years * 12);
}

DateTime DateTime::operator+(TimeSpan span) const {
  std::int64_t ticks;
  // Catches a sum beyond 64 bits; the constructor then checks the calendar's range. The kind
  // carries over, the _beforeClockChange mark doesn't.
  if (__builtin_add_overflow(_ticks, span.Ticks(), &ticks)) {
    throw OutOfRangeError("span");
  }
  return DateTime(ticks, _kind);
}

DateTime DateTime::operator-(TimeSpan span) const {
  std::int64_t ticks;
  if (__builtin_sub_overflow(_ticks, span.Ticks(), &ticks)) {
    throw OutOfRangeError("span");
  }
  return DateTime(ticks, _kind);
}

DateTime DateTime::ToLocalTime() const {
  if (_kind == DateTimeKind::Local) {
    return *this;
  }
  std::int64_t ticks = _ticks + OffsetAt(_ticks);
  DateTime local(std::clamp<std::int64_t>(ticks, 0, MaximumTicks), DateTimeKind::Local);
  // Converting back without the mark picks the later of two possible moments. If offsets go from
  // +2 to +1, 00:30 UTC is 02:30 local and comes back as 01:30 UTC; being later, it shows that
  // this was the first 02:30.
  if (local.ToUniversalTime() > *this) {
    local._beforeClockChange = true;
  }
  return local;
}

DateTime DateTime::ToUniversalTime() const {
  if (_kind == DateTimeKind::Utc) {
    return *this;
  }
  // Around a change of the clock a local time can mean two moments or none: winter time is then assumed,
  // unless this time is known to come from before the change.
  std::int64_t before = OffsetAt(_ticks - TimeSpan::TicksPerDay);
  std::int64_t after = OffsetAt(_ticks + TimeSpan::TicksPerDay);
  std::int64_t offset = before;
  // Equal offsets a day before and a day after mean that no change needs to be resolved here.
  if (before != after) {
    // An offset fits when the UTC moment that it leads to really has that offset. If just one
    // fits, the local time is unambiguous.
    bool fitsBefore = OffsetAt(_ticks - before) == before;
    bool fitsAfter = OffsetAt(_ticks - after) == after;
    if (fitsBefore != fitsAfter) {
      offset = fitsBefore ? before : after;
    } else {
      // Both fit in an hour that comes twice, neither in one that is skipped. The larger offset
      // gives the earlier moment, hence max for a time from before the change.
      offset = _beforeClockChange ? std::max(before, after) : std::min(before, after);
    }
  }
  return DateTime(std::clamp<std::int64_t>(_ticks - offset, 0, MaximumTicks), DateTimeKind::Utc);
}

TimeSpan DateTime::LocalOffset() const {
  // Goes through UTC because OffsetAt is asked by UTC moment; a time without a kind is treated as
  // local.
  return TimeSpan(OffsetAt(ToUniversalTime()._ticks));
}

std::int64_t DateTime::ToBinary() const {
  std::int64_t ticks = _ticks;
  if (_kind == DateTimeKind::Local) {
    ticks -= LocalOffset().Ticks();  // may go below zero near year 1; the mask keeps that readable
  }
  // The enum's values become part of the stored form: 0 unspecified, 1 UTC, 2 local. Reordering
  // DateTimeKind would change the meaning of saved data.
  return static_cast<std::int64_t>((static_cast<std::uint64_t>(ticks) & TicksMask) |
                                   (static_cast<std::uint64_t>(_kind) << 62));
}

DateTime DateTime::FromBinary(std::int64_t data) {
  auto bits = static_cast<std::uint64_t>(data);
  auto ticks = static_cast<std::int64_t>(bits & TicksMask);
  // Only the top bit decides, so the cast at the end sees nothing but 0 or 1.
  bool isLocal = bits >> 63;
  // A negative count wraps to just below 2^62 under the mask: -1 is stored as TicksMask. Values
  // within a day of that top are therefore turned back into negative ones.
  if (isLocal && ticks > static_cast<std::int64_t>(TicksMask) - TimeSpan::TicksPerDay) {
    ticks -= static_cast<std::int64_t>(TicksMask) + 1;  // before year 1 in UTC
    return DateTime(std::max<std::int64_t>(ticks + OffsetAt(0), 0), DateTimeKind::Local);
  }
  if (ticks > MaximumTicks) {
    throw ArgumentError(
        "The binary data must result in a DateTime with ticks between DateTime.MinValue.Ticks and "
        "DateTime.MaxValue.Ticks. (Parameter 'dateData')");
  }
  if (isLocal) {
    // The conversion uses the time zone in force now and also restores the mark for the first of
    // two equal hours.
    return DateTime(ticks, DateTimeKind::Utc).ToLocalTime();
  }
  return DateTime(ticks, static_cast<DateTimeKind>(bits >> 62));
}

std::string DateTime::ToString(std::string_view format, const Culture& culture) const {
  // WholePattern may turn this to the invariant culture, so names are read through it from here
  // on.
  const Culture* names = &culture;
  std::vector<PatternPart> parts = SplitPattern(WholePattern(format, names), Letters);
  // A day number in the pattern, "d" or "dd" but not a weekday name, selects the month names that
  // go with a day.
  bool hasDay = std::any_of(parts.begin(), parts.end(),
                            [](const PatternPart& part) { return part.letter == 'd' && part.count < 3; });
  std::string result;
  auto number = [&](int value, int digits) { result += fmt::format("{:0{}}", value, digits); };
  for (const PatternPart& part : parts) {
    int digits = std::min(part.count, 2);
    switch (part.letter) {
      case 'd':
        if (part.count > 2) {
          result += (part.count == 3 ? names->shortDays : names->days)[static_cast<int>(DayOfWeek())];
        } else {
          number(Day(), digits);
        }
        break;
      case 'M':
        if (part.count > 2) {
          const auto& whole = hasDay ? names->monthsInDay : names->months;
          result += (part.count == 3 ? names->shortMonths : whole)[Month() - 1];
        } else {
          number(Month(), digits);
        }
        break;
      case 'y':
        // Up to two letters give the year within its century, 2005 as "5" or "05"; more give the
        // whole year, padded to the number of letters.
        number(part.count > 2 ? Year() : Year() % 100, part.count);
        break;
      case 'H':
        number(Hour(), digits);
        break;
      case 'h':
        // Maps 0 to 12, 12 to 12 and 13 to 1.
        number((Hour() + 11) % 12 + 1, digits);
        break;
      case 'm':
        number(Minute(), digits);
        break;
      case 's':
        number(Second(), digits);
        break;
      case 'f':
      case 'F': {
        std::string fraction =
            SecondFraction(_ticks % TimeSpan::TicksPerSecond, part.count, part.letter == 'F');
        // An 'F' fraction of zeros is empty and takes the point before it along: "ss.FFF" writes
        // "05", not "05.".
        if (fraction.empty() && result.ends_with('.')) {
          result.pop_back();
        }
        result += fraction;
        break;
      }
      case 't': {
        const std::string& half = Hour() < 12 ? names->am : names->pm;
        result += part.count == 1 ? Text::Left(half, 1) : half;
        break;
      }
      case 'K':
        // A time without a kind writes nothing here, so that reading the text back gives no kind
        // either.
        if (_kind == DateTimeKind::Utc) {
          result += 'Z';
        } else if (_kind == DateTimeKind::Local) {
          result += OffsetText(LocalOffset(), 3);
        }
        break;
      case 'z':
        result += OffsetText(_kind == DateTimeKind::Utc ? TimeSpan() : LocalOffset(), part.count);
        break;
      case 'g':
        result += "A.D.";
        break;
      default:
        result += part.literal;
    }
  }
  return result;
}

std::optional<DateTime> DateTime::TryParse(std::string_view text, const Culture& culture) {
  struct Form {
    std::string pattern;
    const Culture& culture;
    bool isUtc = false;
  };
  const Culture& invariant = Culture::Invariant();
  // The first form that fits wins, so the order sets the meaning: "03/04/2024" follows the
  // culture's short date if that fits, and month before day only otherwise. The forms with K read
  // a zone from the text, while the one with 'GMT' has to state UTC itself.
  const Form forms[] = {
      {"yyyy-M-d'T'H:m:s.FK", invariant},
      {"yyyy-M-d H:m:s.FK", invariant},
      {"yyyy-M-d'T'H:mK", invariant},
      {"yyyy-M-d H:mK", invariant},
      {"yyyy-M-d", invariant},
      {"ddd, d MMM yyyy H:m:s 'GMT'", invariant, true},
      {culture.shortDate + " " + culture.longTime, culture},
      {culture.shortDate + " " + culture.shortTime, culture},
      {culture.shortDate, culture},
      {"M/d/yyyy H:m:s", invariant},
      {"M/d/yyyy H:m", invariant},
      {"M/d/yyyy", invariant},
  };
  std::string_view trimmed = Text::Trim(text);
  for (const Form& form : forms) {
    if (auto time = Read(trimmed, form.pattern, form.culture, form.isUtc)) {
      return time;
    }
  }
  return std::nullopt;
}

DateTime DateTime::Parse(std::string_view text, const Culture& culture) {
  if (auto time = TryParse(text, culture)) {
    return *time;
  }
  throw NotADate(text);
}

std::optional<DateTime> DateTime::TryParseExact(std::string_view text, std::string_view format,
                                                const Culture& culture) {
  const Culture* names = &culture;
  std::string pattern = WholePattern(format, names);
  // The text must fit as it stands, untrimmed. These formats write their zone as quoted text, so
  // Read is told that they mean UTC. A malformed format still throws FormatError; an empty result
  // only means that the text didn't fit.
  return Read(text, pattern, *names, format == "r" || format == "R" || format == "u");
}

DateTime DateTime::ParseExact(std::string_view text, std::string_view format, const Culture& culture) {
  if (auto time = TryParseExact(text, format, culture)) {
    return *time;
  }
  throw NotADate(text);
}

}  // namespace Engine
