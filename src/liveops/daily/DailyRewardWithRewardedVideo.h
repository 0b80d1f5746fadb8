/*
 * Declares the row for one gift of the day that may cost a video. The public references must be
 * filled in by whoever builds the row before Setup runs, since SetState and SetRewards use them
 * without a check. IsFree and IsNext are the two questions on which the look and the claim depend.
 */
#pragma once

#include <utility>
#include <vector>

#include "engine/objects/ObjectTemplate.h"
#include "engine/ui/Button.h"
#include "engine/ui/Picture.h"
#include "liveops/daily/ADailyReward.h"
#include "presentation/themes/ColorPaletteScriptable.h"
#include "screens/economy/RewardView.h"

namespace LiveOps {

// A row of one to five rewards with its button. Only the next one of the day answers.
class DailyRewardWithRewardedVideo final : public ADailyReward {
 public:
  static constexpr const char* RewardedVideoOrigin = "daily_gift";

  Engine::Ref<Engine::Button> claimButton;
  Engine::Ref<Engine::SceneObject> claimedMarker, disabledMarker, adIcon, loadingIcon;
  Engine::Ref<Engine::SceneObject> rewardsParent;  // with a horizontal layout
  Engine::ObjectTemplate dailyRewardItemPrefab;
  Engine::Ref<Engine::Picture> backgroundImage;
  // Applied by SetState; the highlight pair is used while the row is next, also during a search.
  float normalWidth = 0, highlightWidth = 0;
  Engine::Color normalColor, highlightColor;
  Loomwick::ColorPaletteCore::TextMaterial normalTextMaterial, highlightTextMaterial;

  void Setup(int dayNumber, const Metagame::Rewards& rewards, DailyRewardState state) override;
  void SetState(DailyRewardState state) override;
  void SetRewards(const Metagame::Rewards& rewards) override;
  void GiveRewardViews(Engine::SceneObject& parent);  // and shows new ones

 private:
  // The first gift, with id 0, needs no video.
  bool IsFree() const { return RewardId == 0; }
  bool IsNext() const {
    return _state == DailyRewardState::Highlight || _state == DailyRewardState::Searching;
  }
  void MakeRewardViews(const Metagame::Rewards& rewards);
  void OnLanguageChange();
  void OnClickClaim();
  void ShowRewarded(std::int64_t ticks);
  void RewardedNotAvailable();

  // Keeps the reward beside its view, so that texts can be rebuilt when the language changes.
  std::vector<std::pair<Engine::Ref<Screens::RewardView>, Metagame::BaseReward>> _dailyRewardItems;
  DailyRewardState _state = DailyRewardState::Inactive;
};

}  // namespace LiveOps
