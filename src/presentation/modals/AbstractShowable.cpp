/*
 * Runs a modal window through its states: Show and Hide start a motion, and CompleteShow or
 * CompleteHide ends it and tells the hooks and events. Windows with ShareCommonBlocker also stand
 * in one static list: one that enters fades out the blocker of the last window below, and one that
 * leaves fades it in again. The list and the back button are joined before the show motion starts
 * and left before the hide motion does.
 */
#include "presentation/modals/AbstractShowable.h"

#include <algorithm>

#include "engine/base/Application.h"
#include "engine/draw/Screen.h"
#include "engine/motion/Views.h"
#include "engine/objects/ObjectTemplate.h"
#include "framework/Debug.h"
#include "framework/native/BackButtonController.h"

namespace Modals {

using Engine::Ref;
using Engine::Vector2;
using Quillon::BackButtonController;

namespace {

std::vector<Ref<AbstractShowable>>& Windows() {
  static Engine::RunLocal<std::vector<Ref<AbstractShowable>>> windows;
  return *windows;
}

class BlockerClicks final : public Engine::Component, public Engine::IPointerClick {
 public:
  Engine::CallbackList<> clicked;
  void OnPointerClick(const Engine::PointerEvent&) override { clicked(); }
};

}  // namespace

const std::vector<Ref<AbstractShowable>>& AbstractShowable::ActiveWindows() {
  return Windows();
}

Engine::CallbackList<>& AbstractShowable::OnActiveWindowsChanged() {
  static Engine::RunLocal<Engine::CallbackList<>> event;
  return *event;
}

void AbstractShowable::OnCreate() {
  contentsParent->Object().SetActive(false);
  // AnimateShow turns interactable off for the length of the motion; the controls shouldn't look
  // disabled meanwhile.
  contentsParent->greysControls = false;
  if (btnClose) {
    // Drops whatever was added to the button before, so a listener from outside must be added
    // after OnCreate.
    btnClose->onClick.Clear();
    btnClose->onClick.Add(this, &AbstractShowable::OnCloseClicked);
  }
  if (blocker) {
    blocker->SetAlpha(0);
    if (closeOnBlockerClick) {
      auto& clicks = blocker->Object().GetOrAdd<BlockerClicks>();
      clicks.clicked.Clear();
      clicks.clicked.Add(this, [this] {
        // A click during the show or hide motion is ignored.
        if (_state == VisibilityState::Shown) OnBlockerClicked();
      });
    }
  }
  SetTouchable(false);
}

void AbstractShowable::OnStart() {
  Initialize();
  if (showOnStart) Show();
}

// Runs from OnStart or from the first Show, whichever comes first. The flag is set only after
// Setup, so Setup must not call Show: it would come back here without end.
void AbstractShowable::Initialize() {
  if (_initialized) return;
  FixInitialPosition(showTransitionAnimation, true);
  Setup();
  _initialized = true;
}

void AbstractShowable::Show() {
  Initialize();
  // Done even for a window that is already shown, so a second Show still brings it to the front.
  Object().MoveLast();
  // AnimatingHide passes: a window on its way out can be shown again, and joins the list and the
  // back button anew.
  if (_state == VisibilityState::AnimatingShow || _state == VisibilityState::Shown) return;

  if (btnClose) btnClose->Object().SetActive(showCloseButton);
  BackButtonController::Register(this);
  OnBeforeShow();
  OnBeforeShowEvent();
  JoinActiveWindows();
  AnimateShow();
}

void AbstractShowable::Hide() {
  if (_state == VisibilityState::AnimatingHide || _state == VisibilityState::Hidden) return;

  // Stops a show motion still under way, so that CompleteShow can't run after the hide hooks.
  _tween.Kill();
  LeaveActiveWindows();
  BackButtonController::Unregister(this);
  OnBeforeHide();
  OnBeforeHideEvent();
  AnimateHide();
}

void AbstractShowable::SetTitle(const std::string& title) {
  if (txtTitle) txtTitle->SetText(title);
}

// --- motion ---

void AbstractShowable::AnimateShow() {
  // Must come before FixInitialPosition, which sets only what its own transition uses. A window
  // hidden by a swipe and shown by a fade would otherwise fade in off its place.
  PutContentBack();
  FixInitialPosition(showTransitionAnimation, true);
  // Set before Animate, which with no transition completes at once and sets Shown; set later, it
  // would overwrite that.
  _state = VisibilityState::AnimatingShow;
  contentsParent->Object().SetActive(true);
  contentsParent->interactable = false;  // until it rests: it may slide in under a double tap
  SetTouchable(true);
  FadeBlockerBelow(0, showAnimationDuration);
  FadeBlocker(1, showAnimationDuration);
  Animate(showTransitionAnimation, true);
}

void AbstractShowable::AnimateHide() {
  _state = VisibilityState::AnimatingHide;
  FixInitialPosition(hideTransitionAnimation, false);
  SetTouchable(false);
  FadeBlockerBelow(1, hideAnimationDuration);
  FadeBlocker(0, hideAnimationDuration);
  Animate(hideTransitionAnimation, false);
}

// Puts the content where its motion begins: beside its resting place when showing, at rest when
// hiding. With a width of 800, SwipeLeft shows from x 800 to 0 and hides from 0 to -800; Animate
// supplies the second number of each pair.
void AbstractShowable::FixInitialPosition(TransitionAnimation transition, bool showing) {
  const float width = showing ? WidthInPoints() : 0, height = showing ? HeightInPoints() : 0;
  switch (transition) {
    case TransitionAnimation::SwipeLeft:
      ParentRect().SetAnchoredPosition({width, 0});
      break;
    case TransitionAnimation::SwipeRight:
      ParentRect().SetAnchoredPosition({-width, 0});
      break;
    case TransitionAnimation::SwipeUp:
      ParentRect().SetAnchoredPosition({0, -height});
      break;
    case TransitionAnimation::SwipeDown:
      ParentRect().SetAnchoredPosition({0, height});
      break;
    case TransitionAnimation::Fade:
      contentsParent->SetAlpha(0);
      break;
    case TransitionAnimation::None:
      break;
  }
  if (blocker) blocker->SetAlpha(showing ? 0 : 1);
}

// A window may leave by another way than it comes.
void AbstractShowable::PutContentBack() {
  contentsParent->SetAlpha(1);
  if (hideTransitionAnimation != TransitionAnimation::Fade &&
      hideTransitionAnimation != TransitionAnimation::None) {
    ParentRect().SetAnchoredPosition({});
  }
}

void AbstractShowable::Animate(TransitionAnimation transition, bool showing) {
  const float seconds = showing ? showAnimationDuration : hideAnimationDuration;
  const float width = showing ? 0 : WidthInPoints(), height = showing ? 0 : HeightInPoints();
  _tween.Kill();
  switch (transition) {
    case TransitionAnimation::SwipeLeft:
      _tween = MoveAnchoredX(ParentRect(), -width, seconds);
      break;
    case TransitionAnimation::SwipeRight:
      _tween = MoveAnchoredX(ParentRect(), width, seconds);
      break;
    case TransitionAnimation::SwipeUp:
      _tween = MoveAnchoredY(ParentRect(), height, seconds);
      break;
    case TransitionAnimation::SwipeDown:
      _tween = MoveAnchoredY(ParentRect(), -height, seconds);
      break;
    case TransitionAnimation::Fade:
      _tween = Fade(*contentsParent, showing ? 1 : 0, seconds);
      break;
    default:
      // Without a motion the window completes within this call, so Show returns with the state
      // already Shown.
      return showing ? CompleteShow() : CompleteHide();
  }
  _tween.Ease(showing ? easeInAnimType : easeOutAnimType)
      .Unscaled(ignoreTimeScale)
      .OnComplete(this, showing ? &AbstractShowable::CompleteShow : &AbstractShowable::CompleteHide);
}

void AbstractShowable::FadeBlocker(float alpha, float seconds) const {
  if (!blocker) return;
  // Another window may have started a fade on this blocker through FadeBlockerBelow; two at once
  // would fight over its alpha.
  Engine::KillTweens(blocker);
  Fade(*blocker, alpha, seconds).Ease(Engine::Ease::OutCirc).Unscaled(ignoreTimeScale);
}

void AbstractShowable::FadeBlockerBelow(float alpha, float seconds) const {
  AbstractShowable* below = ShareCommonBlocker && blocker ? LastActiveShowable() : nullptr;
  if (below) below->FadeBlocker(alpha, seconds);
}

// A window that leaves must not answer a second touch.
void AbstractShowable::SetTouchable(bool touchable) const {
  for (Engine::Group* group : {contentsParent.Get(), blocker.Get()}) {
    if (group) group->blocksTouches = touchable;
  }
}

void AbstractShowable::CompleteShow() {
  // The motion is over, so its handle is dropped before the hooks run, which may call Hide.
  _tween = {};
  _state = VisibilityState::Shown;
  contentsParent->interactable = true;
  OnShown();
  OnShownEvent();
}

void AbstractShowable::CompleteHide() {
  _tween = {};
  _state = VisibilityState::Hidden;
  try {
    // Checked because OnDestroy comes here too, when the content may be gone already.
    if (contentsParent) contentsParent->Object().SetActive(false);
    OnHidden();
    OnHiddenEvent();
  } catch (...) {
    // An exception from a hook or listener is logged and goes no further, so the window is still
    // destroyed below when destroyOnClose is set.
    Quillon::Debug::LogException(std::current_exception());
  }
  if (destroyOnClose) DestroyObject();
}

// --- the end ---

void AbstractShowable::DestroyObject() {
  Engine::Destroy(&Object());
}

void AbstractShowable::OnDestroy() {
  // On quitting no hook or event is raised, not even OnBeforeDestroy.
  if (Engine::Application::Current().IsQuitting()) return;
  BackButtonController::Unregister(this);
  // True only if the window was still in the list; after a Hide it has left, and the blocker below
  // was faded in then.
  if (LeaveActiveWindows()) FadeBlockerBelow(1, hideAnimationDuration);
  if (_state == VisibilityState::Shown) {
    OnBeforeHide();
    OnBeforeHideEvent();
    destroyOnClose = false;  // it is being destroyed already
    CompleteHide();
  }
  OnBeforeDestroy();
}

// --- the windows that share a blocker ---

AbstractShowable* AbstractShowable::LastActiveShowable() const {
  const auto& windows = Windows();
  // Searched from the newest back. The sharing flag is public and can change after joining, so it
  // is checked again here.
  for (auto it = windows.rbegin(); it != windows.rend(); ++it) {
    AbstractShowable* window = *it;
    if (window && window != this && window->ShareCommonBlocker && window->blocker) return window;
  }
  return nullptr;
}

void AbstractShowable::JoinActiveWindows() {
  auto& windows = Windows();
  // The window stands in the list at most once, and the event is raised only when the list really
  // changes.
  if (ShareCommonBlocker && std::find(windows.begin(), windows.end(), this) == windows.end()) {
    windows.emplace_back(this);
    OnActiveWindowsChanged()();
  }
}

bool AbstractShowable::LeaveActiveWindows() {
  const bool left = std::erase_if(Windows(), [this](const auto& window) { return window == this; }) > 0;
  if (left) OnActiveWindowsChanged()();
  return left;
}

// --- measures ---

Engine::Rectangle& AbstractShowable::ParentRect() const {
  return contentsInnerParent->Box();
}
Engine::Canvas* AbstractShowable::ParentCanvas() const {
  if (!_canvas) _canvas = Engine::Canvas::Of(ParentRect().Object());
  return _canvas;
}
float AbstractShowable::WidthInPoints() const {
  return ParentRect().Width();
}
float AbstractShowable::HeightInPoints() const {
  // Vertical swipes travel the canvas height, or the screen height without a canvas, while
  // sideways ones travel the content's own width.
  return ParentCanvas() ? ParentCanvas()->UnitSize().y : Engine::Screen::Size().y;
}

}  // namespace Modals
