/*
 * Runs the lesson as one coroutine over the open ladder. At each step Lift raises a piece of the
 * page above the tutorial layer, the text changes and Point sends the arrow to a new target; then
 * the coroutine waits, first for the claim and afterwards for taps. _lifted, _tween and _fade hold
 * what is active now, so starting the next one first ends the last.
 */
#include "liveops/pass/MonthlyPassTutorial.h"

#include "engine/flow/Waits.h"
#include "engine/motion/Moves.h"
#include "engine/motion/Views.h"
#include "engine/objects/ObjectTemplate.h"
#include "metagame/config/GameConfiguration.h"

namespace LiveOps {

using namespace Engine;

namespace {

constexpr float TutorialFadeSeconds = 0.2f, ArrowWay = 25;

}  // namespace

void MonthlyPassTutorial::OnCreate() {
  tapToContinue->SetActive(false);
  tutorialCanvasGroup->alpha = 0;
  tutorialCanvas->SetEnabled(false);
  fullscreenButton->interactable = false;
  fullscreenButton->onClick.Add(this, [this] { _canContinueToNextStep = true; });
  // The mascot is optional: without it _armature stays empty and PlayMascotAnimation does nothing.
  if (const ObjectTemplate& mascot = Metagame::GameConfiguration::Get().mascotArmaturePrefab) {
    SceneObject& figure = Instantiate(mascot, mascotParent);
    figure.SetLocalPosition({});
    figure.SetLocalScale(figure.LocalScale() * 1.15f);
    _armature = figure.Get<Animator>();
  }
}

Task<void> MonthlyPassTutorial::ShowTutorial(std::function<bool()> isFirstRewardClaimed) {
  // Linked to the destroy token, so the waits end with the component as well as through Cancel.
  _running = CancellationSource::Linked({DestroyToken()});
  const CancellationToken token = _running.Token();

  Lift(*firstBaseReward, true);
  tutorialTMP->SetLocalizationKey(TutorialStep1Key, TutorialStep1FallBack);
  Appear();
  Point(*rewardsArrowTarget, -90, {-ArrowWay, 0, 0}, Ease::InQuad);
  co_await Until(isFirstRewardClaimed, token);
  co_await Seconds(0.7, token);

  tapToContinue->SetActive(true);
  Lift(*progressBarParent, false);
  tutorialTMP->SetLocalizationKey(TutorialStep2Key, TutorialStep2FallBack);
  Point(*progressBarArrowTarget, -180, {0, ArrowWay, 0}, Ease::OutQuad);
  // Off during the first step, which ends with the claim and not with a tap.
  fullscreenButton->interactable = true;
  co_await WaitForTap(token);

  Lift(*firstVipReward, true);
  tutorialTMP->SetLocalizationKey(TutorialStep3Key, TutorialStep3FallBack);
  Point(*rewardsArrowTarget, 90, {ArrowWay, 0, 0}, Ease::InQuad);
  co_await WaitForTap(token);
  Disappear();
}

Task<void> MonthlyPassTutorial::WaitForTap(CancellationToken token) {
  // Cleared on entry, so that an earlier tap doesn't skip this step.
  _canContinueToNextStep = false;
  co_await Until([this] { return _canContinueToNextStep; }, token);
}

void MonthlyPassTutorial::Cancel() {
  _running.Cancel();
  Disappear();
}

void MonthlyPassTutorial::Appear() {
  tutorialCanvas->SetEnabled(true);
  PlayMascotAnimation(MASCOT_APPEAR_ANIMATION, 1);
  _fade.Kill();
  _fade = Sequence()
              .Append(Fade(*tutorialCanvasGroup, 1, TutorialFadeSeconds))
              .AppendInterval(1)
              .AppendCallback(this, [this] { PlayMascotAnimation(MASCOT_IDLE_ANIMATION, -1); });
}

void MonthlyPassTutorial::Disappear() {
  Drop();
  tapToContinue->SetActive(false);
  fullscreenButton->interactable = false;
  PlayMascotAnimation(MASCOT_DISAPPEAR_ANIMATION, 1);
  // The callback in Appear is due after 1.2 seconds; left alive, it could put the idle animation
  // over the disappearing one.
  _fade.Kill();
  _fade = Fade(*tutorialCanvasGroup, 0, TutorialFadeSeconds).OnComplete(this, [this] {
    tutorialCanvas->SetEnabled(false);
    // The arrow swings on until the layer has faded.
    _tween.Kill();
  });
}

void MonthlyPassTutorial::PlayMascotAnimation(const std::string& animationName, int playTimes) {
  if (_armature) _armature->Play(animationName, playTimes);
}

void MonthlyPassTutorial::Lift(SceneObject& subject, bool touchable) {
  Drop();
  _lifted = subject.Add<Canvas>();
  _lifted->ownOrder = true;
  // Counted from the root canvas, so the piece keeps its lead wherever the page is stacked: a root
  // order of 10 gives 29.
  _lifted->order = Canvas::RootOf(subject)->order + StepSortingOrder;
  _lifted->touchable = touchable;
}

void MonthlyPassTutorial::Drop() {
  if (_lifted) DestroyNow(_lifted.Get());
}

void MonthlyPassTutorial::Point(const SceneObject& from, float angle, Vector3 way, Ease ease) {
  // The old swing has to stop before the arrow is placed, or it would go on moving it.
  _tween.Kill();
  arrow->SetPosition(from.Position());
  arrow->SetLocalAngles({0, 0, angle});
  _tween = MoveLocal(*arrow, arrow->LocalPosition() + way, 0.5f).Ease(ease).Loops(Endless, Loop::Yoyo);
}

}  // namespace LiveOps
