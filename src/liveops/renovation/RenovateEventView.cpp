/*
 * Builds a theme's place from the saved record and leads a step from the click to the finished
 * picture. Setup shows the claimed objects and fills the step locations with pooled buttons. A
 * click claims the step at once and fades the other buttons; when the button's animation is over,
 * the step's object appears and a routine waits for it, tells the controller and fades the buttons
 * back in. The routines share the button list, which Setup may replace while they wait.
 */
#include "liveops/renovation/RenovateEventView.h"

#include "engine/base/Random.h"
#include "engine/flow/Waits.h"
#include "engine/motion/Views.h"
#include "liveops/renovation/RenovateController.h"
#include "liveops/renovation/RenovateStepButtonHolder.h"
#include "liveops/renovation/RenovationButtonController.h"
#include "liveops/renovation/RenovationStepObjectController.h"
#include "presentation/audio/LwkAudioManager.h"
#include "presentation/common/PoolManager.h"
#include "screens/tutorial/TutorialManager.h"
#include "screens/tutorial/TutorialMessagesModule.h"

namespace LiveOps {

using Engine::Routine;
using Engine::Seconds;
using Loomwick::LWKPoolManager::Scripts::PoolManager;
using Presentation::LwkAudioManager;

void RenovateEventView::OnCreate() {
  playMoreButton->onClick.Add(this, &RenovateEventView::OnPlayMore);
}

void RenovateEventView::OnEnable() {
  confettiParticles->SetActive(false);
  HidePlayMore();
  StartRoutine(ShakeButtons());
}

void RenovateEventView::OnDisable() {
  ToggleTutorial(false);
}

void RenovateEventView::Setup(RenovateController& controller, bool isOpen, Engine::Callback<> goToGame) {
  _controller = controller;
  _onClickOnPlay = std::move(goToGame);
  // The place is drawn only when the view is open and active, but the buttons are rebuilt either
  // way.
  if (isOpen && Object().IsActive()) SetupView();
  SetupButtons();
}

void RenovateEventView::SetupView() {
  const RenovateTierSaveData& tier = _controller->Data().tierSave;
  // Hidden first, as a pooled view may still show objects of an earlier use; object 0 then comes
  // back without any claim.
  for (const auto& object : stepAnimationObjects)
    object->Hide();
  for (const auto& object : stepAnimationObjects) {
    const auto isIt = [&](const auto& step) { return step.claimed && step.stepType == object->stepId; };
    if (object->stepId == 0 || std::ranges::any_of(tier.stepData, isIt)) object->Show(false);
  }
  ToggleTutorial(tier.tierNumber == 0);
}

void RenovateEventView::ToggleTutorial(bool show) {
  // Does nothing when the state stays the same, so a message is hidden only after this view had
  // turned the tutorial on.
  if (std::exchange(_isTutorialActive, show) == show) return;
  if (tutorialHand) tutorialHand->SetActive(show);
  const auto tutorials = Screens::TutorialManager::Get();
  if (!tutorials || !tutorials->tutorialMessagesModule) return;  // the scene is being taken down
  Screens::TutorialMessagesModule& messages = *tutorials->tutorialMessagesModule;
  if (!show) return messages.HideRectMessage();
  messages.ShowRectMessage(tutorialLocalizationKey, tutorialBannerPlaceholder->AnchoredPosition().y, false,
                           false);
}

// --- the steps' buttons ---

void RenovateEventView::SetupButtons() {
  for (const auto& button : std::exchange(_cached, {}))
    PoolManager::Return(*button);

  const RenovateDataManager& record = _controller->Data();
  bool soundIsTaken = false;
  for (const RenovateTierStepSaveData& step : record.tierSave.stepData) {
    if (record.tierSave.tierNumber > 0 && step.claimed) continue;
    const bool hasNewTokens = step.currentAmount != record.GetPreviousAmountOfStep(step.stepType);
    // The flag is taken only by a step with new tokens: if the second and third steps have some,
    // the second alone plays the sound.
    AddButton(step, hasNewTokens && !std::exchange(soundIsTaken, true));
  }
}

void RenovateEventView::AddButton(const RenovateTierStepSaveData& step, bool playSound) {
  const int type = step.stepType;
  const RenovateStep* look = _controller->Content().eventConfiguration.GetStep(type);
  if (!look) return;
  auto& button = PoolManager::InstantiatePooledObject<RenovationButtonController>(
      buttonPrefab, &stepLocations.at(static_cast<std::size_t>(type - 1))->Object());
  // The callbacks copy the type, because the step is a reference into the saved record, which may
  // change before a click.
  button.Setup(
      *look, step, _controller->Data().GetPreviousAmountOfStep(type), playSound,
      {.clicked = {this, [this, type] { ClickedCallBack(type); }},
       .clickedAfterAnimation = {this, [this, type] { ClickedCallbackAfterAnimation(type); }},
       .tokensArrived = {this,
                         [this, type] { _controller->Data().SyncStepPreviousAmountWithCurrentAmount(type); }},
       .clickedBeforeCompletion = {this, [this, type] { ShowPlayMore(type); }}});
  _cached.emplace_back(button);
}

// Here and below by index: the buttons may be rebuilt during a wait.
Routine RenovateEventView::ShakeButtons() {
  while (true) {
    co_await Engine::RealSeconds(Engine::Random::Range(shakeWaitMinRange, shakeWaitMaxRange));
    for (std::size_t index = 0; index < _cached.size(); ++index) {
      co_await Seconds(shakeButtonWaitAnimation);
      // Checked again, because the list may have shrunk during the wait, say from three buttons to
      // two while index was 2.
      if (index < _cached.size()) _cached[index]->Shake();
    }
  }
}

// --- a step that lacks tokens ---

void RenovateEventView::ShowPlayMore(int step) {
  // A fade still running from an earlier click would otherwise hide the popup in the middle of its
  // new showing.
  _playMore.Kill();
  playMorePopup->SetLocalPosition(
      stepLocations.at(static_cast<std::size_t>(step - 1))->GetPlayMorePopupPosition());
  playMorePopup->SetActive(true);
  playMoreCanvasGroup->alpha = 1;
  // With showDuration at 3 the popup stays full for three seconds, fades for one and is then
  // switched off.
  _playMore = Engine::Fade(*playMoreCanvasGroup, 0, 1).Delay(showDuration).OnComplete(this, [this] {
    playMorePopup->SetActive(false);
  });
}

void RenovateEventView::HidePlayMore() {
  _playMore.Kill();
  playMorePopup->SetActive(false);
}

void RenovateEventView::OnPlayMore() {
  LwkAudioManager::Get()->ActionButtonPressed();
  _onClickOnPlay();
}

// --- a claim ---

void RenovateEventView::ClickedCallBack(int step) {
  LwkAudioManager::Get()->ActionButtonPressed();
  StopRoutine(_headerUpdate);  // or the last claim would bring buttons back into this one
  _controller->ClaimStep(step);
  ToggleTutorial(false);
  HidePlayMore();
  StartRoutine(FadeOutButtonsBut(step));
}

Routine RenovateEventView::FadeOutButtonsBut(int step) {
  for (std::size_t index = 0; index < _cached.size(); ++index) {
    if (_cached[index]->StepId() == step) continue;
    _cached[index]->ToggleButton(false, true);
    co_await Engine::NextFrame();
  }
}

void RenovateEventView::ClickedCallbackAfterAnimation(int step) {
  if (!Object().IsActive()) return;
  // Indexed by the step itself, unlike stepLocations: entry 0 is the untouched place, so step 1 is
  // entry 1.
  RenovationStepObjectController& object = *stepAnimationObjects.at(static_cast<std::size_t>(step));
  object.Show(true);
  StopRoutine(_headerUpdate);
  _headerUpdate = StartRoutine(UpdateHeader(object.animationDuration));
}

Routine RenovateEventView::UpdateHeader(float animationDuration) {
  const bool isFinal = _controller->Data().isCompleted;
  // With an animation of 4 seconds, a final step waits 2 here and 2 more under the confetti, so
  // the controller hears of both kinds after 4.
  co_await Seconds(isFinal ? animationDuration / 2 : animationDuration);
  if (isFinal) {
    LwkAudioManager::Get()->LevelClearFirstTrySfx2();
    LwkAudioManager::Get()->RenovateComplete();
    confettiParticles->SetActive(true);
    co_await Seconds(2);
  }
  _controller->OnStepAnimationCompleted();
  co_await Seconds(1);
  for (std::size_t index = 0; index < _cached.size(); ++index) {
    // A button that is itself switched off is passed over, without the pause.
    if (!_cached[index]->Object().ActiveSelf()) continue;
    _cached[index]->ToggleButton(true, true);
    co_await Seconds(0.25);
  }
}

}  // namespace LiveOps
