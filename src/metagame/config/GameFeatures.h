#pragma once

namespace Metagame {

// What this game has, derived from the configuration at the first question and fixed from then on.
class GameFeatures {
 public:
  static bool BoosterPanelEnabled();
  static bool LivesEnabled();
  static bool BottomNavigationEnabled();
  static bool WisdomFeature();
  static bool HasCoins();
  static bool CountdownTimeEnabled();
  static void UpdateCountdownTimerFeature(bool enabled);  // the one switch that changes during a run
};

}  // namespace Metagame
