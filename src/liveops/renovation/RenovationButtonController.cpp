/*
 * Runs the button of one open step from its setup to its claim. Setup shows the old amount and
 * fades the button in, AnimateTokens flies in the difference and then shows the new amount, and a
 * click on the full button shrinks it away. The owner hears of these moments through the
 * callbacks. Flight, bounce and shrinking share one tween handle, so a click can stop a bounce
 * that is still running.
 */
#include "liveops/renovation/RenovationButtonController.h"

#include "engine/draw/Screen.h"
#include "engine/flow/Waits.h"
#include "engine/motion/Moves.h"
#include "engine/motion/Views.h"
#include "engine/values/Format.h"
#include "liveops/renovation/RenovateEventContent.h"
#include "liveops/renovation/RenovateTierSaveData.h"
#include "presentation/audio/LwkAudioManager.h"

namespace LiveOps {

void RenovationButtonController::OnCreate() {
  button->onClick.Add(this, &RenovationButtonController::OnButtonClicked);
  iconButton->onClick.Add(this, [this] { _callbacks.clickedBeforeCompletion(); });
}

// The fade is brought to its end, but the motion stops where it is; Setup restores the scale at
// the next use.
void RenovationButtonController::OnDisable() {
  _tweenToggle.Complete();
  _motion.Kill();
}

void RenovationButtonController::Setup(const RenovateStep& look, const RenovateTierStepSaveData& step,
                                       int previous, bool playSound, Callbacks callbacks) {
  _callbacks = std::move(callbacks);
  _stepId = step.stepType;
  _required = step.requiredAmount;
  icon->image = look.icon;
  for (const auto& text : localizedTexts)
    text->SetLocalizationKey(look.callToActionLocalised, look.localizedFallbackValue);
  objectToBeAnimated->Object().SetActive(false);
  ShowAmount(previous);
  Object().SetLocalScale(targetScale);
  // Hidden at once first, so that the fade starts from 0 whatever state the last use left. The
  // second call also turns touches back on after an earlier click.
  ToggleButton(false, false);
  ToggleButton(true, true);
  if (step.currentAmount != previous) StartRoutine(AnimateTokens(step.currentAmount, previous, playSound));
}

void RenovationButtonController::ShowAmount(int amount) {
  amountCollected->text = Engine::Text::Format("{0}/{1}", amount, _required);
  amountCollected->Object().Parent()->SetActive(_required > 0);
  // With nothing required, 0 >= 0 makes the step full at once, and its counter is hidden.
  const bool full = amount >= _required;
  button->Object().SetActive(full);
  iconButton->Object().SetActive(!full);
  bubble->SetActive(!full);
}

// From the side that faces the middle of the screen.
Engine::Routine RenovationButtonController::AnimateTokens(int collected, int previous, bool playSound) {
  co_await Engine::Seconds(TokenDelay);
  Engine::Vector3 start = animationStart->LocalPosition();
  // On a screen 1080 wide, a button at x = 860 is past 540, so a start offset of 100 becomes -100.
  if (Object().Position().x > Engine::Screen::Size().x / 2) start.x = -start.x;
  objectToBeAnimated->Setup(icon->image, {}, Object().ToWorld(start));
  // Going from 4 to 7 flies in a "3".
  objectToBeAnimated->UpdateText(std::to_string(collected - previous));
  _motion = objectToBeAnimated->Fly(icon->Box(), timings);
  co_await _motion.Ended();
  // The button may have been switched off during the flight, and then nothing may sound, count or
  // be reported.
  if (!Object().IsActive()) co_return;

  if (playSound) Presentation::LwkAudioManager::Get()->ItemLandsOnPlayButton(0);
  ShowAmount(collected);
  _motion = Engine::Sequence()
                .Append(Engine::Scale(Object(), targetScale + 0.1f, 0.3f))
                .Append(Engine::Scale(Object(), targetScale, 0.3f));
  _callbacks.tokensArrived();
}

void RenovationButtonController::OnButtonClicked() {
  // Blocks a second click while the button shrinks, so a step is not claimed twice.
  button->interactable = false;
  _callbacks.clicked();
  _motion.Kill();
  _motion = Engine::Sequence()
                .Append(Engine::Scale(Object(), targetScaleUpAnimation, 0.25f))
                .Append(Engine::Scale(Object(), 0, 0.15f))
                .OnComplete(this, [this] {
                  _callbacks.clickedAfterAnimation();
                  Object().SetActive(false);
                });
}

void RenovationButtonController::ToggleButton(bool show, bool animate) {
  // Touches follow the target state at once and do not wait for the fade.
  button->interactable = buttonCG->blocksTouches = show;
  _tweenToggle.Complete();
  if (animate) {
    _tweenToggle = Engine::Fade(*buttonCG, show ? 1 : 0, FadeSeconds);
  } else {
    buttonCG->alpha = show ? 1 : 0;
  }
}

void RenovationButtonController::Shake() {
  if (Object().IsActive()) iconAnimator->SetTrigger("Shake");
}

}  // namespace LiveOps
