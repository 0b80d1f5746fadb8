#pragma once

#include <vector>

#include "engine/flow/Task.h"
#include "liveops/ChallengeControllerOf.h"
#include "liveops/cycle/CycleController.h"
#include "liveops/renovation/RenovateDataManager.h"
#include "liveops/renovation/RenovateEventLoader.h"
#include "liveops/renovation/RenovateEventPicker.h"
#include "liveops/renovation/RenovateProperties.h"

namespace LiveOps {

class RenovateHeader;
class RenovateViewExtend;
class RenovateViewMain;

// In a cycle of the player's own, levels carry tokens with which a run-down place is done up step by step.
// One source file a topic: the period; tokens, claims and rewards.
class RenovateController final : public ChallengeControllerOf<RenovateController, RenovateProperties,
                                                              RenovateDataManager, CycleController> {
 public:
  static constexpr const char* AdBanReason = "Renovate";
  static constexpr const char* PropertiesMissing = "Renovate Challenge Properties is null";
  static constexpr const char* WaitedTooLongMessage =
      "Waited more than {0} seconds for Renovate content to load";
  static constexpr int WaitForContentLoadMaxSeconds = 5;

  Engine::Ref<RenovateEventLoader> loader;
  Engine::Ref<RenovateHeader> header;
  Engine::Ref<RenovateViewExtend> extendView;
  Engine::Ref<RenovateViewMain> mainView;

  // --- the period (RenovateController.cpp) ---
  std::string AdBansName() const override { return AdBanReason; }
  int Priority() const override { return 1; }
  bool CanProceedToGameplay() const override { return _canProceedToGameplay; }
  void Initialise(Screens::ButtonScreenManager* home, Screens::ButtonScreenManager* results) override;
  Presentation::IPopup* HandlePopupToShow() override;

  const RenovateEventContent& Content() const { return *loader->EventContent(); }
  void RefreshAttentionIcon();
  ChallengeReporter Report() const override;

  // --- tokens (RenovateControllerSteps.cpp) ---
  Engine::Record<Metagame::Collectable> GetCollectable() override;
  std::vector<Metagame::CollectableGameplayData> GetCollectablesGameplayData() override;
  void NotifyCollectableObtained(int amount, int iconVariationIndex) override;

  // --- claims and their show ---
  std::vector<RenovateTierStepSaveData> StepsOfTier();  // those of the current one that take tokens
  void SetupOpenRenovationEventView();
  void SetupEventViewButtons();
  // Claim, reward, next tier and completion are all of this frame. Nothing unless the step is claimable.
  void ClaimStep(int stepId);
  void OnStepAnimationCompleted() { Animate(); }

  // --- for testers ---
  void AddFive();
  void CompleteAllSteps();
  void ResetRenovateView();
  void DebugMoveToNextTier();

 protected:
  void FollowCycle() override;
  void OnScheduled() override;
  bool HasContent() const override { return loader->DidDoFirstLoad(); }
  int Result() const override { return Data().currentAnalyticsStep; }
  void OnStarted() override { ++Data().amountOfTimesActivated; }
  void ShowProgress() override;
  void OnReset() override;
  void SettlePeriodThatIsOver() override;
  void PayWhatIsOwed() override;
  void ForgetPeriod() override;

 private:
  void PickTheme(DateTime runStart);
  void LoadTheme();
  void WaitForContentLoadInSplashScreen(bool wait);
  Engine::Routine WaitForContent();
  Engine::Routine OfferPopupOnceLoaded();
  void ReportClaim(int stepId);

  void AddNewStepDataToTierData();
  void OnStepClaimed(int stepId);
  void IncreaseTier();
  void Animate();
  void ShowRewardAndIncreaseTier(int tier);
  Engine::Routine ShowVisualReward(Metagame::Rewards receivedRewards, Metagame::AnimationOrigin chestView);

  RenovateEventPickerLowestViewCount _eventPicker;
  Engine::RoutineHandle _contentWait, _lateOffer;
  std::vector<int> _stepOfIconVariation;  // in the current level
  bool _canProceedToGameplay = false;
  bool _tierIncreased = false;  // and the header has not shown it yet
};

}  // namespace LiveOps
