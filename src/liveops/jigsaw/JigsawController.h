#pragma once

#include <vector>

#include "liveops/ChallengeControllerOf.h"
#include "liveops/cycle/CycleController.h"
#include "liveops/jigsaw/JigsawDataManager.h"
#include "liveops/jigsaw/JigsawMachine.h"
#include "liveops/jigsaw/JigsawProperties.h"
#include "liveops/jigsaw/JigsawTiers.h"

namespace LiveOps {

class JigsawFooter;

// In a cycle of the player's own, levels carry the pieces of a picture. Each third of it pays a gift.
class JigsawController final
    : public ChallengeControllerOf<JigsawController, JigsawProperties, JigsawDataManager, CycleController> {
 public:
  static constexpr const char* AdBanReason = "Jigsaw";
  static constexpr const char* PropertiesMissing = "Jigsaw Challenge Properties is null";

  Engine::Ref<JigsawFooter> footer;
  Engine::Ref<JigsawMachine> machine;

  // --- the period ---
  std::string AdBansName() const override { return AdBanReason; }
  int Priority() const override { return 3; }
  void Initialise(Screens::ButtonScreenManager* home, Screens::ButtonScreenManager* results) override;

  ChallengeReporter Report() const override;

  // --- pieces ---
  Engine::Record<Metagame::Collectable> GetCollectable() override;
  std::vector<Metagame::CollectableGameplayData> GetCollectablesGameplayData() override;
  void NotifyCollectableObtained(int amount, int iconVariationIndex) override;

  // --- gifts ---
  JigsawTiers Tiers() const;
  int OwedTier() const;             // the lowest that the placed pieces reach and that is unpaid; else 0
  std::vector<int> PayOwedTiers();  // grants and records them
  Engine::Task<void> ShowVisualReward(int tier);
  bool IsFinished() const;

  // --- views ---
  PlacingSpeed GetAnimTimingType() const;

 protected:
  bool HandlesTokens() const override { return CycleController::HandlesTokens() && Data().IsInProgress(); }
  bool WantsToOpen() const override { return Data().forceOpenView || OwedTier(); }
  int Result() const override { return Data().PlacedCount(); }
  void OnStarted() override;
  void PayWhatIsOwed() override;
  void ShowProgress() override;
  void OnReset() override { machine->LoadData(); }
  void SettlePeriodThatIsOver() override;

 private:
  bool ShouldSpawnCollectable() const;
};

}  // namespace LiveOps
