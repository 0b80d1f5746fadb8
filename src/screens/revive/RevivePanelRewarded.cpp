/*
 * Implements the panel that shows a single way to revive at a time, chosen from two flags on the
 * free revives already used. The flags last for one attempt at a level: OnLevelOpening clears them
 * when the level or the attempt changes, and ReplayLevel clears them directly.
 */
#include "screens/revive/RevivePanelRewarded.h"

#include "ads/VipHelper.h"
#include "engine/base/Device.h"
#include "metagame/DataManager.h"
#include "metagame/events/LoomwickEventsManager.h"
#include "metagame/progress/LevelAttemptData.h"

namespace Screens {

void RevivePanelRewarded::OnCreate() {
  AReviveOffer::OnCreate();
  Metagame::LoomwickEventsManager::Get()->OnLevelOpeningEvent.Add(this, &RevivePanelRewarded::OnLevelOpening);
}

void RevivePanelRewarded::SetupButtons() {
  AReviveOffer::SetupButtons();
  homeButton->onClick.Add(this, &RevivePanelRewarded::ClosePanelAndAbandonLevel);
  replayButton->onClick.Add(this, &RevivePanelRewarded::ReplayLevel);
  reviveVipButton->onClick.Add(this, &RevivePanelRewarded::ReviveUsingVip);
}

void RevivePanelRewarded::OnLevelOpening() {
  const Metagame::LevelAttemptData& data = Metagame::DataManager::Get()->LevelAttemptData();
  const std::pair attempt(data.CurrentLevelIndex(), data.AttemptNumber());
  // The exchange stores the new pair and yields the old one, so opening the same level and attempt
  // again keeps the used flags.
  if (std::exchange(_attempt, attempt) != attempt) ResetFreeRevives();
}

void RevivePanelRewarded::ResetFreeRevives() {
  _videoUsed = false;
  // Without a subscription the free revive counts as used, so subscribing during an attempt grants
  // it from the next reset.
  _vipUsed = !Ads::VipHelper::IsVipActive();
}

void RevivePanelRewarded::OnBeforeShowPanel(const Metagame::LevelRuntimeData& levelData) {
  AReviveOffer::OnBeforeShowPanel(levelData);
  const bool asVip = Ads::VipHelper::IsVipActive() && !_vipUsed;
  // Without a network the coins button appears, but the video stays unused and can be offered at a
  // later loss.
  const bool forVideo = !asVip && !_videoUsed && Engine::Device::HasNetwork();
  reviveVipButton->Object().SetActive(asVip);
  reviveVideoButton->Object().SetActive(forVideo);
  reviveCoinsButton->Object().SetActive(!asVip && !forVideo);
}

// The subscriber's button is left out: it is never shown together with the video button, whose
// press does the locking.
void RevivePanelRewarded::SetButtonsInteractable(bool interactable) {
  AReviveOffer::SetButtonsInteractable(interactable);
  homeButton->SetInteractable(interactable);
  replayButton->SetInteractable(interactable);
}

void RevivePanelRewarded::RewardUser() {
  // Marked on the reward and not on the press, so a cancelled video can be tried again.
  _videoUsed = true;
  AReviveOffer::RewardUser();
}

void RevivePanelRewarded::ReviveUsingVip() {
  _vipUsed = true;
  LeaveAndRevive(false);
}

void RevivePanelRewarded::ReplayLevel() {
  ResetFreeRevives();
  // Replaying goes straight to the data manager, past the list of losses and OnAbandon.
  Leave({Metagame::DataManager::Get().Get(), &Metagame::DataManager::AbandonAndReplayLevel});
}

}  // namespace Screens
