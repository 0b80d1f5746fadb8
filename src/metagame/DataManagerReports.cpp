/*
 * Reports the start and end of a level to analytics, and the end to attribution as well. Both
 * reports split on IsAdFunded: an ad-funded game sends an extra strategy event and a common one
 * without boosters and lives, any other game sends one event with them. Completion times gather in
 * _skillLevels until the game can work out a skill from them, which then goes out as a user
 * property. The remaining methods pass engagement and watched videos on to their owners.
 */
#include "analytics/Analytics.h"
#include "analytics/events/FirebaseCustomKeys.h"
#include "engine/flow/Waits.h"
#include "framework/EventManager.h"
#include "framework/Guarded.h"
#include "metagame/DataManager.h"
#include "metagame/config/GameConfiguration.h"
#include "metagame/inventory/ConstantsLWK.h"
#include "metagame/inventory/InventoryManager.h"
#include "metagame/level/AGameplayManager.h"
#include "metagame/level/LevelRuntimeData.h"
#include "metagame/progress/LevelAttemptData.h"
#include "metagame/segmentation/EngagementLevelController.h"
#include "metagame/segmentation/PlayerProfileData.h"
#include "platform/attribution/AttributionService.h"

namespace Metagame {

using Report = Analytics::Analytics;

namespace {

// Past the sampling: campaigns are judged by it. A service that fails must not cost the player their win.
void TellAttributionOfLevelEnd() {
  Quillon::Guarded("The level's end could not be reported",
                   [] { Platform::AttributionService::Current().SendEvent("qz_level_end", {}); });
}

}  // namespace

void DataManager::SendLevelStartAnalytics() {
  const Metagame::LevelRuntimeData& level = Level();
  Analytics::FirebaseCustomKeys::SetGlobalLevelIndexValue(std::to_string(level.GlobalLevelIndex));
  Analytics::FirebaseCustomKeys::SetRefLevelIndexValue(std::to_string(level.LevelIndexInProgression()));
  const int attempt = _levelAttemptData->AttemptNumber();
  const int streak = GetCurrentWinningStreak();
  const auto extras = AGameplayManager::Get()->GetOpenLevelExtraParameters();

  if (IsAdFunded()) Report::TervaskLevelStartEventAdStrategy(level, attempt, streak);
  // The listeners hear of the round between the strategy event and the common one. The guard is
  // there so that a listener that throws doesn't cost the start event below.
  Quillon::Guarded("A listener of the round's start failed",
                   [] { Quillon::EventManager::Instance().EmitGameRoundStarted(Default); });
  if (IsAdFunded()) return Report::SendLevelStartEvent(level, attempt, streak, extras);

  const std::string first = ConstantsLWK::BOOSTER1_KEY, second = ConstantsLWK::BOOSTER2_KEY;
  Report::SendLevelStartEvent(level, level.BoostersUsed.contains(first), GetInventoryAmountOf(first),
                              level.BoostersUsed.contains(second), GetInventoryAmountOf(second), attempt,
                              streak, LivesCount(), extras);
}

void DataManager::SendLevelEndAnalytics(const std::string& endReason) {
  const Metagame::LevelRuntimeData& level = Level();
  const int attempt = _levelAttemptData->AttemptNumber();
  const auto items = _inventory->AnalyticsLevelEndInventoryParameters();
  const auto extras = AGameplayManager::Get()->GetLevelEndExtraParameters();

  if (IsAdFunded()) {
    Report::TervaskLevelEndEventAdStrategy(level, attempt, endReason, *_inventory);
    Report::SendLevelEndEvent(level, attempt, endReason, items, extras);
  } else {
    // The life goes just after this report.
    const bool losesLife = endReason == QuitString && QuittingCostsALife() && LivesCount() > 0;
    const std::string first = ConstantsLWK::BOOSTER1_KEY, second = ConstantsLWK::BOOSTER2_KEY;
    // The bool counts as 1 or 0, so a quit that costs a life reports 4 when 5 are left. The test
    // for more than 0 lives keeps an empty count from being reported as -1.
    Report::SendLevelEndEvent(level, level.BoostersUsed.contains(first), GetInventoryAmountOf(first),
                              level.BoostersUsed.contains(second), GetInventoryAmountOf(second), attempt,
                              endReason, items, LivesCount() - losesLife, extras);
  }
  // Shared by both branches, and last, so that analytics has its event first.
  TellAttributionOfLevelEnd();
}

// --- skill ---

void DataManager::TrackSkill() {
  // Records one completion time per call within the tracked range. With a minimum of 10 and a
  // maximum of 12, level 9 is ignored, 10 and 11 are only stored, and 12 is stored and starts the
  // calculation. A level beyond the maximum does so too, as long as no skill has been calculated.
  const auto game = AGameplayManager::Get();
  const int levelNumber = Level().GlobalLevelIndex;
  if (game->SkillCalculated() || levelNumber < game->GetMinimumTrackingLevelForSkillCategorization()) return;
  _skillLevels.push_back({levelNumber, Level().CompletionTime()});
  if (levelNumber < game->GetMaximumTrackingLevelForSkillCategorization()) return;
  game->CalculateSkill(_skillLevels);
  game->OnSkillCalculated();
  // Comes after the calculation, because the routine reads the skill from the game.
  SetSkillCategorizationUserProperty();
}

// The cloud's list replaces the local one instead of being merged with it. The total time and the
// flag are kept by the game, not here.
void DataManager::UpdateSkillDataFromCloud(std::vector<LevelDataForSkill> levels, float totalCompletionTime,
                                           bool calculated) {
  _skillLevels = std::move(levels);
  AGameplayManager::Get()->UpdateSkillDataFromCloud(totalCompletionTime, calculated);
}

void DataManager::SetSkillCategorizationUserProperty() {
  StartRoutine(SetSkillCategorizationUserPropertyAsync());
}

// At the start neither the game nor analytics are there yet, and a property set before them would be lost.
Engine::Routine DataManager::SetSkillCategorizationUserPropertyAsync() {
  co_await Engine::Until([] { return Report::ManagerExists() && AGameplayManager::Get(); });
  // Fetched only after the wait, since there may be no game before it. A skill that isn't
  // calculated yet is sent as "-1", so the property gets a value either way.
  const auto game = AGameplayManager::Get();
  Report::SetSkillCategorizationUserProperty(game->SkillCalculated() ? game->GetPlayerSkill() : "-1");
}

void DataManager::SetCustomUserEngagement(const std::string& engagement) {
  GameConfiguration::Get().EngagementLevelController().SetCustomUserEngagement(engagement);
}

void DataManager::OnWatchRewardedVideo() {
  _playerProfile->OnWatchRewardedVideo();
}

Engine::DateTime DataManager::GetLastTimeRewardedVideoWasWatched() const {
  return _playerProfile->lastTimeRewardedVideoWatched;
}

}  // namespace Metagame
