#pragma once

#include <optional>
#include <string>
#include <vector>

#include "analytics/customevents/ICustomEventLib.h"

namespace Quillon::CustomEvents {

enum class Metric {
  LaunchDays,
  MinutesPlayed,
  Launches,
  EndGameScreen,
  InterstitialRatio,
  AllAdsRatio,
  DaysAfterInstall,
  AdRevenue
};
BOOST_DESCRIBE_ENUM(Metric, LaunchDays, MinutesPlayed, Launches, EndGameScreen, InterstitialRatio,
                    AllAdsRatio, DaysAfterInstall, AdRevenue)

// A metric lies from MinValue up to, but not at, MaxValue. A bound that is not above 0 doesn't count, unless
// both are like that: then the lower one does.
struct Rule {
  CustomEvents::Metric Metric = CustomEvents::Metric::LaunchDays;
  float MinValue = -1, MaxValue = -1;

  bool Check(const ICustomEventLib& player) const;
};
BOOST_DESCRIBE_STRUCT(Rule, (), (Metric, MinValue, MaxValue))

using ListOfRule = std::vector<std::optional<Rule>>;

// Holds when its limit holds, and all the rules of one of its lists. What the remote record leaves out or
// gives as null never holds.
struct ComposedRule {
  std::string Name;  // of the event
  std::vector<std::optional<ListOfRule>> Conditions;
  std::optional<Rule> Limit;

  bool Check(const ICustomEventLib& player) const;
  bool operator==(const ComposedRule& other) const;  // by name, in any case
};
BOOST_DESCRIBE_STRUCT(ComposedRule, (), (Name, Conditions, Limit))

struct RemoteConfiguration {
  bool ShouldSendLtvParam = false;  // the events tell what the player has earned us
  std::vector<ComposedRule> Conditions;
};
BOOST_DESCRIBE_STRUCT(RemoteConfiguration, (), (ShouldSendLtvParam, Conditions))

}  // namespace Quillon::CustomEvents
