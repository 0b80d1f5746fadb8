/*
 * Opens and closes a panel by building a tween on its container or group and handing it to Open or
 * Close, which attach the steps for its start and end. ShowPanel and HidePanel pick the motion,
 * lock the controls while it runs and pass along a completion that calls the caller back, unlocks
 * them and then changes the open state. Running tweens are kept in a list so that EndMotions can
 * finish them before a new opening. Closing motions restore the position or scale that was read at
 * startup, since the next opening motion takes it as its goal.
 */
#include "presentation/common/BasePanel.h"

#include <utility>

#include "engine/base/Time.h"
#include "engine/draw/Screen.h"
#include "engine/motion/Moves.h"
#include "engine/motion/Views.h"
#include "engine/ui/SafeArea.h"
#include "framework/native/BackButtonController.h"
#include "presentation/common/BasePanelAnimationTimings.h"
#include "presentation/common/ConfigurationManager.h"

namespace LoomwickCommon::Panels {

using Engine::Callback;

void BasePanel::OnCreate() {
  canvasGroup = Need<Engine::Group>();
  canvasGroup->greysControls = false;  // it is locked only while it moves
  Need<Engine::Rectangle>().SetAnchoredPosition({});
  _containerStartScale = container->LocalScale();
  if (accomodateForSafeArea) {
    FitToSafeArea();
  }
  parentCanvas = Engine::Canvas::Of(Object());
  parentCanvas->SetEnabled(!startDisabled);
  container->SetActive(!startDisabled);
  // A panel that starts enabled counts as open without any motion or callback, so it has to join
  // the back key's listeners here instead of in ShowPanel.
  _isOpen = !startDisabled;
  if (_isOpen && closeWithBackKey) {
    Quillon::BackButtonController::Register(this);
  }
}

void BasePanel::OnStart() {
  _parentCanvasSize = parentCanvas->Box().Size();
  _containerStartPos = container->LocalPosition();
}

void BasePanel::FitToSafeArea() {
  const Engine::Vector2 screen = Engine::Screen::Size();
  const Engine::Rect free = Engine::SafeArea::Pixels();
  const Engine::Vector2 top = free.Max() / screen;
  const float extra = oneAndAHalfSafeArea ? (1 - top.y) * 0.5f : 0;
  // With a screen 2000 pixels high and a free area ending at 1900, top.y is 0.95 and extra 0.025.
  // The upper anchor becomes 0.925, so the inset grows from 100 to 150 pixels.
  container->Need<Engine::Rectangle>().SetAnchors(free.Min() / screen, {top.x, top.y - extra});
}

void BasePanel::ShowPanel(float duration, bool /*showBackground*/, Callback<> callback) {
  // Must come before the canvas is enabled below: finishing a close that still runs calls
  // HideContainer, which may switch that canvas off.
  EndMotions();
  _isOpening = true;
  if (closeWithBackKey) {
    Quillon::BackButtonController::Register(this);
  }
  parentCanvas->SetEnabled(true);
  canvasGroup->interactable = false;
  Callback<> completion(this, [this, callback = std::move(callback)] {
    callback();
    canvasGroup->interactable = true;
    _isOpen = true;
  });
  if (pauseGameOnOpen) {
    Engine::Time::SetScale(0);
  }
  // An earlier fade-out leaves the group transparent and deaf to touches. Without this reset a
  // panel that closes by fading but opens by another motion would stay invisible.
  canvasGroup->alpha = 1;
  canvasGroup->blocksTouches = true;

  switch (openAnimation) {
    case AnimationType::Fade:
      canvasGroup->alpha = 0;
      canvasGroup->blocksTouches = false;
      return FadeInPanel(duration, completion);
    case AnimationType::SlideUp:
      return SlidePanelUp(duration, completion);
    case AnimationType::SlideFromLeft:
      return SlideFromLeftOpenPanel(duration, completion);
    case AnimationType::SlideFromRight:
      return SlideFromRightOpenPanel(duration, completion);
    case AnimationType::SlideFromTop:
      return SlideFromTopOpenPanel(duration, completion);
    case AnimationType::Scale:
      return ScaleUpPanel(duration, completion);
    case AnimationType::None:
      break;
  }
  InstantOpen(duration, completion);
}

void BasePanel::HidePanel(Callback<> callback, float duration) {
  // Finishes an opening, so its completion can't mark the panel open after it has closed. A hide
  // during another hide doesn't end the first: both motions run, each with its own callback.
  if (_isOpening) {
    EndMotions();
  }
  if (closeWithBackKey) {
    Quillon::BackButtonController::Unregister(this);
  }
  canvasGroup->interactable = false;
  Callback<> completion(this, [this, callback = std::move(callback)] {
    callback();
    canvasGroup->interactable = true;
    _isOpen = false;
    if (pauseGameOnOpen) {
      // Sets the scale to 1, whatever it was before the panel opened, and only after the callback
      // has run.
      Engine::Time::SetScale(1);
    }
  });

  switch (closeAnimation) {
    case AnimationType::Fade:
      return FadeOutPanel(duration, completion);
    case AnimationType::SlideUp:
      return SlideDownPanel(duration, completion);
    case AnimationType::SlideFromLeft:
      return SlideFromLeftClosePanel(duration, completion);
    case AnimationType::SlideFromRight:
      return SlideFromRightClosePanel(duration, completion);
    case AnimationType::SlideFromTop:
      return SlideFromTopClosePanel(duration, completion);
    case AnimationType::Scale:
      return ScaleDownPanel(completion, duration);
    case AnimationType::None:
      break;
  }
  InstantClose(duration, completion);
}

void BasePanel::OnNewGame() {
  HidePanel();
}

void BasePanel::SlidePanelUp(float duration, Callback<> callback) {
  // From() turns the tween round: on a canvas 1920 high the container starts at -1920 and rises to
  // where it stands now. It must therefore be in its proper place when this is called.
  Open(Engine::MoveLocalY(*container, -_parentCanvasSize.y, MoveSeconds(duration)).From(), callback);
}

void BasePanel::SlideDownPanel(float duration, Callback<> callback) {
  Close(Engine::MoveLocalY(*container, -_parentCanvasSize.y, MoveSeconds(duration)),
        &BasePanel::PutContainerBack, callback);
}

void BasePanel::SlideFromTopOpenPanel(float duration, Callback<> callback) {
  Open(Engine::MoveY(*container, Engine::Screen::Size().y, MoveSeconds(duration)).From(), callback);
}

void BasePanel::SlideFromTopClosePanel(float duration, Callback<> callback) {
  const int height = static_cast<int>(Engine::Screen::Size().y);
  // Goes one and a half screens up: for a height of 1920 the target is 1920 + 960 = 2880.
  Close(Engine::MoveY(*container, static_cast<float>(height + height / 2), MoveSeconds(duration)),
        &BasePanel::PutContainerBack, callback);
}

void BasePanel::SlideFromLeftOpenPanel(float duration, Callback<> callback) {
  Open(Engine::MoveLocalX(*container, _parentCanvasSize.x, MoveSeconds(duration)).From(), callback);
}

void BasePanel::SlideFromLeftClosePanel(float duration, Callback<> callback) {
  Close(Engine::MoveLocalX(*container, _parentCanvasSize.x, MoveSeconds(duration)),
        &BasePanel::PutContainerBack, callback);
}

void BasePanel::SlideFromRightOpenPanel(float duration, Callback<> callback) {
  Open(Engine::MoveLocalX(*container, -_parentCanvasSize.x, MoveSeconds(duration)).From(), callback);
}

void BasePanel::SlideFromRightClosePanel(float duration, Callback<> callback) {
  Close(Engine::MoveLocalX(*container, -_parentCanvasSize.x, MoveSeconds(duration)),
        &BasePanel::PutContainerBack, callback);
}

void BasePanel::FadeInPanel(float duration, Callback<> callback) {
  const Engine::Tween fade = Engine::Fade(*canvasGroup, 1, FadeSeconds(duration));
  // Touches are blocked only once the fade starts. Open adds its own start handler to the same
  // tween, so both have to be kept.
  fade.OnStart(this, [this] { canvasGroup->blocksTouches = true; });
  Open(fade, callback);
}

void BasePanel::FadeOutPanel(float duration, Callback<> callback) {
  const Engine::Tween fade = Engine::Fade(*canvasGroup, 0, FadeSeconds(duration));
  fade.OnComplete(this, [this] { canvasGroup->blocksTouches = false; });
  // A fade leaves position and scale alone, so there is nothing to put back.
  Close(fade, nullptr, callback);
}

void BasePanel::ScaleUpPanel(float duration, Callback<> callback) {
  Open(Engine::Scale(*container, 0, MoveSeconds(duration)).From().Ease(scaleUpEasing), callback);
}

void BasePanel::ScaleDownPanel(Callback<> callback, float duration) {
  // The container ends at scale 0 and gets its first scale back once hidden; otherwise the next
  // ScaleUpPanel would grow from 0 to 0.
  Close(Engine::Scale(*container, 0, MoveSeconds(duration)), &BasePanel::ScaleContainerBack, callback);
}

void BasePanel::InstantOpen(float /*duration*/, Callback<> callback) {
  container->SetActive(true);
  // No tween is involved, so the panel is open and the caller's callback has run before ShowPanel
  // returns.
  callback();
}

void BasePanel::InstantClose(float /*duration*/, Callback<> callback) {
  HideContainer();
  callback();
}

void BasePanel::Open(const Engine::Tween& motion, Callback<> callback) {
  motion.OnStart(this, [this] { container->SetActive(true); });
  motion.OnComplete(callback);
  Run(motion);
}

void BasePanel::Close(const Engine::Tween& motion, void (BasePanel::*putBack)(), Callback<> callback) {
  // Added ahead of the callback, so that the container is hidden and back in place before a
  // callback that may open the panel again.
  motion.OnComplete(this, [this, putBack] {
    HideContainer();
    if (putBack) {
      (this->*putBack)();
    }
  });
  motion.OnComplete(callback);
  Run(motion);
}

void BasePanel::Run(const Engine::Tween& motion) {
  motion.Unscaled(unscaledTime);
  // Drops the tweens that have ended, so the list doesn't grow with each opening and closing.
  std::erase_if(_motions, [](const Engine::Tween& old) { return !old.IsActive(); });
  _motions.push_back(motion);
}

// Otherwise an overtaken motion would hide a panel that has been opened anew, or leave it out of place.
void BasePanel::EndMotions() {
  _isOpening = false;
  // The list is emptied before the loop because completing a tween runs callbacks, and one that
  // shows or hides the panel adds to _motions.
  for (const Engine::Tween& motion : std::exchange(_motions, {})) {
    motion.Complete();
  }
}

void BasePanel::HideContainer() {
  parentCanvas->SetEnabled(!disableParentCanvas);
  // The flag is passed on as the active state: false hides the container, true leaves it active.
  container->SetActive(dontDisableContainer);
}

void BasePanel::PutContainerBack() {
  container->SetLocalPosition(_containerStartPos);
}

void BasePanel::ScaleContainerBack() {
  container->SetLocalScale(_containerStartScale);
}

std::shared_ptr<BasePanelAnimationTimings> BasePanel::AnimationTimings() {
  return Presentation::ConfigurationManager::GetConfiguration<BasePanelAnimationTimings>();
}

float BasePanel::MoveSeconds(float duration) {
  // A duration of 0 is taken as given; only a negative one such as -1 asks for the record, and
  // then an enabled one must exist.
  return duration < 0 ? AnimationTimings()->moveUiElementDuration : duration;
}

float BasePanel::FadeSeconds(float duration) {
  return duration < 0 ? AnimationTimings()->fadeInPopupDuration : duration;
}

}  // namespace LoomwickCommon::Panels
