/*
 * Holds the settings by which the streak is switched on, unlocked and shown, and describes them to
 * Boost.Describe.
 */
#pragma once

#include "engine/objects/ObjectTemplate.h"
#include "screens/streak/AWinningStreakBehaviour.h"
#include "screens/tutorial/TutorialStep.h"

namespace Screens {

// A designer record.
struct WinningStreakConfiguration {
  bool isEnabled = false;
  int unlockLevel = 0;
  Engine::ObjectTemplate winningStreakActivationPanelPrefab, winningStreakInfoPanelPrefab;
  Engine::Record<TutorialStep> streakInfoTutorialStep;
  Engine::Record<AWinningStreakBehaviour> winningStreakBehaviour;
  std::vector<ItemStreakProperty> streakProperties;  // what the views show, by streak collectable
};
// Code that walks the members through Boost.Describe sees only those named here, so a new field
// must be added to this list too.
BOOST_DESCRIBE_STRUCT(WinningStreakConfiguration, (),
                      (isEnabled, unlockLevel, winningStreakActivationPanelPrefab,
                       winningStreakInfoPanelPrefab, streakInfoTutorialStep, winningStreakBehaviour,
                       streakProperties))

}  // namespace Screens
