#pragma once

#include <vector>

#include "liveops/ChallengeControllerOf.h"
#include "liveops/common/ChallengeReporter.h"
#include "liveops/common/LevelTokenHandler.h"
#include "liveops/jigsaw/JigsawDataManager.h"
#include "liveops/jigsaw/JigsawMachine.h"
#include "liveops/jigsaw/JigsawProperties.h"
#include "liveops/jigsaw/JigsawTiers.h"

namespace LiveOps {

class ChallengeInfoPanel;
class JigsawFooter;

// In a cycle of the player's own, levels carry the pieces of a picture. Each third of it pays a gift.
class JigsawController final
    : public ChallengeControllerOf<JigsawController, JigsawProperties, JigsawDataManager>,
      public LevelTokenHandler {
 public:
  static constexpr const char* AdBanReason = "Jigsaw";

  Engine::Ref<JigsawFooter> footer;
  Engine::Ref<ChallengeInfoPanel> infoView;
  Engine::Ref<JigsawMachine> machine;

  // --- the period ---
  std::string AdBansName() const override { return AdBanReason; }
  int Priority() const override { return 3; }
  bool IsUnlocked() const override;
  void Initialise(Screens::ButtonScreenManager* home, Screens::ButtonScreenManager* results) override;
  void UpdateDateData() override;
  Presentation::IPopup* HandlePopupToShow() override;
  void OnShowButtonClick() override;
  void DevelopmentReset() override;

  void OnOffered();
  bool ActivateJigsaw();  // false when there is nothing to start
  void OnComplete() override;
  void OnExpired();                       // reports an unfinished puzzle, and makes room for the next
  std::string FindCurrentActivePeriod();  // the same for all periods; throws outside of them
  static ChallengeReporter Report();

  // --- pieces ---
  Engine::Record<Metagame::Collectable> GetCollectable() override;
  std::vector<Metagame::CollectableGameplayData> GetCollectablesGameplayData() override;
  void NotifyCollectableObtained(int amount, int iconVariationIndex) override;
  bool HandlesTokens() const override;

  // --- gifts ---
  JigsawTiers Tiers() const;
  int OwedTier() const;             // the lowest that the placed pieces reach and that is unpaid; else 0
  std::vector<int> PayOwedTiers();  // grants and records them
  Engine::Task<void> ShowVisualReward(int tier);
  bool IsFinished() const;

  // --- views ---
  void ShowInfoView(bool animated);
  void SetButtonsWaitingStart(bool show);
  PlacingSpeed GetAnimTimingType() const;

 protected:
  bool TryCloseLastPeriod() override;

 private:
  EventWindow CurrentWindow();
  void UpdateEventData();
  void LoadJigsawSave();
  bool IsInProgress() const { return Data().isExpired && !Data().isCompleted; }
  bool MustReportEnd() const { return IsInProgress() && !IsEventPeriodActive() && MayReset(); }
  bool ShouldSpawnCollectable() const;
  void ReportEnd(const std::string& reason) const;
};

}  // namespace LiveOps
