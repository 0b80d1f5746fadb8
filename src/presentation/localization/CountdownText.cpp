/*
 * Writes a time span as numbers with short unit words from LocalizationController. Of splits the
 * span once and lets the style choose the units; the small helpers above it join a number to its
 * word.
 */
#include "presentation/localization/CountdownText.h"

#include "presentation/localization/LocalizationController.h"

namespace Brisoka::Localization::Helpers {

using Core::LocalizationController;

namespace {

std::string Days(int count) {
  return std::to_string(count) + LocalizationController::GetDayWordShortLocalization();
}
std::string Hours(int count) {
  return std::to_string(count) + LocalizationController::GetHourWordShortLocalization();
}
std::string Minutes(int count) {
  return std::to_string(count) + LocalizationController::GetMinuteWordShortLocalization();
}
std::string Seconds(int count) {
  return std::to_string(count) + LocalizationController::GetSecondsWordShortLocalization();
}

// Leaves out a part that is zero: 45 gives 45m, 90 gives 1h 30m and 120 gives 2h.
std::string Amount(int minutes) {
  const int hours = minutes / 60, rest = minutes % 60;
  if (hours == 0) return Minutes(rest);
  return rest == 0 ? Hours(hours) : Hours(hours) + " " + Minutes(rest);
}

}  // namespace

std::string CountdownText::Of(Engine::TimeSpan time, CountdownStyle style) {
  const int days = time.Days(), hours = time.Hours(), minutes = time.Minutes(), seconds = time.Seconds();
  // Whole minutes of the entire span, days included: 1 day and 1 hour make 1500, which Amount
  // writes as 25h, while hours holds just 1.
  const int allMinutes = static_cast<int>(time.TotalMinutes());
  switch (style) {
    case CountdownStyle::DaysToSeconds:
      if (days > 0) return Days(days) + " " + Hours(hours);
      return hours > 0 ? Hours(hours) + " " + Minutes(minutes) : Minutes(minutes) + " " + Seconds(seconds);
    case CountdownStyle::HoursToSeconds:
      if (hours > 0) return Hours(hours) + " " + Minutes(minutes);
      return minutes > 0 ? Minutes(minutes) + " " + Seconds(seconds) : Seconds(seconds);
    case CountdownStyle::MinutesBegun:
      if (hours > 0) return Hours(hours) + " " + Minutes(minutes);
      // The minute that is running counts as a full one, so 4 minutes 10 seconds give 5m; below
      // one minute the seconds are shown.
      return minutes > 0 ? Minutes(minutes + 1) : Seconds(seconds);
    case CountdownStyle::AllUnits:
      return Hours(hours) + " " + Minutes(minutes) + " " + Seconds(seconds);
    case CountdownStyle::Amount:
      return Amount(allMinutes);
    case CountdownStyle::AmountInLongWords:
      // From an hour on this equals Amount; the longer word, set off by a space, is for shorter
      // times.
      if (allMinutes >= 60) return Amount(allMinutes);
      return std::to_string(allMinutes) + " " + LocalizationController::Get("lc_date_minute_short2", "min");
    case CountdownStyle::LargestUnit:
      if (allMinutes >= 60) return Hours(allMinutes / 60);
      return minutes > 0 ? Minutes(minutes) : Seconds(seconds);
  }
  // Each named style returns above, so this is reached by a value cast from outside the enum.
  throw Engine::OutOfRangeError("style");
}

}  // namespace Brisoka::Localization::Helpers
