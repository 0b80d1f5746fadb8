/*
 * Registers the rule records first and then lets the streak, welcome-back and leaderboard looks
 * register themselves.
 */
#include "screens/rules/Register.h"

#include "engine/storage/Records.h"
#include "metagame/segmentation/PlayerCategorization.h"
#include "metagame/streak/WinningStreakConfiguration.h"
#include "metagame/streak/WinningStreakIncreaseByLevelBehaviour.h"
#include "metagame/streak/WinningStreakTierAndTimeBehaviour.h"
#include "metagame/welcomeback/WelcomeBackBonusConfiguration.h"
#include "screens/leaderboard/look/LeaderBoardLook.h"
#include "screens/streak/look/StreakLook.h"
#include "screens/welcomeback/look/WelcomeBackLook.h"

namespace Screens {

void RegisterRules() {
  using Engine::Records;
  Records::Register<Metagame::WinningStreakConfiguration>();
  // Both behaviours are registered under their common base as well, so that a record which refers
  // to AWinningStreakBehaviour can be given either of them. A new behaviour needs a line of its
  // own here.
  Records::Register<Metagame::WinningStreakTierAndTimeBehaviour, Metagame::AWinningStreakBehaviour>();
  Records::Register<Metagame::WinningStreakIncreaseByLevelBehaviour, Metagame::AWinningStreakBehaviour>();
  Records::Register<Metagame::PlayerCategorization>();
  Records::Register<Metagame::WelcomeBackBonusConfiguration>();
  Look::RegisterStreak();
  Look::RegisterWelcomeBack();
  Look::RegisterLeaderBoard();
}

}  // namespace Screens
