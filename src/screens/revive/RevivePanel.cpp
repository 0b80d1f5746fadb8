/*
 * Implements the panel that offers coins and, where the rules allow, a video beside them. Before
 * the first video ever chosen, an information popup explains the deal, and a ban keeps the medium
 * rectangle away until the video is cancelled or the panel leaves.
 */
#include "screens/revive/RevivePanel.h"

#include <algorithm>

#include "ads/AdVisibilityBanManager.h"
#include "ads/RewardedVideoManager.h"
#include "core/threading/PlayerPrefsSaver.h"
#include "engine/storage/Preferences.h"
#include "engine/storage/Records.h"
#include "metagame/DataManager.h"
#include "metagame/events/LoomwickEventsManager.h"
#include "metagame/level/LevelRuntimeData.h"
#include "presentation/common/GenericModals.h"
#include "screens/revive/RevivePrice.h"

namespace Screens {

using Presentation::GenericModals;

int RevivePanel::PriceOf(const Metagame::LevelRuntimeData& levelData) const {
  const int cost = AReviveOffer::PriceOf(levelData);
  if (levelData.LoseType != Metagame::LoseType::TimeRunsOut) return cost;
  const auto rules = Engine::Records::Get<RevivePrice>();
  // With the default record the price is 100 for no earlier time-out revive, 150 after one and 200
  // after two; after three, 250 is cut to 200.
  return std::min<int>(cost + rules->moreAfterEachTimeOut * levelData.TotalTimeRunsOutRevivesUsed,
                       rules->highestCost);
}

void RevivePanel::OnBeforeShowPanel(const Metagame::LevelRuntimeData& levelData) {
  // The base comes first: it prices the offer through the PriceOf override above and unlocks the
  // buttons.
  AReviveOffer::OnBeforeShowPanel(levelData);
  const bool offersVideo = Ads::RewardedVideoManager::IsRewardedVideoAllowedByRules();
  reviveVideoButton->Object().SetActive(offersVideo);
  // The adapters follow the button, so the layout closes up when there is no second row.
  for (const auto& adapter : rewardedVideoAvailableAdapters)
    adapter->AdaptForCondition(offersVideo);
  if (!offersVideo) return;

  if (levelData.LoseType == Metagame::LoseType::TimeRunsOut) {
    Metagame::DataManager::Get()->UpdateTimeIsUpRewardedVideoAvailable();
  } else {
    Metagame::DataManager::Get()->UpdateNoMoreMovesRewardedVideoAvailable();
  }
}

void RevivePanel::ReviveUsingVideo() {
  if (Engine::Preferences::GetInt(ShownInfoPopupDataCacheKey, 0) == 1) return ShowVideo();
  // Stored and saved before the popup opens, so the explanation counts as seen even if the player
  // never goes on to the video.
  Engine::Preferences::SetInt(ShownInfoPopupDataCacheKey, 1);
  QuillonCore::PlayerPrefs::PlayerPrefsSaver::Save();
  Ads::AdVisibilityBanManager::AddBan(Quillon::QZAdType::MediumRect, _ban);
  Metagame::LoomwickEventsManager::Get()->ShowGenericMessagePopup(
      GenericModals::ShowRewardedInfo({this, &RevivePanel::ShowVideo}, "lwk_reward_revive_subtitle",
                                      "You will revive after\ntapping on the button and\nwatching a video",
                                      adIcon),
      this);
}

void RevivePanel::OnVideoCancelled() {
  LiftBan();
  AReviveOffer::OnVideoCancelled();
}

// Hidden first, so that lifting the ban doesn't bring the rectangle back for a moment.
void RevivePanel::Leave(Engine::Callback<> then) {
  AReviveOffer::Leave(std::move(then));
  LiftBan();
}

// Also runs when no ban was added, as after a revive for coins, so RemoveBan has to accept a ban
// that is not in place.
void RevivePanel::LiftBan() const {
  Ads::AdVisibilityBanManager::RemoveBan(Quillon::QZAdType::MediumRect, _ban);
}

}  // namespace Screens
