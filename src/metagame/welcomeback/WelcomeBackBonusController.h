#pragma once

#include <cstdint>
#include <string>

#include "engine/flow/Task.h"
#include "engine/storage/Record.h"
#include "engine/values/DateTime.h"
#include "metagame/rewards/BaseReward.h"
#include "presentation/shared/IPopupHandler.h"

namespace Metagame {

struct WelcomeBackBonusConfiguration;
struct WelcomeBackBonusData;

struct WelcomeBackSaveData {
  std::int64_t LastActiveDateTicks = 0, LastClaimDateTicks = 0;
  int LastClaimLevel = 0;
  int TotalActiveDaysBeforeInactivity = 1;  // since the last claim
  int TotalClaims = 0;
};
BOOST_DESCRIBE_STRUCT(WelcomeBackSaveData, (),
                      (LastActiveDateTicks, LastClaimDateTicks, LastClaimLevel,
                       TotalActiveDaysBeforeInactivity, TotalClaims))

// Gives a gift to a player who played on several days and then stayed away. DataManager owns it.
class WelcomeBackBonusController final : public Presentation::IPopupHandler, public Engine::Mortal {
 public:
  static constexpr const char* SaveKey = "welcome_back_bonus";
  static constexpr const char* LocalNotificationLocalizationKey = "notification_welcome_back_bonus";
  static constexpr int NotificationId = 101;

  // Without a configuration it does nothing.
  WelcomeBackBonusController(Engine::Record<WelcomeBackBonusConfiguration> config,
                             Engine::Callback<const std::string&> setUserEngagement);
  ~WelcomeBackBonusController() override { _end.Cancel(); }

  void InitializeAsync() { LoadWhenTheTimeIsKnown().Detach(); }
  // Once a launch. The gift is paid when its popup is queued; the popup only shows it.
  void ShowWelcomeBackBonus(int currentLevel) { CheckWhenLoaded(currentLevel).Detach(); }
  void UpdateUserEngagement(int currentLevel);  // after every won level

  Presentation::SequencePriority SequencePriority() const override {
    return Presentation::SequencePriority::BeforeChest;
  }
  int Priority() const override { return 0; }
  void SendMyselfToPopup() override;
  void RemoveMyselfFromPopup();  // once its popup shows
  Presentation::IPopup* HandlePopupToShow() override;

 private:
  const WelcomeBackBonusData& Rules() const;
  Engine::Task<void> LoadWhenTheTimeIsKnown();
  Engine::Task<void> CheckWhenLoaded(int currentLevel);
  void Load();
  void Claim(int currentLevel);

  Engine::Record<WelcomeBackBonusConfiguration> _config;
  Engine::Callback<const std::string&> _setUserEngagement;
  WelcomeBackSaveData _data;
  Engine::CancellationSource _end;
  bool _initialized = false;
};

}  // namespace Metagame
