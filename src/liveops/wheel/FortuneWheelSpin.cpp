/*
 * Runs a spin from the press to the prize. A click leads to SpinWheel directly or by way of a
 * video; SpinWheel announces the slot, then the new count, and after that awaits the turn and the
 * prize. _phase is the lock they share: clicks and testers' spins are refused until it is Idle
 * again.
 */
#include "ads/RewardedVideoManager.h"
#include "engine/base/Log.h"
#include "engine/motion/Views.h"
#include "engine/ui/Group.h"
#include "liveops/wheel/FortuneWheel.h"

namespace LiveOps {

using namespace Engine;

void FortuneWheel::OnSpinButtonClick() {
  const State state = NextState();
  if (IsBusy() || !HasFlag(state, State::Interactable)) return;
  // Noted before any video, so a spin pressed at 23:59 whose video ends at 00:01 belongs to the
  // first day.
  _owner.setTimeSpinButtonPressed();
  if (HasFlag(state, State::RewardedAd)) return SpinWheelRewarded();
  SpinWheel(HasFlag(state, State::Vip), DrawnSlot).Detach();
}

void FortuneWheel::SpinWheelRewarded() {
  // Set before the video is asked for, so that another click can't ask for a second one.
  _phase = Phase::AwaitsVideo;
  SetButtonStyleAndInteractability(State::NonInteractable | State::RewardedAd);
  const Callback<> onRewarded(this, [this] { SpinWheel(false, DrawnSlot).Detach(); });
  const Callback<> onCancelled(this, [this] {
    _phase = Phase::Idle;
    SetupButton();
  });
  Ads::RewardedVideoManager::ShowRewardedVideo(onRewarded, onCancelled, RewardedVideoOrigin);
}

Task<void> FortuneWheel::SpinWheel(bool vip, int forceReward) {
  _phase = Phase::Spinning;
  OnPressedSpinButton();
  SetButtonStyleAndInteractability(vip ? State::NonInteractable | State::Vip : State::NonInteractable);
  // A spin that never completed would keep the player in the panel for good.
  try {
    const int slot = forceReward == DrawnSlot ? GetNextIndexReward() : forceReward;
    // The slot goes out before the count: its listener may clear the day's counts, and the new
    // count is then stored over them.
    OnWillGiveRewardWithIndexEvent(slot);
    CountSpin(vip);
    co_await ShowSpin(slot);
  } catch (const std::exception& error) {
    if (!IsDestroyed()) Log::Exception(error, Name());
  }
  // The wheel may have been destroyed during the wait, and then no member may be touched.
  if (IsDestroyed()) co_return;
  _phase = Phase::Idle;
  SetupButton();
  OnSpinCompleted();
}

int FortuneWheel::GetNextIndexReward() {
  // _currentSpin is raised later, in CountSpin, so the day's first spin draws with 0. Active VIP
  // selects the shared weight for free and video spins too.
  const int slot = _configuration.DrawSlot(_currentSpin, _chestCollected || _owner.hasVip());
  if (slot == _configuration.GetChestIndex()) _chestCollected = true;
  return slot;
}

void FortuneWheel::CountSpin(bool vip) {
  // A VIP spin leaves _currentSpin and the row of toggles alone.
  if (vip) return OnIncreaseVipSpinEvent(++_currentVipSpin);
  OnCurrentSpinIncreasedEvent(++_currentSpin);
  ShowRemainingSpins();
}

Task<void> FortuneWheel::ShowSpin(int slot) {
  lights->StartFlashing();
  pointer->SpinAnimation(spinDuration);
  co_await CreateSpinSequence(slot).Ended();
  co_await _owner.rewardsHolder->GiveRewardAnimation(slot);
  lights->StopFlashing();
  const Callback<> shine(_pieces.at(slot).Get(), &FortuneWheelPiece::AnimateShine);
  co_await _owner.rewardsHolder->IncreaseRewardAmount(slot, shine);
}

// Turned counter-clockwise by a slice's own angle, the wheel has that slice under the pointer.
Tween FortuneWheel::CreateSpinSequence(int slot) {
  // With 8 slices, slot 2 and an overshoot of 0.1: rest is 45 * 2.5 = 112.5 and beyond is 2.25.
  // Ten turns end at 112.5 - 3600 - 2.25 = -3489.75, which looks the same as 110.25, where the
  // second move starts its way to 112.5.
  const float rest = CentreOf(slot), beyond = AngleStep() / 2 * overshoot;
  const float turns = 360 * static_cast<float>(spins);
  const auto turnTo = [this](float angle) { TurnTo(angle); };
  const float from = piecesParent->Object().LocalAngles().z;
  const Tween spin = Sequence().Target(this).Unscaled();
  spin.Append(Animate(this, from, rest - turns - beyond, spinDuration, turnTo).Ease(spinCurve));
  if (overshoot > 0) spin.Append(Animate(this, rest - beyond, rest, 1, turnTo).Ease(Ease::InOutQuad));
  // Prizes that rush past would flash. They pale until the eye can follow them again.
  Group& prizes = rewardsParent->Need<Group>();
  // Inserted at absolute times, beside the turn: in a spin of 10 seconds the prizes pale within
  // 0.3 and return from 6 to 7.
  spin.Insert(0, Fade(prizes, 0.1f, 0.03f * spinDuration));
  spin.Insert(0.6f * spinDuration, Fade(prizes, 1, 0.1f * spinDuration));
  // Drops the full turns from the angle, so the next spin starts from a plain one.
  return spin.OnComplete(this, [this, rest] { TurnTo(rest); });
}

// --- for testers ---

void FortuneWheel::DebugSetSpinSpeed(float spinSpeed) {
  spinDuration = spinSpeed;
  spins = static_cast<int>(spinSpeed);
}

void FortuneWheel::DebugSpin(int forceRewardIndex) {
  if (IsBusy()) return;
  SpinWheel(_owner.hasVipSpins(), forceRewardIndex).Detach();
}

}  // namespace LiveOps
