#pragma once

#include <string>
#include <vector>

#include "engine/base/Callback.h"
#include "engine/motion/Ease.h"
#include "engine/motion/Tween.h"
#include "engine/objects/Component.h"
#include "engine/objects/Ref.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Group.h"
#include "engine/ui/Label.h"
#include "engine/ui/PointerHandlers.h"
#include "framework/native/IBackButtonListener.h"

namespace Modals {

enum class VisibilityState { AnimatingShow = 0, Shown = 1, AnimatingHide = 2, Hidden = 3 };
enum class TransitionAnimation {
  None = 0,
  SwipeLeft = 1,
  SwipeRight = 2,
  SwipeUp = 3,
  SwipeDown = 4,
  Fade = 5
};

// Base of the modal windows: shows and hides its content with a motion, dims the screen behind it and closes
// with the back key while it is the newest. An override of a hook of Component calls the one here first.
class AbstractShowable : public Engine::Component, public Quillon::IBackButtonListener {
 public:
  Engine::CallbackList<> OnBeforeShowEvent, OnShownEvent, OnBeforeHideEvent, OnHiddenEvent;

  bool ignoreTimeScale = false;
  Engine::Ref<Engine::Group> contentsParent;       // switched on and off, and faded
  Engine::Ref<Engine::Group> contentsInnerParent;  // moved by the swipes
  Engine::Ref<Engine::Label> txtTitle;
  bool showOnStart = false;
  bool destroyOnClose = false;
  bool showCloseButton = false;
  Engine::Ref<Engine::Button> btnClose;
  Engine::Ref<Engine::Group> blocker;  // dims the screen
  bool closeOnBlockerClick = true;
  bool ShareCommonBlocker = false;  // of the windows that do, only the newest dims

  TransitionAnimation showTransitionAnimation = TransitionAnimation::Fade;
  float showAnimationDuration = 0.2f;  // seconds
  Engine::Easing easeInAnimType = Engine::Ease::InQuint;
  TransitionAnimation hideTransitionAnimation = TransitionAnimation::Fade;
  float hideAnimationDuration = 0.2f;
  Engine::Easing easeOutAnimType = Engine::Ease::OutQuint;

  // The shown windows that share a blocker, oldest first.
  static const std::vector<Engine::Ref<AbstractShowable>>& ActiveWindows();
  static Engine::CallbackList<>& OnActiveWindowsChanged();

  void OnCreate() override;
  void OnStart() override;
  void OnDestroy() override;

  void Initialize();
  void Show();
  void Hide();
  void SetTitle(const std::string& title);
  VisibilityState State() const { return _state; }
  AbstractShowable* LastActiveShowable() const;

  void OnBackButtonPressed() final { OnCloseClicked(); }
  virtual void OnBlockerClicked() { OnCloseClicked(); }
  virtual void OnCloseClicked() { Hide(); }

 protected:
  virtual void Setup() = 0;  // builds the window, once
  virtual void OnBeforeShow() {}
  virtual void OnShown() {}
  virtual void OnBeforeHide() {}
  virtual void DestroyObject();
  virtual void OnBeforeDestroy() {}
  virtual void OnHidden() {}

  Engine::Rectangle& ParentRect() const;
  Engine::Canvas* ParentCanvas() const;
  float WidthInPoints() const;
  float HeightInPoints() const;

 private:
  void FixInitialPosition(TransitionAnimation transition, bool showing);
  void PutContentBack();
  void AnimateShow();
  void AnimateHide();
  void Animate(TransitionAnimation transition, bool showing);
  void FadeBlocker(float alpha, float seconds) const;
  void FadeBlockerBelow(float alpha, float seconds) const;
  void SetTouchable(bool touchable) const;
  void CompleteShow();
  void CompleteHide();
  void JoinActiveWindows();
  bool LeaveActiveWindows();

  VisibilityState _state = VisibilityState::Hidden;
  Engine::Tween _tween;  // of the content
  mutable Engine::Ref<Engine::Canvas> _canvas;
  bool _initialized = false;
};

}  // namespace Modals
