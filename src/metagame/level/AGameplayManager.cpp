/*
 * Supplies the defaults that a game's manager can build on: stars from the time left, extra
 * seconds for a revive, the stored skill flag and the rewarded-video events. The skill flag passes
 * through the virtual setter and is mirrored in Preferences as 1. The video events take both level
 * indices from the data manager at the moment they are sent.
 */
#include "metagame/level/AGameplayManager.h"

#include "analytics/Analytics.h"
#include "core/threading/PlayerPrefsSaver.h"
#include "engine/storage/Preferences.h"
#include "metagame/DataManager.h"
#include "metagame/level/LevelRuntimeData.h"

namespace Metagame {

void AGameplayManager::OnCreate() {
  // Loaded before OnAwake, so a game's own setup can already ask whether the skill was calculated.
  LoadSkillCalculated();
  OnAwake();
}

int AGameplayManager::GetExtraTimeToAddForReviveUsingRewarded() {
  return LevelIsAboveCompletionThreshold() ? ExtraTimeForReviveAboveLevelCompletionThreshold
                                           : ExtraTimeForReviveBelowLevelCompletionThreshold;
}

// Does nothing and finishes with true at once. The id is taken by value because a reference could
// dangle in an override that suspends.
Engine::Task<bool> AGameplayManager::ApplyPowerUp(std::string) {
  co_return true;
}

void AGameplayManager::ApplyFreezePowerUp() {
  DataManager::Get()->UseFreezePowerUp();
}

int AGameplayManager::CalculateStars(const LevelRuntimeData& currentLevelRuntimeData) {
  return CalculateStarsBasedOnTimeRemaining(currentLevelRuntimeData);
}

int AGameplayManager::CalculateStarsBasedOnTimeRemaining(const LevelRuntimeData& levelRuntimeData) {
  const auto hasLeft = [&](int percent) {
    // Whole seconds, rounded down: for 95 seconds the marks are 57 and 28, so 57 left earns 3
    // stars, 28 earns 2 and less earns 1. With a level time of 0 both marks are 0.
    const int seconds = levelRuntimeData.AdjustedLevelTime * percent / 100;
    return levelRuntimeData.TimeRemaining() >= static_cast<float>(seconds);
  };
  return hasLeft(60) ? 3 : hasLeft(30) ? 2 : 1;
}

void AGameplayManager::OnSkillCalculated() {
  SetSkillCalculated(true);
  Engine::Preferences::SetInt(SkillCalculatedKey, 1);
  // Saves at once, so the flag doesn't wait for a later save.
  QuillonCore::PlayerPrefs::PlayerPrefsSaver::Save();
}

void AGameplayManager::LoadSkillCalculated() {
  SetSkillCalculated(Engine::Preferences::GetInt(SkillCalculatedKey) == 1);
}

// Passes the values to the setters and writes no preference itself, unlike OnSkillCalculated.
void AGameplayManager::UpdateSkillDataFromCloud(float totalCompletionTime, bool calculated) {
  SetTotalCompletionTime(totalCompletionTime);
  SetSkillCalculated(calculated);
}

void AGameplayManager::OnUserClickedToSeeRewardedVideoAnalytic(const std::string& originForAnalytics) {
  const auto data = DataManager::Get();
  Analytics::Analytics::SendRewardedStart(originForAnalytics, data->GlobalLevelIndex(),
                                          data->CurrentLevelIndexInProgression());
}

void AGameplayManager::OnRewardedAdShowAnalytic(const std::string& originForAnalytics) {
  const auto data = DataManager::Get();
  Analytics::Analytics::SendRewardedDisplay(originForAnalytics, data->GlobalLevelIndex(),
                                            data->CurrentLevelIndexInProgression());
}

void AGameplayManager::OnRewardedAdClosedAnalytic(const std::string& originForAnalytics,
                                                  bool isFastRewarded) {
  const auto data = DataManager::Get();
  Analytics::Analytics::SendRewardedEnd(originForAnalytics, data->GlobalLevelIndex(),
                                        data->CurrentLevelIndexInProgression(), isFastRewarded);
}

}  // namespace Metagame
