#pragma once

#include "engine/flow/Task.h"
#include "liveops/ChallengeControllerOf.h"
#include "liveops/pass/MonthlyPassDataManager.h"
#include "liveops/pass/MonthlyPassProperties.h"

namespace LiveOps {

class MonthlyPassViewMain;

// For a calendar month the stars of won levels climb a ladder. Every tier has a reward for all and one for
// VIP players, who also get a bonus prize past the last. One source file a topic: the month, the ladder.
class MonthlyPassController final
    : public ChallengeControllerOf<MonthlyPassController, MonthlyPassProperties, MonthlyPassDataManager> {
 public:
  static constexpr const char* GamePassBanName = "Game Pass";

  // --- the month ---
  std::string AdBansName() const override { return GamePassBanName; }
  void Initialise(Screens::ButtonScreenManager* home, Screens::ButtonScreenManager* results) override;
  void UpdateDateData() override;
  Presentation::IPopup* HandlePopupToShow() override;
  void OnShowButtonClick() override { ShowMainPanel(); }
  void Activate();  // stars count from here on
  void OnComplete() override;
  void DevelopmentReset() override;
  void SetNewEndTime(DateTime newEnd) override;
  std::string GetEventPeriodForAnalytics() const { return PeriodId(EventStartDate); }

  // --- the ladder ---
  int GetInProgressTier() const { return Data().inProgressTier; }
  int GetInProgressTierStars() const { return Data().inProgressTierStars; }
  int GetCurrentTierCost() const { return GetCastProperties().GetTierCost(GetInProgressTier()); }
  int GetLastTierIndex() const { return GetCastProperties().TierCount() - 1; }
  int GetLastTierReached() const;
  bool IsLadderFull() const { return GetLastTierReached() >= GetLastTierIndex(); }
  float GetFillAmount() const;                        // of the tier in progress
  bool IsUnclaimed(int tierIndex, bool isVip) const;  // reached or not; never where there is no reward
  int GetNoOfUnclaimedRewards() const;                // without the bonus prize
  MonthlyPassTierData GetTierData(int tierIndex) const { return Data().GetTierData(tierIndex); }

  void OnLevelWon(int stars);
  void CollectStars(int stars);
  // Whether a claim is allowed is the rows' business.
  void ClaimReward(int tierIndex, const Metagame::BaseReward& reward, bool isVip);
  void ClaimBonusReward(const Metagame::BaseReward& reward);

  void DebugAddStars(int stars, bool animate);
  void DebugIncreaseTier() { DebugAddStars(GetCurrentTierCost() - GetInProgressTierStars(), true); }
  void DebugCompleteAllTiers();

 protected:
  void ForgetPeriod() override;

 private:
  MonthlyPassViewMain& MainView() const;
  EventWindow ThisMonth() const;
  void UpdateEventData();
  void ReportEnd(const std::string& reason) const;
  Engine::Task<void> WaitForVip();
  void OnVipStatusReady();
  void OnVipGranted(bool isRestore);

  void SetWillAnimateResultsButton(int collectedStars);
  bool AllRewardsCollected() const;
  void UpdateInventoryAndButtonsView(const Metagame::BaseReward& reward);
  void UpdateButtonsView();
};

}  // namespace LiveOps
