#include "screens/rules/Register.h"

#include "engine/storage/Records.h"
#include "screens/leaderboard/look/LeaderBoardLook.h"
#include "screens/segmentation/PlayerCategorization.h"
#include "screens/streak/WinningStreakConfiguration.h"
#include "screens/streak/WinningStreakIncreaseByLevelBehaviour.h"
#include "screens/streak/WinningStreakTierAndTimeBehaviour.h"
#include "screens/streak/look/StreakLook.h"
#include "screens/welcomeback/WelcomeBackBonusConfiguration.h"
#include "screens/welcomeback/look/WelcomeBackLook.h"

namespace Screens {

void RegisterRules() {
  using Engine::Records;
  Records::Register<WinningStreakConfiguration>();
  Records::Register<WinningStreakTierAndTimeBehaviour, AWinningStreakBehaviour>();
  Records::Register<WinningStreakIncreaseByLevelBehaviour, AWinningStreakBehaviour>();
  Records::Register<PlayerCategorization>();
  Records::Register<WelcomeBackBonusConfiguration>();
  Look::RegisterStreak();
  Look::RegisterWelcomeBack();
  Look::RegisterLeaderBoard();
}

}  // namespace Screens
