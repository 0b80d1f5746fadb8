/*
 * Plays the weekly presentation as one coroutine. ShowAnimation puts the banner's view under
 * target, Appear brings it to the middle, a tap opens the gate, and Claim lifts and fades it and
 * returns it to the pool. If another reward follows, DropIn makes its view under the same target
 * and FlyBack hands it to the banner's parent. The steps share target's position and alpha, so
 * each relies on where the one before left them.
 */
#include "screens/chest/WeeklyRewardAnimationCanvas.h"

#include "engine/motion/Moves.h"
#include "engine/motion/Views.h"
#include "metagame/inventory/InventoryManager.h"
#include "presentation/audio/LwkAudioManager.h"
#include "presentation/common/ConfigurationManager.h"
#include "presentation/common/PoolManager.h"
#include "presentation/common/TransformExtensions.h"
#include "screens/chest/WeeklyRewardAnimationProperties.h"
#include "screens/economy/RewardView.h"

namespace Screens {

using namespace Engine;
using Loomwick::LWKPoolManager::Scripts::PoolManager;

void WeeklyRewardAnimationCanvas::OnCreate() {
  _animationProperties =
      Presentation::ConfigurationManager::GetConfiguration<WeeklyRewardAnimationProperties>();
  // Must be read before StopAll, which puts target back to this position.
  _targetRest = target->AnchoredPosition();
  inputButton->onClick.Add(this, [this] {
    ToggleUserInput(false);
    OpenGate();
  });
  StopAll();
}

// Destroys any view still below target, as after a run that broke off. After a full run there is
// none: Claim has returned the old view and FlyBack has moved the new one away.
void WeeklyRewardAnimationCanvas::StopAll() {
  RewardCanvasBase::StopAll();
  background->color.a = lights->alpha = 0;
  ToggleUserInput(false);
  LoomwickCommon::Extensions::TransformExtensions::DestroyChildren(target->Object());
  target->SetAnchoredPosition(_targetRest);
  targetCanvasGroup->alpha = 1;
}

void WeeklyRewardAnimationCanvas::ToggleUserInput(bool shown) {
  inputButton->Object().SetActive(shown);
  userInputText->Object().SetActive(shown);
}

Task<WeeklyRewardAnimationCanvas::View> WeeklyRewardAnimationCanvas::ShowAnimation(
    View rewardView, Ref<SceneObject> parentObject, NextWeeklyReward nextReward) {
  co_await BeginPresentation();
  // Made only after the wait: a call that is cancelled while waiting must not end the presentation
  // of another.
  const Finally end([this] { EndPresentation(); });

  const Vector3 startPosition = rewardView->RectTransform()->WorldBounds().Center();
  const Vector2 size = rewardView->RectTransform()->Size();
  // A view at scale 1 is now as wide as target. For a view 140 wide and a target of 210 this gives
  // 1.5, and at scale 2 the view covers 420. The floor of 1 prevents a division by zero.
  target->Object().SetLocalScale(target->Width() / std::max(size.x, 1.f));
  rewardView->Object().SetParent(&target->Object());
  rewardView->RectTransform()->Put(Place::Center(size));
  // Put has centred the view, so the position measured under the old parent is set again for the
  // flight to start there.
  rewardView->Object().SetPosition(startPosition);

  co_await Appear(rewardView);
  ToggleUserInput(true);
  co_await PassGate();
  co_await Claim(rewardView);

  if (nextReward.challengeCompleted || !nextReward.reward) {
    co_await Dim(false).Ended();
    co_return View();
  }
  const View next = co_await DropIn(*nextReward.reward, size);
  co_await FlyBack(next, parentObject, startPosition);
  co_return next;
}

Tween WeeklyRewardAnimationCanvas::Dim(bool on) {
  const float seconds = _animationProperties->fadeInAnimationDuration;
  return Sequence()
      .Append(Fade(*background, on ? 0.85f : 0, seconds))
      .Join(Fade(*lights, on ? 1 : 0, seconds))
      .Unscaled();
}

Task<void> WeeklyRewardAnimationCanvas::Appear(View view) {
  if (const auto sounds = Presentation::LwkAudioManager::Get()) sounds->WeeklyRewardReceived();
  const float seconds = _animationProperties->moveAnimationDuration;
  co_await Dim(true)
      .Join(MoveLocalX(view->Object(), 0, seconds).Ease(_animationProperties->xCurve))
      .Join(MoveLocalY(view->Object(), 0, seconds).Ease(_animationProperties->yCurve))
      .Join(Scale(view->Object(), 2, seconds))
      .Ended();
  // StopAll took the touches away; they return only now that the view has arrived.
  parentCanvasGroup->blocksTouches = parentCanvasGroup->interactable = true;
  PlayAll(idleParticleSystems);
}

Task<void> WeeklyRewardAnimationCanvas::Claim(View view) {
  if (const auto sounds = Presentation::LwkAudioManager::Get()) sounds->WeeklyRewardTapToClaim();
  PlayAll(burstParticleSystems);
  // Leaves target 50 above its rest and transparent, which is where DropIn starts to bring the
  // next view down.
  co_await Sequence()
      .Append(MoveAnchoredY(*target, _targetRest.y + TargetMoveUpOffset,
                            _animationProperties->moveAnimationDuration))
      .Join(Fade(*targetCanvasGroup, 0, _animationProperties->fadeInAnimationDuration))
      .Unscaled()
      .Ended();
  PoolManager::Return(*view);
}

Task<WeeklyRewardAnimationCanvas::View> WeeklyRewardAnimationCanvas::DropIn(Metagame::BaseReward reward,
                                                                            Vector2 size) {
  const View view = PoolManager::InstantiatePooledObject<Screens::RewardView>(
      Metagame::InventoryManager::Current()->GetRewardViewPrefabFor(reward), &target->Object());
  view->RectTransform()->Put(Place::Center(size));
  view->SetupView(reward);
  view->Object().SetLocalScale(2);
  co_await Sequence()
      .Append(MoveAnchoredY(*target, _targetRest.y, _animationProperties->moveAnimationDuration))
      .Join(Fade(*targetCanvasGroup, 1, _animationProperties->fadeInAnimationDuration / 4))
      .Unscaled()
      .Ended();
  co_return view;
}

// It changes parents only at the end, so that it flies above the dimming and not below it.
Task<void> WeeklyRewardAnimationCanvas::FlyBack(View view, Ref<SceneObject> parentObject, Vector3 position) {
  const float seconds = _animationProperties->moveAnimationDuration;
  // The scale under target that looks like scale 1 under the parent. With world scales of 1 and
  // 1.5 it is 0.67, and 0.67 * 1.5 = 1, so the change of parent below shows no jump.
  const float scale = parentObject->WorldScale().x / target->Object().WorldScale().x;
  co_await Dim(false)
      .Join(MoveX(view->Object(), position.x, seconds).Ease(_animationProperties->xCurveOut))
      .Join(MoveY(view->Object(), position.y, seconds).Ease(_animationProperties->yCurveOut))
      .Join(Scale(view->Object(), scale, seconds))
      .Ended();
  view->Object().SetParent(&*parentObject);
  view->Object().SetLocalScale(1);
  view->Object().SetPosition(position);
}

}  // namespace Screens
