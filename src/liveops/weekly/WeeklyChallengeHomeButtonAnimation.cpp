/*
 * Animates the banner from what it shows to where the record stood when SetWillAnimate was called.
 * WeeklyAnimation starts a single run: the gained tokens fly from the play button to the banner,
 * each tier passed fills and presents its reward, and the rest fills the bar of the current tier.
 * EndAnimation closes the run and brings the banner level with the record, unless more tokens have
 * come in meanwhile.
 */
#include "engine/motion/Moves.h"
#include "engine/motion/Views.h"
#include "liveops/views/CollectedItemAnimationHomeScreen.h"
#include "liveops/weekly/WeeklyChallengeController.h"
#include "liveops/weekly/WeeklyChallengeHomeButton.h"
#include "liveops/weekly/WeeklySlots.h"
#include "presentation/audio/LwkAudioManager.h"
#include "presentation/common/PoolManager.h"
#include "screens/LoomwickView.h"
#include "screens/chest/WeeklyRewardAnimationProperties.h"
#include "screens/home/APlayButton.h"
#include "screens/home/ButtonScreenManager.h"

namespace LiveOps {

using Engine::Task;
using Metagame::BaseReward;
using Presentation::LwkAudioManager;

namespace {

// Tiers beyond this number still add to the returned reward, but are passed over without a
// presentation.
constexpr int MostTiersPresented = 30;  // in one animation

}  // namespace

// Called again before the animation starts, this only moves the goal on, so several gains fly as
// one.
void WeeklyChallengeHomeButton::SetWillAnimate() {
  _willAnimate = true;
  _goal = Weekly().Standing();
}

void WeeklyChallengeHomeButton::SetupBeforeResultsAppear() {
  Object().SetActive(IsUnlocked());
  if (!IsUnlocked()) return;
  // With tokens still to fly, the running view is shown even if the record is completed, since the
  // last tier has yet to fill before the player's eyes.
  _willAnimate ? SwitchView(ViewState::IN_PROGRESS) : UpdateView();
  Object().SetLocalScale(0);
}

Task<void> WeeklyChallengeHomeButton::ResultsAppearAnimation() {
  if (!IsUnlocked()) co_return;
  LwkAudioManager::Get()->ResultsWeeklyBarAppears();
  co_await Engine::Scale(Object(), _initialScale, resultsAppearAnimationDuration).Ease(appearCurve).Ended();
}

Task<std::optional<BaseReward>> WeeklyChallengeHomeButton::WeeklyAnimation(bool playSound) {
  // With nothing waiting, or a run under way, the caller gets an empty result at once, so two runs
  // never move the same bar.
  if (!_willAnimate || _animated) {
    UpdateView();
    return Task<std::optional<BaseReward>>::FromResult(std::nullopt);
  }
  // The flags change over before the run starts, so LagsBehind() stays true throughout. A later
  // SetWillAnimate can set _willAnimate again without touching this run, which has its own copy of
  // the goal.
  _willAnimate = false;
  _animated = true;
  const auto animation = CatchUpWith(_goal, playSound);
  animation.OnEnd({this, &WeeklyChallengeHomeButton::EndAnimation});  // however it ends
  return animation;
}

// The rewards were granted with the tokens.
Task<std::optional<BaseReward>> WeeklyChallengeHomeButton::CatchUpWith(WeeklyStanding goal, bool playSound) {
  const int gained = TokensUpTo(goal);
  // Once the end of the ladder has been shown, later tokens have nothing to animate.
  if (gained <= 0 || Weekly().Data().GetAnimationFullyCompleted()) co_return std::nullopt;

  co_await FlyToBanner(gained, playSound);
  BaseReward earned;
  // Collects the contents of each tier passed and moves _shown to the next one at zero tokens.
  // From tier 2 to tier 4 that is the contents of tiers 2 and 3; tier 4 is still being filled and
  // adds none.
  for (int presented = 0; _shown.tier < goal.tier; ++presented) {
    const auto& lines = Weekly().GetCastProperties().GetTierReward(_shown.tier).RewardContents;
    earned.RewardContents.insert(earned.RewardContents.end(), lines.begin(), lines.end());
    if (presented < MostTiersPresented) co_await PresentShownTier();
    const int next = _shown.tier + 1;
    ShowStanding({next, 0, Weekly().GetCastProperties().GetTierReward(next).collectablesRequired});
  }
  if (goal.collected > 0) co_await FillBarTo(goal.collected);
  if (earned.RewardContents.empty()) co_return std::nullopt;
  co_return earned;
}

void WeeklyChallengeHomeButton::EndAnimation() {
  _animated = false;
  // Tokens credited during the run leave the banner where it stopped, and the next run starts from
  // there. Otherwise the banner jumps to the record, which also settles a run that was cut short.
  if (!ChallengeController || _willAnimate) return;
  Weekly().Data().SetAnimationFullyCompleted(Weekly().Data().isCompleted);
  SetupViewUi();
}

// Counts what lies between the banner and the goal. From 8 of 10 in tier 2 to 4 in tier 3 it is 4
// - 8 + 10 = 6. A goal in a lower tier, as after a fresh ladder, gives 0; a lower count in the
// same tier gives a negative number, which the caller treats as nothing gained.
int WeeklyChallengeHomeButton::TokensUpTo(const WeeklyStanding& goal) const {
  if (goal.tier < _shown.tier) return 0;
  int tokens = goal.collected - _shown.collected;
  for (int tier = _shown.tier; tier < goal.tier; ++tier)
    tokens += Weekly().GetCastProperties().GetTierReward(tier).collectablesRequired;
  return tokens;
}

Task<void> WeeklyChallengeHomeButton::FlyToBanner(int gained, bool playSound) {
  using Loomwick::LWKPoolManager::Scripts::PoolManager;
  const Engine::Ref<CollectedItemAnimationHomeScreen> item =
      PoolManager::InstantiatePooledObject<CollectedItemAnimationHomeScreen>(collectedItemAnimationHomeScreen,
                                                                             &Object());
  Engine::SceneObject& token = item->Object();
  item->Setup(collectableImage->image, {},
              _buttonScreenManager->PlayButton().RewardAnimationParticles().Position());
  item->UpdateText(std::to_string(gained));
  LwkAudioManager::Get()->WeeklyItemAppear();

  const Screens::WeeklyRewardAnimationProperties& motion = *_animationProperties;
  const Engine::Vector2 size = item->ParentRect().Size(), end = endTarget->WorldBounds().Center();
  const float seconds = motion.moveToTargetDuration;
  // The token first rises by its own height, then moves across, up or down and shrinks all at
  // once. Separate curves for X and Y bend its path. It ends at half the target's width: for a
  // target of 100 and an item of 200 the scale is 0.25.
  co_await Engine::Sequence()
      .Target(this)
      .Append(
          Engine::MoveLocalY(token, token.LocalPosition().y + size.y, motion.moveUpFromPlayButtonDuration))
      .Append(Engine::MoveY(token, end.y, seconds).Ease(motion.moveToTargetYCurve))
      .Join(Engine::MoveX(token, end.x, seconds).Ease(motion.moveToTargetXCurve))
      .Join(Engine::Scale(token, endTarget->Width() / 2 / size.x, seconds))
      .Ended();
  // Ends the whole run here, so that neither the pool nor the bar is touched after the item is
  // gone.
  if (!item) throw Engine::CancelledError();  // it has gone with the screen
  PoolManager::Return(*item);
  if (playSound) LwkAudioManager::Get()->WeeklyRewardItemReachedTopBar();
  // Not awaited, so the bar starts to fill while the target still bounces.
  Engine::PunchScale(endTarget->Object(), {0.25f, 0.25f, 0}, 0.3f, 6);
}

Task<void> WeeklyChallengeHomeButton::FillBarTo(int collected) {
  const WeeklyStanding goal{_shown.tier, collected, _shown.required};
  // Writes the passing numbers in the same form as the final text. The goal is captured by value,
  // and the bar and the count share one duration and a linear pace, so they stay in step.
  const auto write = [goal](long long count) {
    return WeeklyStanding{goal.tier, static_cast<int>(count), goal.required}.Count();
  };
  const float seconds = _animationProperties->fillBarDuration;
  co_await Engine::Sequence()
      .Target(this)
      .Append(Engine::Fill(*fillBar, goal.Fill(), seconds).Ease(Engine::Ease::Linear))
      .Join(Engine::Count(*collectablesAmountText, _shown.collected, collected, seconds, write)
                .Ease(Engine::Ease::Linear))
      .Ended();
  // Checked before ShowStanding, which writes to members of the banner.
  if (IsDestroyed()) throw Engine::CancelledError();
  ShowStanding(goal);
}

// Fills the bar to the top before the reward is presented. The view is built anew for each tier,
// as its parent still holds the previous one. The flag in next tells the screen that this was the
// last tier: with a last tier of 9, it is true from tier 9.
Task<void> WeeklyChallengeHomeButton::PresentShownTier() {
  co_await FillBarTo(_shown.required);
  const WeeklyChallengesProperties& ladder = Weekly().GetCastProperties();
  Screens::RewardView& view = WeeklySlots::ShowReward(*rewardViewParent, ladder.GetTierReward(_shown.tier));
  const Screens::NextWeeklyReward next{_shown.tier >= ladder.GetLastRewardTierNumber(),
                                       ladder.GetTierReward(_shown.tier + 1)};
  co_await Screens::LoomwickView::Get()->ShowWeeklyAnimation(view, rewardViewParent->Object(), next);
}

}  // namespace LiveOps
