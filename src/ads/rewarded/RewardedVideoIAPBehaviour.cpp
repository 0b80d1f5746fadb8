/*
 * Allows only so many rewards within a period, and keeps the start of that period and its count in
 * the saved records. ShowRewardedVideo opens a new period when the last one is over, and Reward
 * raises the count. The rule check only reads this state, so asking never starts a period.
 * ShowRewardedVideo does not test the limit, so callers must ask IsRewardedVideoAllowedByRules
 * first.
 */
#include "ads/rewarded/RewardedVideoIAPBehaviour.h"

#include "ads/AddCapped.h"
#include "engine/values/Period.h"
#include "metagame/DataManager.h"
#include "metagame/config/RewardedVideoConfig.h"
#include "metagame/progress/SavedRecords.h"
#include "metagame/time/AppTime.h"

namespace Ads {

RewardedVideoIAPBehaviour::RewardedVideoIAPBehaviour(
    std::shared_ptr<const Metagame::ReviveRewardedVideoConfig> config, Metagame::AppTime& appTime)
    : ARewardedVideoBehaviour(config),
      _limits(config),
      _appTime(appTime),
      _period(Metagame::SavedRecords::Read<RewardedSaveInfo>(SAVE_KEY).value_or(RewardedSaveInfo())) {}

bool RewardedVideoIAPBehaviour::IsRewardedVideoAllowedByRules() const {
  // The count matters only while its period runs. With 3 allowed, a count of 3 refuses a video
  // now, but is ignored once the period is over.
  const bool usedUp = CheckTryingToWatchVideoInDefinedHourSpan() &&
                      _period.NumberOfRewardedsForReviveShown >= _limits->AmountPerPeriod;
  return !usedUp && ARewardedVideoBehaviour::IsRewardedVideoAllowedByRules();
}

bool RewardedVideoIAPBehaviour::CheckTryingToWatchVideoInDefinedHourSpan() const {
  // Without a saved period the start is the earliest date, so the period is over and the first
  // request opens one.
  const Engine::DateTime start = _period.LastDateRewardedWasSeen.ToUniversalTime();
  return !Engine::Period::Minutes(start, _limits->PeriodDurationInMinutes).IsOver(_appTime->CurrentMoment());
}

void RewardedVideoIAPBehaviour::ShowRewardedVideo(const RewardedVideoRequest& request) {
  if (AdsRewardedIsNull()) {
    ShowNoVideoMessage(request.onAdCancelled);
    return;
  }
  if (!CheckTryingToWatchVideoInDefinedHourSpan()) {
    // Saved before the video is shown, so the period runs from this request even if no reward
    // follows.
    _period = {_appTime->CurrentMoment(), 0};
    Save();
  }
  const Action reward(this, [this, then = request.onRewardUser] { Reward(then); });
  const RewardedAd::CallbackActions actions{WithSoundRestored(reward),
                                            WithSoundRestored(request.onAdCancelled)};
  if (!TryShow(request, actions)) ShowNoVideoMessage(actions.OnAdCancelled);
}

void RewardedVideoIAPBehaviour::Reward(const Action& onRewardUser) {
  // Counted and saved before the reward is given, so the count holds even if the action fails. A
  // late reward comes through here too and counts in the same way.
  _period.NumberOfRewardedsForReviveShown = AddCapped(_period.NumberOfRewardedsForReviveShown, 1);
  Save();
  onRewardUser();
  if (const auto data = Metagame::DataManager::Get()) data->OnWatchRewardedVideo();
}

void RewardedVideoIAPBehaviour::Save() const {
  Metagame::SavedRecords::Write(SAVE_KEY, _period);
}

}  // namespace Ads
