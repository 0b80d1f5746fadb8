/*
 * Answers questions about the game's features from one set of switches, filled from the
 * configuration. Lives, the booster panel and the bottom navigation go together, and the wisdom
 * feature is their exact opposite. Only the countdown can be switched later.
 */
#include "metagame/config/GameFeatures.h"

#include "engine/base/Run.h"
#include "metagame/config/GameConfiguration.h"
#include "metagame/time/TimerConfiguration.h"

namespace Metagame {
namespace {

struct FeatureSwitches {
  // Any strategy other than AD counts as not living on ads.
  const bool livesOnAds = GameConfiguration::Get().MonetizationStrategy == MonetizationStrategy::AD;
  const bool hasCoins = GameConfiguration::Get().HasCoins;
  // Can be dereferenced because GameConfiguration::Get() fills in a default when the record names
  // no timer configuration.
  bool countdown = GameConfiguration::Get().TimerConfiguration->countdownTime;
};

Engine::RunLocal<FeatureSwitches> switches;

}  // namespace

bool GameFeatures::BoosterPanelEnabled() {
  return !switches->livesOnAds;
}

bool GameFeatures::LivesEnabled() {
  return !switches->livesOnAds;
}

bool GameFeatures::BottomNavigationEnabled() {
  return !switches->livesOnAds;
}

bool GameFeatures::WisdomFeature() {
  return switches->livesOnAds;
}

bool GameFeatures::HasCoins() {
  return switches->hasCoins;
}

bool GameFeatures::CountdownTimeEnabled() {
  return switches->countdown;
}

// Changes the switch only; the timer configuration record keeps its own value.
void GameFeatures::UpdateCountdownTimerFeature(bool enabled) {
  switches->countdown = enabled;
}

}  // namespace Metagame
