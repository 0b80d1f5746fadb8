/*
 * Darkens the screen behind a lesson and can take a tap anywhere on it. Show and Hide fade the
 * whole group, each first stopping a fade still under way, while the picture's own alpha sets how
 * dark it gets.
 */
#include "play/tutorial/TutorialBackgroundModule.h"

#include "engine/motion/Views.h"
#include "engine/ui/Picture.h"

namespace Play {

namespace {
constexpr float DimmingSeconds = 0.2f;
}

void TutorialBackgroundModule::OnCreate() {
  // Must be read before the first Show, which overwrites the picture's alpha.
  _defaultAlphaAmount = wholeBackgroundButton->Need<Engine::Picture>().Alpha();
  Hide(true);
}

void TutorialBackgroundModule::SetInteractable(bool active) {
  canvasGroup->alpha = active ? 1 : 0;
  canvasGroup->interactable = canvasGroup->blocksTouches = active;
}

void TutorialBackgroundModule::Show(Engine::Callback<> onComplete, bool zeroAlpha) {
  Object().SetActive(true);
  Engine::KillTweens(canvasGroup);
  wholeBackgroundButton->Need<Engine::Picture>().SetAlpha(zeroAlpha ? 0 : _defaultAlphaAmount);
  // Touches are blocked from the start of the fade, though the group becomes interactable only at
  // its end. This also holds with zeroAlpha, when the layer can't be seen.
  canvasGroup->blocksTouches = true;
  Engine::Fade(*canvasGroup, 1, DimmingSeconds).OnComplete(this, [this, onComplete] {
    SetInteractable(true);
    onComplete();
  });
}

void TutorialBackgroundModule::Hide(bool isInstant) {
  DisableTapAnywhereButton();
  Engine::KillTweens(canvasGroup);
  if (isInstant) return SetInteractable(false);
  Engine::Fade(*canvasGroup, 0, DimmingSeconds).OnComplete(this, [this] { SetInteractable(false); });
}

void TutorialBackgroundModule::EnableTapAnywhereButton(Engine::Callback<> onTapAnywhere) {
  if (!onTapAnywhere) return;
  wholeBackgroundButton->onClick.Clear();
  wholeBackgroundButton->onClick.Add(std::move(onTapAnywhere));
  // Makes the button good for one tap, after which it has to be enabled anew.
  wholeBackgroundButton->onClick.Add(this, &TutorialBackgroundModule::DisableTapAnywhereButton);
  wholeBackgroundButton->interactable = true;
  tapAnywhereText->SetActive(true);
}

void TutorialBackgroundModule::DisableTapAnywhereButton() {
  wholeBackgroundButton->onClick.Clear();
  wholeBackgroundButton->interactable = false;
  tapAnywhereText->SetActive(false);
}

}  // namespace Play
