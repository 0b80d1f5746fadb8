#pragma once

#include <algorithm>

#include "liveops/contest/ContestController.h"
#include "liveops/river/RiverAdventureDataManager.h"
#include "liveops/river/RiverAdventureProperties.h"

namespace LiveOps {

class RiverAdventureMachine;
class RiverAdventureViewCheckpoint;
class RiverAdventureViewRetry;

// A race of a hundred over 21 islands: each won level is a hop, and one that is given up ends the adventure.
class RiverAdventureController final
    : public ContestController<RiverAdventureController, RiverAdventureProperties,
                               RiverAdventureDataManager> {
 public:
  static constexpr const char* AdBanReason = "River Adventure";
  static constexpr const char* PropertiesMissing = "River Adventure Challenge Properties is null";

  Engine::Ref<RiverAdventureMachine> machine;
  Engine::Ref<RiverAdventureViewRetry> retryView;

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
  TimeSpan ThisAdventureTimeRemaining() const {
    return std::min(DateTime(Data().currentAdventureEndTime) - HomeNow(),
                    DateTime(Data().eventEndTime) - Now());
  }
  TimeSpan RetryTimeRemaining() const;

  // --- panels ---
  Presentation::IPopup* HandlePopupToShow() override;
  void OnShowButtonClick() override;
  bool CanEndedBeShown() const override;
  Engine::Image ResultsToken() const override {
    return Data().showWhatYouLose ? Engine::Image::Load("river/icon") : Engine::Image();
  }
  bool ShouldShowRetryPanel() const { return RetryTimeRemaining() > TimeSpan(); }
  bool ShouldShowEarlyEndedPanel() const { return ThisAdventureTimeRemaining() <= TimeSpan(); }
  bool TimeIsUp() const;                   // of an adventure whose end the player hasn't seen
  bool CheckpointConditionalShow() const;  // the player stands where a decision, or the prize, still waits
  void ShowBoard();                        // as it stands, or how the adventure ended
  void ShowEndAfterBoard();
  RiverAdventureViewCheckpoint& GetCheckpointView() const;
  const RiverBot& GetPlayerToken() const;

  // --- the adventure; each step is in the record before anything of it is shown ---
  void OfferAdventure();
  bool ActivateRiverAdventure(bool fromFooter);  // false when it was refused
  bool StartRaceFromFooter();
  void CanMoveForward(bool canMove) override;
  void GetPoint();
  void LoseRace();
  void EndAdventure(const std::string& reason);  // lost or out of time
  void QuitAtCheckpoint(const Metagame::Rewards& rewards);
  void Finish(const Metagame::Rewards& prize);
  void DropOutReset(bool withRewards);
  float Progress() const { return static_cast<float>(Data().currentScore) / RiverFinish; }

 protected:
  ChallengeReporter Report() const override;
  Metagame::AnimationOrigin ChestOrigin() const override {
    return Metagame::AnimationOrigin::RIVER_ADVENTURE;
  }
  void LoadBoard() override;

 private:
  ChallengeEndedPanel* EndedView(bool kickPlayerOnly);
  ChallengeMainPanel* MainViewWithGenericText();
  void ReportState(const std::string& state) const;
  void ReportEnd(const std::string& reason) const;

  void UpdateButtonsFill(float fill);
  void SetButtonsWaitAnimations();
};

}  // namespace LiveOps
