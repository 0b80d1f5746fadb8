/*
 * Gathers what the features make known into one call, so that the start-up list needs a single
 * step for them. RegisterFeatures first hands AddModules to the framework, then goes through the
 * features' own register functions one after another, with no result or check between them. What
 * they leave behind is looked up later: the cloud save's call, for instance, puts a screen
 * template, a gallery entry and a debug page in place. A flag kept for the run stops a second
 * round.
 */
#include "app/Features.h"

#include <utility>

#include "ads/Register.h"
#include "analytics/Register.h"
#include "app/Modules.h"
#include "cloudsave/Register.h"
#include "debug/Register.h"
#include "engine/base/Run.h"
#include "eventservice/Register.h"
#include "examples/Register.h"
#include "framework/QuillonInitializer.h"
#include "framework/Register.h"
#include "kit/Register.h"
#include "liveops/Register.h"
#include "metagame/Register.h"
#include "play/Register.h"
#include "presentation/Register.h"
#include "puzzle/Register.h"
#include "screens/booster/Register.h"
#include "screens/community/Register.h"
#include "screens/economy/Register.h"
#include "screens/holidays/Register.h"
#include "screens/home/Register.h"
#include "screens/leaderboard/look/LeaderBoardLook.h"
#include "screens/lives/Register.h"
#include "screens/pause/Register.h"
#include "screens/popups/Register.h"
#include "screens/results/Register.h"
#include "screens/revive/Register.h"
#include "screens/settings/Register.h"
#include "screens/startup/Register.h"
#include "screens/streak/look/StreakLook.h"
#include "screens/welcomeback/look/WelcomeBackLook.h"
#include "services/crosspromotion/Register.h"
#include "services/deletion/Register.h"
#include "services/notifications/Register.h"
#include "services/rating/Register.h"
#include "services/sharing/Register.h"
#include "services/support/Register.h"
#include "services/updates/Register.h"
#include "store/Register.h"
#include "store/shop/Register.h"

namespace App {

void RegisterFeatures() {
  static Engine::RunLocal<bool> registered;
  // The flag is set before the first registration, not after the last. So a call that comes while
  // the first is still at work returns at once, and so does one that follows a registration that
  // threw.
  if (std::exchange(*registered, true)) return;

  // Passes the function itself, not its result: the modules are listed when the framework calls it
  // with its initializer.
  Quillon::QuillonInitializer::SetModuleList(AddModules);
  Quillon::Register();
  Presentation::Register();
  Kit::Register();
  Metagame::Register();
  Screens::RegisterHolidays();
  Screens::RegisterEconomy();
  Screens::RegisterPopups();
  Screens::Look::RegisterStreak();
  Screens::Look::RegisterWelcomeBack();
  Screens::Look::RegisterLeaderBoard();
  DebugMenu::Register();
  Ads::Register();
  Screens::RegisterStartUp();
  Analytics::Register();
  Store::Register();
  EventService::Register();
  Loomwick::CloudSave::Register();
  Store::RegisterShop();
  Services::RegisterNotifications();
  Services::RegisterUpdates();
  Services::RegisterRating();
  Services::RegisterSharing();
  Puzzle::Register();
  Play::Register();
  Screens::RegisterHome();
  Screens::RegisterBooster();
  Screens::RegisterLives();
  Screens::RegisterCommunity();
  Screens::RegisterResults();
  Screens::RegisterRevive();
  Screens::RegisterPause();
  LiveOps::Register();
  Screens::RegisterSettings();
  Quillon::Support::Register();
  Quillon::Modules::DeleteAccount::Register();
  Quillon::CrossPromotion::Register();
  Examples::Register();
}

}  // namespace App
