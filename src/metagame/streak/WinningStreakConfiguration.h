/*
 * Gathers the designers' settings for the winning streak: when it applies, what it shows and which
 * rule counts it.
 */
#pragma once

#include "engine/objects/ObjectTemplate.h"
#include "metagame/streak/AWinningStreakBehaviour.h"
#include "metagame/tutorial/TutorialStep.h"

namespace Metagame {

// A designer record.
struct WinningStreakConfiguration {
  bool isEnabled = false;
  // Compared with the global level index; the level with this very index is already active.
  int unlockLevel = 0;
  Engine::ObjectTemplate winningStreakActivationPanelPrefab, winningStreakInfoPanelPrefab;
  Engine::Record<TutorialStep> streakInfoTutorialStep;
  // The controller binds to the rule in its constructor without looking at isEnabled, so it is
  // needed even when the streak is off.
  Engine::Record<AWinningStreakBehaviour> winningStreakBehaviour;
  std::vector<ItemStreakProperty> streakProperties;  // what the views show; the rule has its own
};
BOOST_DESCRIBE_STRUCT(WinningStreakConfiguration, (),
                      (isEnabled, unlockLevel, winningStreakActivationPanelPrefab,
                       winningStreakInfoPanelPrefab, streakInfoTutorialStep, winningStreakBehaviour,
                       streakProperties))

}  // namespace Metagame
