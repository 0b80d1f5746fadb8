#pragma once

#include <memory>
#include <optional>

#include "engine/flow/Task.h"
#include "framework/Module.h"
#include "services/rating/AppRatingController.h"
#include "services/rating/IAppRating.h"
#include "services/rating/IAppRatingPopup.h"

namespace Quillon::Modules::Rating {

// Decides when the player is asked for a rating: after more than ten levels, online, and never again once
// they have answered.
class AppRatingModule final : public Module<AppRatingModule>, public IAppRating {
 public:
  static constexpr const char* DataPrefsKey = "AppRatingModuleData";
  static constexpr int MinEvents = 10, MinDays = 0, CooldownDays = 1;

  struct StoredData {
    int LaunchCount = 0;  // not counted
    int EventCount = 0;
    bool RateClicked = false, DontShow = false;
    std::int64_t DateReminderPressed = 0, DateFirstLaunched = 0;  // packed local times; 0: not yet
    std::string AppVersion;                                       // not set
  };

  std::optional<StoredData> Data;  // none before Initialize

  void Initialize(bool isHandledManually, Engine::Ref<IInventory> inventory, IRemoteConfig& remoteConfig,
                  const Engine::ObjectTemplate& view) override;
  void TriggerEvent() override;
  void PassGamePromotionPopup(Engine::Callback<> action) override {
    Controller().PassAction(std::move(action));
  }
  bool TryShowFakeAppRating() override;

  bool IsHandledManually() const { return _isHandledManually; }
  // Counts an event, and shows the view when the rules allow it.
  bool TryShowAppRatingPopup();
  void ShowFakeAppRating() { Controller().ShowFakeAppRatingView(); }
  void ShowNativeRatingPopup();

  void IncreaseEventCount() { ++Data.value().EventCount; }
  bool HasReachedMinEvents() const { return Data.value().EventCount > MinEvents; }
  bool HasReachedMinDays() const;
  bool HasReachedReminderDay() const;
  void SaveData();
  static StoredData LoadData();

 private:
  AppRatingController& Controller();
  Engine::Task<void> ApplyRemoteConfigAsync();
  void CreatePopup();
  void CustomPopupOnRated();
  void PopupOnRemindMeLater();
  void PopupOnNeverRemind();

  bool _isHandledManually = false;
  IRemoteConfig* _remoteConfig = nullptr;
  std::unique_ptr<AppRatingController> _appRatingController;
  std::unique_ptr<IAppRatingPopup> _popup;
};
BOOST_DESCRIBE_STRUCT(AppRatingModule::StoredData, (),
                      (LaunchCount, EventCount, RateClicked, DontShow, DateReminderPressed, DateFirstLaunched,
                       AppVersion))

}  // namespace Quillon::Modules::Rating
