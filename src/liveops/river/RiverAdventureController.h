#pragma once

#include "engine/flow/Task.h"
#include "liveops/ChallengeControllerOf.h"
#include "liveops/river/RiverAdventureDataManager.h"
#include "liveops/river/RiverAdventureProperties.h"

namespace LiveOps {

class ChallengeInfoPanel;
class RiverAdventureMachine;
class RiverAdventureViewRetry;

// A race of a hundred over 21 islands: each won level is a hop, and one that is given up ends the adventure.
class RiverAdventureController final
    : public ChallengeControllerOf<RiverAdventureController, RiverAdventureProperties,
                                   RiverAdventureDataManager> {
 public:
  static constexpr const char* AdBanReason = "River Adventure";

  Engine::Ref<RiverAdventureMachine> machine;
  Engine::Ref<RiverAdventureViewRetry> retryView;
  Engine::Ref<ChallengeInfoPanel> infoView;
  Engine::ObjectTemplate riverAdventureFooterPrefab, riverWhatYouLosePagePrefab;

  // --- the period ---
  std::string AdBansName() const override { return AdBanReason; }
  Presentation::SequencePriority SequencePriority() const override {
    return Presentation::SequencePriority::BeforeChest;
  }
  void Initialise(Screens::ButtonScreenManager* home, Screens::ButtonScreenManager* results) override;
  void UpdateDateData() override;
  void DevelopmentReset() override;
  std::string FindCurrentActivePeriod() const;  // throws outside the window
  TimeSpan GetTimeUntilEndOfEventForRemainingTime() const override;
  TimeSpan ThisAdventureTimeRemaining() const { return DateTime(Data().currentAdventureEndTime) - Now(); }
  TimeSpan RetryTimeRemaining() const { return DateTime(Data().retryLimitTime) - Now(); }

  // --- panels ---
  Presentation::IPopup* HandlePopupToShow() override;
  void OnShowButtonClick() override;
  bool CanEndedBeShown() const override;
  bool ShouldShowRetryPanel() const { return RetryTimeRemaining() > TimeSpan(); }
  bool ShouldShowEarlyEndedPanel() const { return ThisAdventureTimeRemaining() <= TimeSpan(); }
  bool CheckpointConditionalShow() const;  // the player stands where a decision, or the prize, still waits
  void ShowBoard();                        // as it stands, or the loss that waits on it
  void ShowInfoView(bool animated);
  Engine::Task<void> ShowVisualReward(Metagame::Rewards rewards);  // granted already; they fly afterwards

  // --- the adventure; each step is in the record before anything of it is shown ---
  void OfferAdventure();
  bool ActivateRiverAdventure(bool fromFooter);  // false when it was refused
  bool StartRaceFromFooter();
  void CanMoveForward(bool canMove);
  void GetPoint();
  void LoseRace();
  void EndAdventure(const std::string& reason);  // lost or out of time
  void QuitAtCheckpoint(const Metagame::Rewards& rewards);
  void Finish(const Metagame::Rewards& prize);
  void DropOutReset(bool withRewards);
  float Progress() const { return static_cast<float>(Data().currentScore) / RiverFinish; }

 protected:
  bool TryCloseLastPeriod() override;

 private:
  void FollowLevels();
  void UpdateEventData();
  bool IsLockedAnsShouldSkip();
  bool HasEndToShow() const { return Data().isExpired && !Data().isCompleted; }
  void LoadRiverSave();
  ChallengeEndedPanel* EndedView(bool kickPlayerOnly);
  ChallengeMainPanel* MainViewWithGenericText();
  void ReportEnd(const std::string& reason) const;

  void SetButtonsWaitingStart(bool waiting);
  void UpdateButtonsFill(float fill);
  void SetButtonsWaitAnimations();
};

}  // namespace LiveOps
