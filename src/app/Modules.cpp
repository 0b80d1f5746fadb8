/*
 * Builds the framework's list of modules: a name for each, the function that starts it and, where
 * there is one, a function that gives the object whose status counts. Nothing is started here. The
 * starts sit in functions, so singletons such as RemoteConfig are asked for when a module's turn
 * comes, not while the list is made. The order of the calls is therefore part of the logic, as
 * some starts use what an earlier one has created.
 */
#include "app/Modules.h"

#include "ads/Ads.h"
#include "ads/reminder/PersonalizedAdsReminderManager.h"
#include "analytics/Analytics.h"
#include "analytics/Register.h"
#include "cloudsave/Register.h"
#include "cloudsave/datacloud/DataCloud.h"
#include "debug/diagnostics/AiLogger.h"
#include "debug/diagnostics/AnrWatchCatController.h"
#include "debug/diagnostics/NativeLogger.h"
#include "framework/AppDeclinationManager.h"
#include "framework/QuillonInitializer.h"
#include "framework/RemoteConfig.h"
#include "framework/storage/Inventory.h"
#include "framework/storage/PlayerPrefUtilities.h"
#include "services/crosspromotion/CrossPromo.h"
#include "services/notifications/Register.h"
#include "services/rating/Register.h"
#include "services/sharing/Register.h"
#include "services/updates/Register.h"
#include "store/Register.h"

namespace App {

void AddModules(Quillon::QuillonInitializer& framework) {
  using namespace Quillon;
  // Comes before the first AddModule, so that without the record the list stays empty instead of
  // half filled.
  if (!AppDeclinationManager::AppDeclination()) {
    throw Engine::InvalidOperationError("The record of this app is missing.");
  }
  // Gives the last argument a name at the calls below. The nullptrs before it fill the optional
  // functions that such a module does without.
  constexpr bool asynchronous = true;

  framework.AddModule("ANRWatchCat",
                      [] { AnrWatchCatController::Instance().Initialize(RemoteConfig::Instance()); });
  framework.AddModule("InAppUpdates", Services::StartUpdates);
  framework.AddModule("NativeSharing", Services::StartNativeSharing);
  framework.AddModule("Native logger", NativeLogger::Initialize);
  Store::AddMarketModule(framework);
  Analytics::AddAnalyticsModule(framework);
  framework.AddModule("LocalNotifications", Services::StartNotifications);
  Loomwick::CloudSave::AddDataCloudModule(framework);
  // Has to stay behind the DataCloud module: its start dereferences DataCloud::Instance(), which
  // that module's start creates.
  framework.AddModule(
      "Inventory",
      [] {
        Inventory::CreateInstance().Initialize(*DataCloudSystem::DataCloud::Instance(),
                                               RemoteConfig::Instance());
      },
      [] { return Engine::Ref<IModuleStatus>(Inventory::Instance()); });
  Services::AddRatingModule(framework);
  Store::AddStoreModules(framework);
  framework.AddModule("PersonalizedAdsReminder", [] {
    using namespace Ads::Reminder;
    // Services is written out in full here, since the short name already stands for the namespace
    // of StartUpdates and the others.
    PersonalizedAdsReminderManager::Instance().Initialize(Ads::Reminder::Services::OfThisGame(),
                                                          Analytics::Analytics::SendTurnItOnButtonClicked);
  });
  framework.AddModule("Sharing", Services::StartSharing, nullptr, nullptr, asynchronous);
  framework.AddModuleWithInstance(
      "CrossPromo", [] { return &CrossPromotion::CrossPromo::CreateInstance(); },
      [] { CrossPromotion::CrossPromo::Start(RemoteConfig::Instance()); }, nullptr, asynchronous);
  Analytics::AddCustomEventsModule(framework);
  framework.AddModule(
      "Ads", [] { Ads::Ads::Instance()->Initialize(Ads::AdsServices::OfThisGame()); }, nullptr, nullptr,
      asynchronous);
  // The first function creates the object and the second reaches it through Instance(), so they
  // can't change places.
  framework.AddModuleWithInstance(
      "AiLogger", [] { return &AiLogger::CreateInstance(); }, [] { AiLogger::Instance()->Initialize(); });
  framework.AddModule("PlayerPrefUtils",
                      [] { PlayerPrefUtilities::Instance().Initialize(RemoteConfig::Instance()); });
}

}  // namespace App
