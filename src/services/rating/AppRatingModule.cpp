/*
 * Keeps a stored record of events and answers and uses it to decide when to open the game's own
 * rating view. Initialize loads the record, builds the view, its controller and the platform's
 * popup, and in automatic mode queues TryShowAppRatingPopup; in manual mode TriggerEvent calls it.
 * From there the path leads through TryShowFakeAppRating to the controller. Answers come back
 * through the private handlers, which change Data and save it at once. Initialize has to run
 * first, since Data and the controller are empty until then.
 */
#include "services/rating/AppRatingModule.h"

#include "engine/base/Device.h"
#include "engine/values/Period.h"
#include "framework/Debug.h"
#include "framework/DeserializedRemoteConfigExtensions.h"
#include "framework/EventManager.h"
#include "framework/native/Native.h"
#include "framework/storage/DataCacheLite.h"
#include "framework/storage/IInventory.h"
#include "services/rating/AppRatingPopupFactory.h"
#include "services/rating/AppRatingView.h"

namespace Quillon::Modules::Rating {

using Engine::DateTime;

namespace {

// The stored dates come from the local clock, so the start is converted to UTC before it is
// compared with UtcNow. Without that, the time zone's offset would lengthen or shorten the wait.
bool HavePassed(double days, std::int64_t sincePackedDate) {
  const DateTime start = DateTime::FromBinary(sincePackedDate).ToUniversalTime();
  return Engine::Period::Days(start, days).IsOver(DateTime::UtcNow());
}

}  // namespace

void AppRatingModule::Initialize(bool isHandledManually, Engine::Ref<IInventory> inventory,
                                 IRemoteConfig& remoteConfig, const Engine::ObjectTemplate& view) {
  SetStatus(ModuleStatus::Initializing);
  _isHandledManually = isHandledManually;
  _remoteConfig = &remoteConfig;
  Data = LoadData();

  auto& made = Engine::Instantiate<AppRatingView>(view);
  Engine::KeepAcrossScenes(made.Object());
  _appRatingController = std::make_unique<AppRatingController>(
      inventory, made, Engine::Callback<>(this, &AppRatingModule::CustomPopupOnRated));

  // Comes after the controller is made, because the callback ends in Controller(), which throws
  // without one.
  remoteConfig.Follow({this, [this] { ApplyRemoteConfigAsync().Detach(); }});

  CreatePopup();
  if (!isHandledManually)
    EventManager::Instance().EnqueueDistraction(
        {this, &AppRatingModule::TryShowAppRatingPopup, "TryShowAppRatingPopup"}, 0);
  SetStatus(ModuleStatus::Ready);
}

AppRatingController& AppRatingModule::Controller() {
  if (!_appRatingController) throw Engine::InvalidOperationError("AppRating is not initialized.");
  return *_appRatingController;
}

Engine::Task<void> AppRatingModule::ApplyRemoteConfigAsync() {
  const auto config = co_await DeserializedRemoteConfigExtensions::DeserializeAsync<AppRatingConfigData>(
      *_remoteConfig, AppRatingConfigData::RemoteConfigKey, "AppRating");
  // An empty result leaves the controller's settings as they were.
  if (config) Controller().ApplyRemoteConfig(*config);
}

// --- the gate ---

void AppRatingModule::TriggerEvent() {
  if (_isHandledManually) {
    TryShowAppRatingPopup();
  } else {
    Debug::LogError("AppRating popup set to be handled automatically, but event triggered manually.");
  }
}

bool AppRatingModule::TryShowAppRatingPopup() {
  if (!Data || Data->DontShow) return false;
  // Counts before the gate is tested, and the test is strict: with MinEvents at 10, the tenth call
  // compares 10 > 10 and fails, and the eleventh is the first to pass.
  IncreaseEventCount();
  if (Data->DateFirstLaunched == 0) Data->DateFirstLaunched = DateTime::Now().ToBinary();
  if (Engine::Device::HasNetwork() && HasReachedMinEvents() && HasReachedMinDays() && HasReachedReminderDay())
    return TryShowFakeAppRating();
  SaveData();
  return false;
}

bool AppRatingModule::HasReachedMinDays() const {
  return HavePassed(MinDays, Data.value().DateFirstLaunched);
}

// Zero means the reminder was never pressed, so there is nothing to wait for. With CooldownDays at
// 1, a press at noon on Monday keeps the gate closed until noon on Tuesday.
bool AppRatingModule::HasReachedReminderDay() const {
  const std::int64_t pressed = Data.value().DateReminderPressed;
  return pressed == 0 || HavePassed(CooldownDays, pressed);
}

bool AppRatingModule::TryShowFakeAppRating() {
  // Once the player has rated, the game's view stays away and iOS gets the system's request
  // instead. The result is false even then, because it speaks only of the game's view.
  if (Data && Data->RateClicked) {
    if (Native::IsIos()) ShowNativeRatingPopup();
    return false;
  }
  if (!Controller().IsAllowedToReshowAppRating()) return false;
  ShowFakeAppRating();
  return true;
}

// --- the platform's popup ---

void AppRatingModule::CreatePopup() {
  _popup = AppRatingPopupFactory::CreateImplementation();
  auto* answers = dynamic_cast<IAppRatingCustomPopup*>(_popup.get());
  // A popup without this interface, such as the editor's, reports no answers, so there is nothing
  // to subscribe to.
  if (!answers) return;
  answers->OnRated.Add(this, &AppRatingModule::CustomPopupOnRated);
  answers->OnNeverRemind.Add(this, &AppRatingModule::PopupOnNeverRemind);
  answers->OnRemindMeLater.Add(this, &AppRatingModule::PopupOnRemindMeLater);
}

void AppRatingModule::ShowNativeRatingPopup() {
  if (_popup) _popup->ShowRatingPopup();
}

// Reached from two sides: the controller receives it as a callback in Initialize, and a platform
// popup that reports answers raises it through OnRated.
void AppRatingModule::CustomPopupOnRated() {
  Data->RateClicked = true;
  SaveData();
}

void AppRatingModule::PopupOnRemindMeLater() {
  Data->DateReminderPressed = DateTime::Now().ToBinary();
  SaveData();
}

void AppRatingModule::PopupOnNeverRemind() {
  Data->DontShow = true;
  SaveData();
}

// --- the record ---

void AppRatingModule::SaveData() {
  // Throws if Data is still empty. The controller keeps a record of its own, which is saved along
  // with this one.
  DataCacheLite::SaveData(DataPrefsKey, Data.value());
  Controller().SaveData();
}

AppRatingModule::StoredData AppRatingModule::LoadData() {
  // With nothing stored, the defaults apply, and their zero dates count as "not yet" in the checks
  // above.
  return DataCacheLite::LoadData<StoredData>(DataPrefsKey).value_or(StoredData());
}

}  // namespace Quillon::Modules::Rating
