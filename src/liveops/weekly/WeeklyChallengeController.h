/*
 * Declares the meeting point of the week's tokens, the player's record, the reward ladder and the
 * theme. The base template ties the properties and the data manager to the controller, and the
 * views reach the ladder and the record through it. The banner, the notch and the main panel take
 * their numbers from Standing(), so that they agree on the tier and on the count inside it.
 */
#pragma once

#include <optional>

#include "engine/flow/Task.h"
#include "liveops/ChallengeControllerOf.h"
#include "liveops/common/LevelTokenHandler.h"
#include "liveops/weekly/WeeklyChallengeDataManager.h"
#include "liveops/weekly/WeeklyChallengeWeekLoader.h"
#include "liveops/weekly/WeeklyChallengesProperties.h"
#include "liveops/weekly/WeeklyStanding.h"

namespace LiveOps {

class WeeklyChallengeHomeButton;
// Only declared, because the notch's own header includes this one and including it back would make
// a cycle.
class WeeklyChallengeProgressNotch;

// All week levels carry tokens, which climb a ladder of rewards. Each week has a theme and a fresh ladder.
class WeeklyChallengeController final
    : public ChallengeControllerOf<WeeklyChallengeController, WeeklyChallengesProperties,
                                   WeeklyChallengeDataManager>,
      public LevelTokenHandler {
 public:
  static constexpr const char* AdBanReason = "Weekly";
  static constexpr const char* PropertiesMissing = "Weekly Challenge Properties is null";
  static constexpr const char* UnlockDescriptionKey = "lwk_weekly_challenge_locked_text";
  // The {0} is filled with the properties' minimumLevel, by the banner as well as by the activator
  // panel.
  static constexpr const char* UnlockDescriptionFallback = "Unlocks at level {0}";

  Engine::Ref<WeeklyChallengeWeekLoader> weeklyChallengeWeekLoader;
  Engine::ObjectTemplate progressNotchPrefab;

  // --- the week ---
  std::string AdBansName() const override { return AdBanReason; }
  void Initialise(Screens::ButtonScreenManager* home, Screens::ButtonScreenManager* results) override;
  void UpdateDateData() override;
  Presentation::IPopup* HandlePopupToShow() override;
  void OnShowButtonClick() override;
  void OnComplete() override;
  void DevelopmentReset() override;
  void LoadWeeklySave();  // the theme of the record's week

  // --- tokens ---
  Engine::Record<Metagame::Collectable> GetCollectable() override;
  std::vector<Metagame::CollectableGameplayData> GetCollectablesGameplayData() override;
  void NotifyCollectableObtained(int amount, int iconVariationIndex) override;
  bool HandlesTokens() const override;
  // The tier being filled, the tokens inside it and the number it asks for.
  WeeklyStanding Standing() const;

  // --- for testers ---
  void DevOnComplete() { OnComplete(); }
  // An empty result means that there is no reward to hand over on the home screen.
  Engine::Task<std::optional<Metagame::BaseReward>> DebugWeeklyAnimation();

 protected:
  void ForgetPeriod() override;

 private:
  void UpdateEventData();
  void SetWeeklyIndex(int weekOfTheYear);
  void UpdateButtonsView();
  void UpdateButtonsIconView();
  void UpdateNotch();
  void SetButtonsWillAnimate(const WeeklyChallengeHomeButton* animating);  // the other one jumps

  Engine::Ref<WeeklyChallengeProgressNotch> _progressNotch;
};

}  // namespace LiveOps
