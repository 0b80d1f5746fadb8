/*
 * Copies the running game into one version 2 record and back. On the way out, a commit fills
 * _lwkCloudData from the managers and pushes a copy of it. On the way in, the stored record
 * replaces _lwkCloudData, is written to the managers and saved, and an event reports it. The state
 * of the game flow decides whether an arrived record is applied at once or waits in
 * MustBroadcastUpdate; while one waits, commits are dropped.
 */
#include "cloudsave/game/LwkAdBasedCloudDataController.h"

#include <algorithm>

#include "framework/Debug.h"
#include "framework/firebase/Firebase.h"
#include "metagame/DataManager.h"
#include "metagame/ILoomwickView.h"
#include "metagame/config/GameFeatures.h"
#include "metagame/events/LoomwickEventsManager.h"
#include "metagame/inventory/GameInventoryItem.h"
#include "metagame/inventory/InventoryManager.h"
#include "metagame/level/AGameplayManager.h"
#include "metagame/progress/LevelAttemptData.h"
#include "metagame/progress/UserData.h"
#include "metagame/progress/WisdomController.h"
#include "metagame/segmentation/PlayerProfileData.h"
#include "metagame/tutorial/TutorialStep.h"
#include "store/BoughtItems.h"

namespace Loomwick::CloudSave {

using Brisoka::CloudData::CloudData;
using Metagame::GameFlowState;
using Metagame::LoomwickEventsManager;
using Metagame::WisdomController;

namespace {

// A restart is in neither list: it leaves things as they were.
constexpr GameFlowState UnblockStates[] = {
    GameFlowState::None,     GameFlowState::Home,           GameFlowState::LevelTimerRunning,
    GameFlowState::LevelWon, GameFlowState::LevelAbandoned, GameFlowState::Results};
// These hold a record back until one of the states above comes: one that arrives at LevelLost may
// be applied at Results.
constexpr GameFlowState BlockStates[] = {GameFlowState::LevelOpened, GameFlowState::LevelTimerPaused,
                                         GameFlowState::LevelLost, GameFlowState::Revive,
                                         GameFlowState::LevelVisuallyCompleted};

// What the player has bought on this installation and not used; the record doesn't know of it. The same goes
// for what they have won, beyond a new player's first items, unless the record may be an earlier state of
// this very game: it is no further then.
int GainedHere(const Metagame::GameInventoryItem& item, bool isRecordFurther) {
  // Bought items that have been used no longer count: 5 bought with 2 left gives 2. With 10 in
  // hand, 3 at the start and 4 bought, the result is 7 for a record that is further and 4
  // otherwise.
  const int bought = std::min(Store::BoughtItems::AmountOf(item.ItemKey), item.Amount());
  return isRecordFurther ? std::max(bought, item.Amount() - item.StartingAmount) : bought;
}

}  // namespace

// The record starts with its items listed at 0, which gives GatherProgress the keys to fill in.
LwkAdBasedCloudDataController::LwkAdBasedCloudDataController(Metagame::DataManager& dataManager,
                                                             TutorialSteps tutorialSteps)
    : _dataManager(&dataManager),
      _tutorialSteps(std::move(tutorialSteps)),
      _lwkCloudData(Metagame::GameFeatures::HasCoins()) {
  MustWaitBeforeBroadcasting = false;
  LoomwickEventsManager::Get()->OnGameFlowStateChangedEvent.Add(
      this, &LwkAdBasedCloudDataController::OnOnGameFlowStateChangedEvent);
}

void LwkAdBasedCloudDataController::OnExceptionRaised(std::exception_ptr exception, const std::string&) {
  Quillon::Firebase::Crashlytics().LogExceptionAsync(std::move(exception));
}

// --- to the record ---

void LwkAdBasedCloudDataController::CommitGameDataAndPushToCloud(bool calledFromAppLaunch) {
  // A commit called from within the gathering returns here, so that _lwkCloudData isn't filled
  // twice at once.
  if (_commitingDataInProgress) return;
  if (MustBroadcastUpdate) return;  // it would take the place of the better record that is waiting

  // Through the |= a later commit that passes false keeps the flag; an applied update hands it to
  // the event and resets it.
  _calledFromAppLaunch |= calledFromAppLaunch;  // a purchase may be saved before the launch has ended
  {
    _commitingDataInProgress = true;
    // Lowers the flag even if the gathering throws. If it stayed up, each later commit would
    // return at the first check.
    Engine::Finally end([this] { _commitingDataInProgress = false; });
    GatherProgress();
    GatherPlayer();
  }
  // A copy is pushed, so the next gathering can't change a record that is already on its way.
  PushToCloud(std::make_shared<const CloudDataAdsV2>(_lwkCloudData));
}

void LwkAdBasedCloudDataController::GatherProgress() {
  const auto& attempts = _dataManager->LevelAttemptData();
  _lwkCloudData.wisdomPoints = WisdomController::Instance().WisdomPoints();
  _lwkCloudData.levelDto = {_dataManager->GlobalLevelIndex(), attempts.CurrentLevelIndex(),
                            attempts.AttemptNumber()};

  const auto& inventory = _dataManager->GetInventoryManager();
  // Only listed items are refreshed. An entry that this inventory doesn't know keeps the amount
  // from the record and goes back with the next push.
  for (auto& [key, amount] : _lwkCloudData.economyDtoV2.Economy) {
    if (inventory.TryGetItemById(key)) amount = inventory.GetAmountOf(key);
  }
  TutorialDtoV1& tutorial = _lwkCloudData.tutorialDtoV1;
  // Steps are only ever added here, so a completed step that came with the record stays in it even
  // if this game has no such step.
  for (const auto& step : _tutorialSteps) {
    if (step->IsTutorialComplete && !tutorial.Has(step->recordName))
      tutorial.tutorialStepSaves.push_back({step->recordName});
  }
}

void LwkAdBasedCloudDataController::GatherPlayer() {
  const auto& profile = _dataManager->PlayerProfileData();
  _lwkCloudData.playerProfileDtoV1 = {
      profile.acquisitionChannelIndex, profile.purchasedAtLeastOneIAP,
      profile.levelOfFirstPurchase,    profile.lastActiveDate.Ticks(),
      profile.notActiveDays,           profile.lastTimeRewardedVideoWatched.Ticks()};

  const auto game = Metagame::AGameplayManager::Get();
  _lwkCloudData.skillCategorizationDtoV1 = {_dataManager->LevelDataForSkillCategorization(),
                                            game->TotalCompletionTime(), game->SkillCalculated()};

  // Without a view, the settings already in the record stay.
  if (const auto& view = _dataManager->View()) {
    const auto [music, sound, vibration] = view->GetSettingsForCloudData();
    _lwkCloudData.settingsDtoV1 = {music, sound, vibration};
  }
}

// --- from the record ---

void LwkAdBasedCloudDataController::UpdateGameDataFromCloudData() {
  try {
    const auto record = CloudData::Instance().Get<CloudDataAdsV2>(CloudDataAdsV2::Key);
    // With no record there is nothing to apply, but the update is still acknowledged.
    if (!record) return CloudData::Instance().OnDataUpdateApplied();

    _lwkCloudData = *record;
    // Has to be compared before ApplyProgress overwrites the local level: 20 in the record against
    // 12 here is further, while afterwards it would be 20 against 20.
    const bool isFurther = record->levelDto.globalLevelIndex > _dataManager->GlobalLevelIndex();
    ApplyProgress();
    ApplyPlayer();
    ApplyItems(isFurther);  // last: were it applied twice, what was gained would be added twice
    // The save comes before the acknowledgement, so that the update doesn't count as applied while
    // the saved game is still the old one.
    _dataManager->Save(false);
    CloudData::Instance().OnDataUpdateApplied();
    LoomwickEventsManager::Get()->OnDataUpdatedFromCloud(std::exchange(_calledFromAppLaunch, false));
  } catch (const std::exception& error) {
    Quillon::Debug::LogException(error);
  }
}

void LwkAdBasedCloudDataController::ApplyProgress() const {
  const LevelDtoV1& level = _lwkCloudData.levelDto;
  WisdomController::Instance().SetWisdomPointsFromCloudData(_lwkCloudData.wisdomPoints);
  _dataManager->UserProgressionSave().UpdateLevelIndexFromCloudData(level.globalLevelIndex);
  _dataManager->LevelAttemptData().UpdateFromCloudData(level.currentAttemptLevelIndex, level.attemptNumber);
  // Completion is only added: a step finished here but absent from the record stays finished.
  for (const auto& step : _tutorialSteps) {
    if (_lwkCloudData.tutorialDtoV1.Has(step->recordName)) step->IsTutorialComplete = true;
  }
}

void LwkAdBasedCloudDataController::ApplyItems(bool isRecordFurther) const {
  Metagame::InventoryManager& inventory = _dataManager->GetInventoryManager();
  for (const auto& [key, amount] : _lwkCloudData.economyDtoV2.Economy) {
    const Metagame::GameInventoryItem* item = inventory.TryGetItemById(key);
    if (!item) continue;
    // Has to be worked out before the next line overwrites the amount it is taken from. With 50 in
    // the record and 20 gained here, the item is set to 50 and then raised to 70.
    const int gained = GainedHere(*item, isRecordFurther);
    inventory.UpdateItemAmountFromCloudData(key, amount);
    if (gained > 0) inventory.ChangeInventoryItemAmount(key, gained, false);
  }
  Store::BoughtItems::Forget();  // it has been added
}

void LwkAdBasedCloudDataController::ApplyPlayer() const {
  const PlayerProfileDtoV1& stored = _lwkCloudData.playerProfileDtoV1;
  auto& profile = _dataManager->PlayerProfileData();
  profile.acquisitionChannelIndex = stored.acquisitionChannelIndex;
  // The stored purchase data is skipped in one case, when this game knows of a purchase and the
  // record doesn't. Flag and level are taken together, so that they always come from the same
  // side.
  if (stored.purchasedAtLeastOneIAP || !profile.purchasedAtLeastOneIAP) {  // a payer stays one
    profile.purchasedAtLeastOneIAP = stored.purchasedAtLeastOneIAP;
    profile.levelOfFirstPurchase = stored.levelOfFirstPurchase;
  }
  profile.lastActiveDate = Engine::DateTime(stored.lastActiveDate);
  profile.notActiveDays = stored.notActiveDays;
  profile.lastTimeRewardedVideoWatched = Engine::DateTime(stored.lastTimeRewardedVideoWatched);

  const SkillCategorizationDtoV1& skill = _lwkCloudData.skillCategorizationDtoV1;
  _dataManager->UpdateSkillDataFromCloud(skill.levelDataForSkillCategorization, skill.totalCompletionTime,
                                         skill.calculated);

  const SettingsDtoV1& settings = _lwkCloudData.settingsDtoV1;
  if (const auto& view = _dataManager->View())
    view->UpdateSettingsFromCloudData(settings.music, settings.sound, settings.vibration);
}

// --- when ---

// Releases without this controller may have been played since: the record must still be the better one.
void LwkAdBasedCloudDataController::ApplyMissedUpdate() {
  CloudData& cloud = CloudData::Instance();
  if (!cloud.WasDataUpdateMissed()) return;

  const auto record = cloud.Get<CloudDataAdsV2>(CloudDataAdsV2::Key);
  // A record at the same level is still applied; only a lower one is dropped and acknowledged. At
  // level 15 here, one at 14 is dropped and one at 15 is applied.
  if (!record || record->levelDto.globalLevelIndex < _dataManager->GlobalLevelIndex())
    return cloud.OnDataUpdateApplied();
  _calledFromAppLaunch = true;
  BroadcastUpdate();
}

void LwkAdBasedCloudDataController::BroadcastUpdate() {
  // Either notes the update for later or clears the note and applies it now, so that the next
  // unblocking state doesn't apply it again.
  MustBroadcastUpdate = MustWaitBeforeBroadcasting;
  if (!MustWaitBeforeBroadcasting) UpdateGameDataFromCloudData();
}

void LwkAdBasedCloudDataController::UnblockUpdate() {
  // Must be cleared first, as BroadcastUpdate would otherwise just note the update once more.
  MustWaitBeforeBroadcasting = false;
  if (MustBroadcastUpdate) BroadcastUpdate();
}

void LwkAdBasedCloudDataController::OnOnGameFlowStateChangedEvent(GameFlowState state) {
  // The two lists have no state in common, so at most one of these calls is made for a state.
  if (std::ranges::count(UnblockStates, state) > 0) UnblockUpdate();
  if (std::ranges::count(BlockStates, state) > 0) BlockUpdate();
}

}  // namespace Loomwick::CloudSave
