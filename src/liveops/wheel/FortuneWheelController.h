#pragma once
#include "engine/flow/Task.h"
#include "liveops/ChallengeControllerOf.h"
#include "liveops/wheel/FortuneWheelDataManager.h"
#include "liveops/wheel/FortuneWheelProperties.h"

namespace LiveOps {

class FortuneWheelViewMain;

// A wheel of prizes that pops up once a day: a free spin, more for videos, and one more with VIP.
class FortuneWheelController final
    : public ChallengeControllerOf<FortuneWheelController, FortuneWheelProperties, FortuneWheelDataManager> {
 public:
  static constexpr const char* AdBanReason = "FortuneWheel";

  std::string AdBansName() const override { return AdBanReason; }
  void Initialise(Screens::ButtonScreenManager* home, Screens::ButtonScreenManager* results) override;
  void OnDayChanged(DateTime day) override;
  void UpdateDateData() override;
  Presentation::IPopup* HandlePopupToShow() override;
  void OnShowButtonClick() override { ShowMainPanel(); }
  void DevelopmentReset() override;

  FortuneWheelViewMain& View() const;

  static bool HasVip();
  bool HasAvailableFreeSpins() const;
  bool HasAvailableVipSpins() const;
  bool HasAvailableSpins() const;

  int SpinsToday() const { return HasSpunToday() ? Data().currentSpin : 0; }
  int VipSpinsToday() const { return HasSpunToday() ? Data().vipSpinsUsed : 0; }
  int WinsToday(int slot) const { return HasSpunToday() ? Data().NoOfTimesRewardCollected(slot) : 0; }

  void SetCurrentSpin(int currentSpin);
  void SetVipSpinsUsed(int vipSpinsUsed);
  void SetFirstTimeShowing(bool firstTime);

 private:
  bool HasSpunToday() const { return Data().IsLatestOf(Now()); }
  void OfferToday();
  Engine::Task<void> UpdateEventData();
  Engine::Task<void> WaitForVip();
  void FollowVip();
  void UpdateButtonsView();

  bool _dayChanged = false, _vipChanged = false;  // what the next update has to show on the wheel
};

}  // namespace LiveOps
