/*
 * Holds the remotely tunable advertisement settings as plain structs. Ids and timers are optional,
 * so that absent can be told from set: FillConfig then falls back to the build's ids and Resolve
 * to default timers. The other fields carry their fallback as an initialiser. Each struct is also
 * described to Boost.Describe, which lets generic code go through its members by name.
 */
#pragma once

#include <map>
#include <optional>
#include <string>

#include "ads/AdTypes.h"
#include "framework/AppDeclination.h"

namespace Ads {

// Ids in place of the build's. An empty one switches its unit off.
struct AdUnitData {
  // Three states each: absent keeps the build's id, text replaces it, and empty replaces it with
  // nothing.
  std::optional<std::string> Footer, Mrec, Interstitial, FastInterstitial, Rewarded, FastRewarded, Rewarded2,
      FastRewarded2;
};
// Must be kept in step with the struct: a member missing from this list still compiles but is
// invisible to code that works through the description.
BOOST_DESCRIBE_STRUCT(AdUnitData, (),
                      (Footer, Mrec, Interstitial, FastInterstitial, Rewarded, FastRewarded, Rewarded2,
                       FastRewarded2))

// Seconds until a banner is refreshed, and until a failed load is tried again.
struct TimerData {
  // May have gaps as received; use the result of Resolve where a number is needed.
  std::optional<float> FooterRefresh, FooterTryAgain, MrecRefresh, MrecTryAgain, InterstitialTryAgain,
      RewardedTryAgain, Rewarded2TryAgain;

  // With all seven present: its own, else the default, else 0.
  TimerData Resolve(const TimerData& defaults) const;
};
BOOST_DESCRIBE_STRUCT(TimerData, (),
                      (FooterRefresh, FooterTryAgain, MrecRefresh, MrecTryAgain, InterstitialTryAgain,
                       RewardedTryAgain, Rewarded2TryAgain))

// Everything about advertisements that can be tuned from afar.
struct AdsRemoteConfigData {
  static constexpr const char* RemoteConfigKey = "AdsConfig";
  // About four times in five.
  static constexpr float DefaultInterstitialProbability = 0.8f;

  Quillon::AdsMediationType MediationType = Quillon::AdsMediationType::None;  // None: the build's

  // Zero sets no minimum.
  int MinDaysSinceInstall = 0, MinGamesStartedSinceInstall = 0, MinAppLaunchesSinceInstall = 0;
  float MinSecondsBetweenInterstitials = 10;
  // Probabilities run from 0, never, to 1, every time. Unless tuned, only a new game and the end
  // of a game before its results have a chance; the other moments start at 0.
  float NewGameInterstitialProbability = DefaultInterstitialProbability;
  float EndGameBeforeResultsInterstitialProbability = DefaultInterstitialProbability;
  float EndGameAfterResultsInterstitialProbability = 0;
  float EndRoundBeforeResultsInterstitialProbability = 0;
  float EndRoundAfterResultsInterstitialProbability = 0;
  float CloseMenuInterstitialProbability = 0;
  float BackToMainMenuInterstitialProbability = 0;
  float BackFromBackgroundInterstitialProbability = 0;
  std::map<std::string, int> InterstitialEvents;  // every how many-th time
  // By event name, apart from the fixed fields above: the overload that takes a name looks only
  // here, and the one that takes the enum only there.
  std::map<std::string, float> InterstitialProbabilities;

  // The second set goes into the config only when FillConfig is told to start Amazon.
  AdUnitData AdUnits, AmazonAdUnits;
  TimerData Timers;

  float GetInterstitialProbability(InterstitialShowEvent event) const;
  std::optional<float> GetInterstitialProbability(const std::string& eventName) const;
};
// A new setting needs its entry here as well as its field above.
BOOST_DESCRIBE_STRUCT(AdsRemoteConfigData, (),
                      (MediationType, MinDaysSinceInstall, MinGamesStartedSinceInstall,
                       MinAppLaunchesSinceInstall, MinSecondsBetweenInterstitials,
                       NewGameInterstitialProbability, EndGameBeforeResultsInterstitialProbability,
                       EndGameAfterResultsInterstitialProbability,
                       EndRoundBeforeResultsInterstitialProbability,
                       EndRoundAfterResultsInterstitialProbability, CloseMenuInterstitialProbability,
                       BackToMainMenuInterstitialProbability, BackFromBackgroundInterstitialProbability,
                       InterstitialEvents, InterstitialProbabilities, AdUnits, AmazonAdUnits, Timers))

}  // namespace Ads
