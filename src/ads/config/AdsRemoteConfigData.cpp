/*
 * Answers questions about the remote record where values may be missing: Resolve fills gaps in the
 * timers, and the two lookups find an interstitial's probability by enum or by event name.
 */
#include "ads/config/AdsRemoteConfigData.h"

namespace Ads {

TimerData TimerData::Resolve(const TimerData& defaults) const {
  TimerData resolved;
  // Pointers to members let one loop treat all the timers alike. A timer added to the struct must
  // be added here too, or it stays empty in the result.
  for (auto timer : {&TimerData::FooterRefresh, &TimerData::FooterTryAgain, &TimerData::MrecRefresh,
                     &TimerData::MrecTryAgain, &TimerData::InterstitialTryAgain, &TimerData::RewardedTryAgain,
                     &TimerData::Rewarded2TryAgain}) {
    // With a default of 60, its own 30 gives 30 and an absent one gives 60; absent in both gives
    // 0. A present 0 counts as a value and wins over the default.
    resolved.*timer = (this->*timer).value_or((defaults.*timer).value_or(0));
  }
  return resolved;
}

float AdsRemoteConfigData::GetInterstitialProbability(InterstitialShowEvent event) const {
  using enum InterstitialShowEvent;
  switch (event) {
    case NewGame:
      return NewGameInterstitialProbability;
    case EndGameBeforeResults:
      return EndGameBeforeResultsInterstitialProbability;
    case EndGameAfterResults:
      return EndGameAfterResultsInterstitialProbability;
    case EndRoundBeforeResults:
      return EndRoundBeforeResultsInterstitialProbability;
    case EndRoundAfterResults:
      return EndRoundAfterResultsInterstitialProbability;
    case CloseMenu:
      return CloseMenuInterstitialProbability;
    case BackFromBackground:
      return BackFromBackgroundInterstitialProbability;
    case BackToMainMenu:
      return BackToMainMenuInterstitialProbability;
  }
  // An event without a case gets no interstitial.
  return 0;
}

std::optional<float> AdsRemoteConfigData::GetInterstitialProbability(const std::string& eventName) const {
  const auto found = InterstitialProbabilities.find(eventName);
  // Nullopt means the name is not listed, which a caller can tell from a listed 0.
  return found == InterstitialProbabilities.end() ? std::nullopt : std::optional(found->second);
}

}  // namespace Ads
