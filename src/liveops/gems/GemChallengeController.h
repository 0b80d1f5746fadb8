#pragma once

#include <array>
#include <optional>

#include "liveops/ChallengeControllerOf.h"
#include "liveops/common/LevelTokenHandler.h"
#include "liveops/gems/GemChallengeDataManager.h"
#include "liveops/gems/GemChallengeProperties.h"
#include "metagame/rewards/AnimationOrigin.h"

namespace LiveOps {

// One of the three chests, as the player stands with it.
struct GemTier {
  const GemChest& chest;
  Metagame::AnimationOrigin origin;
  bool& claimed;   // in the saved record
  int gemsBefore;  // the shares of the lower tiers
  int gems;        // towards this one: from 0 to its share

  int Missing() const { return chest.requiredGems - gems; }
  float Fill() const {
    return Missing() > 0 ? static_cast<float>(gems) / static_cast<float>(chest.requiredGems) : 1;
  }
};

// For a few days of the week levels carry gems, which fill a bronze, a silver and a gold chest in turn.
class GemChallengeController final
    : public ChallengeControllerOf<GemChallengeController, GemChallengeProperties, GemChallengeDataManager>,
      public LevelTokenHandler {
 public:
  static constexpr const char* PropertiesMissing = "Gem Challenge Properties is null";
  static constexpr const char* AdBanReason = "Gem";

  Engine::ObjectTemplate progressNotchPrefab;
  Engine::CallbackList<> OnEventInitialise, OnEventReset;

  // --- the period ---
  std::string AdBansName() const override { return AdBanReason; }
  void Initialise(Screens::ButtonScreenManager* home, Screens::ButtonScreenManager* results) override;
  void UpdateDateData() override;
  Presentation::IPopup* HandlePopupToShow() override;
  void OnShowButtonClick() override;
  void OnActivateChallenge();
  void OnComplete() override;
  void OnExpired();  // reports an activated period that is over, and makes room for the next
  void DevelopmentReset() override;
  std::string FindCurrentActivePeriod() const;  // throws outside the window

  // --- gems ---
  Engine::Record<Metagame::Collectable> GetCollectable() override;
  std::vector<Metagame::CollectableGameplayData> GetCollectablesGameplayData() override;
  void NotifyCollectableObtained(int amount, int /*iconVariationIndex*/) override {
    CollectGems(amount, false);
  }
  bool HandlesTokens() const override;
  void CollectGems(int amount, bool instant);
  void IncreaseToken(int amount, bool instant);
  int TokensHeld() const { return Data().tokensHeld; }

  // --- chests ---
  std::array<GemTier, 3> Tiers() const;
  std::optional<GemTier> CurrentTier() const;  // the lowest that is unclaimed
  bool ShouldShowForGift() const;
  float GetFillAmount() const;
  int GetStateFromChests() const;  // the highest claimed tier, from 1
  void ClaimReward();

  void UpdateView(bool instant, bool skipAnimation);

 protected:
  bool HasEndToShow() const override { return Data().isExpired; }

 private:
  void UpdateEventData();
  bool MustReportEnd() const { return Data().isExpired && !IsEventPeriodActive() && IsPeriodOver(); }
  void ReportEnd(const std::string& reason) const;
};

}  // namespace LiveOps
