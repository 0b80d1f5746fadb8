/*
 * Runs the revive offer from the moment the panel is filled until it leaves. OnBeforeShowPanel
 * fixes the price and the texts; the player then pays coins, watches a video or presses close,
 * which first swaps the offer for the list of losses and on later presses pages through that list
 * towards abandoning the level. Both ways to revive end in LeaveAndRevive, which takes the panel
 * away and passes the outcome to the callback given to Show.
 */
#include "screens/revive/AReviveOffer.h"

#include "ads/RewardedVideoManager.h"
#include "engine/storage/Records.h"
#include "metagame/DataManager.h"
#include "metagame/level/LevelRuntimeData.h"
#include "screens/home/LevelBadgeView.h"
#include "screens/lives/BottomMrec.h"
#include "screens/losses/WhatYouWillLoseBox.h"
#include "screens/revive/RevivePrice.h"

namespace Screens {

void AReviveOffer::AddPageToWhatYouLoseBox(const Engine::ObjectTemplate& pagePrefab) {
  whatYouWillLoseBox->AddPage(pagePrefab);
}

void AReviveOffer::SetupButtons() {
  closeButton->onClick.Add(this, &AReviveOffer::ClosePanelAndAbandonLevel);
  reviveCoinsButton->onClick.Add(this, &AReviveOffer::ReviveUsingCoins);
  // The buttons stay locked until the video is cancelled or the panel is shown again, so a granted
  // reward leaves them locked while the panel goes away.
  reviveVideoButton->onClick.Add(this, [this] {
    SetButtonsInteractable(false);
    ReviveUsingVideo();
  });
}

void AReviveOffer::OnBeforeShowPanel(const Metagame::LevelRuntimeData& levelData) {
  levelBadge->UpdateView();
  // Must precede ShowWhyItWasLost, which prints _price. PriceOf is virtual, so a derived panel can
  // charge more here.
  _price = PriceOf(levelData);
  SetButtonsInteractable(true);
  whatYouWillLoseBox->CreateView(levelData.GetCollectedCollectables(false));
  // The panel can be shown again after a loss, so the view and the close flag left from last time
  // are reset.
  SwitchData(false);
  ShowWhyItWasLost(levelData.LoseType == Metagame::LoseType::TimeRunsOut);
}

int AReviveOffer::PriceOf(const Metagame::LevelRuntimeData& /*levelData*/) const {
  return Engine::Records::Get<RevivePrice>()->coinsCost;
}

void AReviveOffer::ShowWhyItWasLost(bool timeIsUp) {
  timeIsUpDataObject->SetActive(timeIsUp);
  outOfSpaceDataObject->SetActive(!timeIsUp);
  titleText->SetLocalizationKey(timeIsUp ? TimeIsUpTitleKey : OutOfSpaceTitleKey);
  reviveUsingCoinsText->SetLocalizationKey(timeIsUp ? KeepPlayingCoinsKey : ClearBarCoinsKey,
                                           PriceTextFallback, {std::to_string(_price)});
  reviveWatchingVideoText->SetLocalizationKey(timeIsUp ? KeepPlayingVideoKey : ClearBarVideoKey);
}

void AReviveOffer::OnAfterShowPanelCallback() {
  Need<BottomMrec>().Show();
}

void AReviveOffer::SwitchData(bool showWhatWillLose) {
  _userInitiallyPressedCloseOnRevive = showWhatWillLose;
  offerContent->SetActive(!showWhatWillLose);
  whatYouWillLoseBox->Object().SetActive(showWhatWillLose);
  if (showWhatWillLose) whatYouWillLoseBox->Show();
}

void AReviveOffer::ClosePanelAndAbandonLevel() {
  if (!_userInitiallyPressedCloseOnRevive) return SwitchData(true);
  // The qualified call matters: unqualified, it would come back to this override and ask for the
  // next page again.
  whatYouWillLoseBox->NextPage([this] { ARevivePanel::ClosePanelAndAbandonLevel(); });
}

// The coins too: a revive that a video is about to pay must not be paid twice.
void AReviveOffer::SetButtonsInteractable(bool interactable) {
  for (const auto& button : {reviveVideoButton, reviveCoinsButton, closeButton})
    button->SetInteractable(interactable);
}

void AReviveOffer::ReviveUsingCoins() {
  const auto data = Metagame::DataManager::Get();
  if (data->BuyRevive(_price)) return LeaveAndRevive(true);
  // The purchase failed, so the panel is not left and its buttons stay usable for another try
  // after the store.
  data->OpenCompactStore(ReviveStoreOpenOrigin);
}

void AReviveOffer::ShowVideo() {
  Ads::RewardedVideoManager::ShowRewardedVideo({this, &AReviveOffer::RewardUser},
                                               {this, &AReviveOffer::OnVideoCancelled}, OriginForAnalytics);
}

void AReviveOffer::LeaveAndRevive(bool usingCoins) {
  Leave({this, [this, usingCoins] { Revive(usingCoins, _userInitiallyPressedCloseOnRevive); }});
}

}  // namespace Screens
