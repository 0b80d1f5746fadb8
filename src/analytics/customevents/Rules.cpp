/*
 * Decides whether a remote rule holds for a player. ValueOf fetches the figure, Rule compares it
 * with its bounds, and ComposedRule joins such results; nothing is remembered between checks.
 */
#include "analytics/customevents/Rules.h"

#include <algorithm>

#include "engine/values/Text.h"

namespace Quillon::CustomEvents {

namespace {

double ValueOf(Metric metric, const ICustomEventLib& player) {
  switch (metric) {
    case Metric::LaunchDays:
      return static_cast<double>(player.TotalDailySessions());
    case Metric::MinutesPlayed:
      return static_cast<double>(player.TotalMinutesPlayed());
    case Metric::Launches:
      return static_cast<double>(player.NumSessionsPlayedSinceInstallation());
    case Metric::EndGameScreen:
      return static_cast<double>(player.TotalEndGame());
    case Metric::InterstitialRatio:
      return player.InterstitialRatio();
    case Metric::AllAdsRatio:
      return player.AllAdsRatio();
    case Metric::DaysAfterInstall:
      return player.NumDaysSinceInstallation();
    case Metric::AdRevenue:
      // From millionths to whole units: 2'500'000 becomes 2.5.
      return static_cast<double>(player.CumulativeLtv()) * 1e-6;
  }
  return -1;
}

}  // namespace

bool Rule::Check(const ICustomEventLib& player) const {
  // Narrowed to the type of the bounds: 100'000 millionths must meet a minimum of 0.1, which as a
  // float is slightly above the double.
  const auto value = static_cast<float>(ValueOf(Metric, player));
  if (MaxValue <= 0) return value >= MinValue;
  // With 3 and 7 as bounds, 3 passes and 7 doesn't.
  return value < MaxValue && (MinValue <= 0 || value >= MinValue);
}

bool ComposedRule::Check(const ICustomEventLib& player) const {
  const auto holds = [&](const std::optional<Rule>& rule) { return rule && rule->Check(player); };
  const auto allHold = [&](const std::optional<ListOfRule>& list) {
    // An empty list holds, leaving the limit to decide; having no lists at all never does.
    return list && std::ranges::all_of(*list, holds);
  };
  return holds(Limit) && std::ranges::any_of(Conditions, allHold);
}

bool ComposedRule::operator==(const ComposedRule& other) const {
  return Engine::Text::EqualsIgnoreCase(Name, other.Name);
}

}  // namespace Quillon::CustomEvents
