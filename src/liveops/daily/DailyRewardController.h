#pragma once

#include "engine/flow/Task.h"
#include "liveops/ChallengeControllerOf.h"
#include "liveops/daily/DailyRewardDataManager.h"
#include "liveops/daily/DailyRewardProperties.h"

namespace Screens {
class DailyRewardVideoNotFoundController;
}

namespace LiveOps {

class ADailyRewardMachine;

// A gift each calendar day, which pops up once by itself. Its view, the machine, is the game's choice: a
// calendar, or a row of rewards for videos.
class DailyRewardController final
    : public ChallengeControllerOf<DailyRewardController, DailyRewardProperties, DailyRewardDataManager> {
 public:
  static constexpr const char* PropertiesMissing = "Daily Rewards properties is null";
  static constexpr const char* FirstForceKey = "dailyFirstForce";  // 1 once it has ever been opened

  Engine::Ref<Screens::DailyRewardVideoNotFoundController> notFoundPopupController;  // may be absent
  Engine::Ref<ADailyRewardMachine> machine;

  std::string AdBansName() const override { return "Daily Reward"; }
  void Initialise(Screens::ButtonScreenManager* home, Screens::ButtonScreenManager* results) override;
  void UpdateDateData() override;
  int Priority() const override;
  Presentation::IPopup* HandlePopupToShow() override;
  void OnShowButtonClick() override;
  void DevelopmentReset() override;

  bool IsClaimedToday() const { return Data().IsClaimedOn(Now()); }
  void UpdateMachineView();
  void UpdateButtonsView(int todayDayNumber);
  // Looks for a video until there is one; the action runs if the player is still waiting then.
  void OnNoRewarded(Engine::Callback<> onRewardedVideoFoundAction);

 private:
  void SetPanels();
  void OfferToday();
  Engine::Task<void> UpdateEventData();
  Engine::Routine CheckForRewarded(Engine::Callback<> onFound);
  void UpdateSearchingStateOnButtons(bool searching);

  Engine::RoutineHandle _rewardedCheckCoroutine;
};

}  // namespace LiveOps
