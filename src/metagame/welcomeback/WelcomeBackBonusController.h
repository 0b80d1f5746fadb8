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

  Engine::CallbackList<> OnGiftIsDue;  // its popup waits for the home screen

  void InitializeAsync() { FollowVisits().Detach(); }
  void ShowWelcomeBackBonus() { CheckWhenLoaded().Detach(); }
  // The gift is paid when its popup shows and the player can see it.
  void OnPopupShown(int currentLevel) { ClaimWhenSeen(currentLevel).Detach(); }
  void UpdateUserEngagement(int currentLevel);  // after every won level

  Presentation::SequencePriority SequencePriority() const override {
    return Presentation::SequencePriority::BeforeChest;
  }
  int Priority() const override { return 0; }
  void SendMyselfToPopup() override;
  Presentation::IPopup* HandlePopupToShow() override;

 private:
  const WelcomeBackBonusData& Rules() const;
  Engine::Task<void> FollowVisits();
  bool HasComeBack();
  Engine::Task<void> CheckWhenLoaded();
  Engine::Task<void> ClaimWhenSeen(int currentLevel);
  void Load();
  void Claim(int currentLevel);
  void SaveVisit();

  Engine::Record<WelcomeBackBonusConfiguration> _config;
  Engine::Callback<const std::string&> _setUserEngagement;
  WelcomeBackSaveData _data;
  Engine::CancellationSource _end;
  double _lastSeen = 0;  // in seconds lived
  bool _initialized = false;
};

}  // namespace Metagame
