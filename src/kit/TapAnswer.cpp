/*
 * Gives taps on the whole interface their motion and sound. A press finds the target, judges
 * whether it accepts, refuses or stays silent, and remembers which piece to move. Clicks and the
 * back key only raise flags; LateUpdate turns these into sounds or a shake and then moves the
 * piece. The motion is handed to the interface as a displacement, so the piece's own position and
 * scale stay untouched.
 */
#include "kit/TapAnswer.h"

#include <algorithm>
#include <cmath>
#include <numbers>
#include <utility>

#include "engine/base/Time.h"
#include "engine/draw/Screen.h"
#include "engine/input/Pointer.h"
#include "engine/objects/ObjectTemplate.h"
#include "engine/ui/Control.h"
#include "engine/ui/Interface.h"
#include "engine/ui/Label.h"
#include "engine/ui/PointerEvents.h"
#include "framework/native/BackButtonController.h"
#include "presentation/audio/LwkAudioManager.h"
#include "presentation/common/ButtonClickScaleAnimation.h"

namespace Kit {

using namespace Engine;
using Presentation::LwkAudioManager;

namespace {

constexpr float SinkSeconds = 0.04f, RiseSeconds = 0.12f, ShakeSeconds = 0.3f, DoubleTapSeconds = 0.6f;
constexpr float MostShrink = 0.08f;                     // of its size
constexpr float ShrinkWay = 0.022f, ShakeWay = 0.012f;  // of the screen's width
constexpr float Shakes = 3;

bool IsBackdrop(const SceneObject& object) {
  const Rect bounds = object.Need<Rectangle>().WorldBounds();
  return bounds.width * bounds.height > Screen::Size().x * Screen::Size().y / 2;
}

bool ShowsAnything(const SceneObject& object) {
  // Any of these hides the children too, so the search need not go deeper.
  if (!object.IsActive() || object.LocalScale().x == 0 || Interface::StateOf(object).alpha <= 0) return false;
  const auto* graphic = object.Get<Graphic>();
  return (graphic && graphic->Enabled() && graphic->Alpha() > 0) ||
         std::ranges::any_of(object.Children(), [](const auto* child) { return ShowsAnything(*child); });
}

// A bare touch area stands for what it lies on. A backdrop stays still.
SceneObject* WhatIsSeenOf(SceneObject& target) {
  // Climbs from the target until something shows. It gives up at a backdrop or at an object
  // without a rectangle, and then nothing moves.
  for (auto* at = &target; at && at->Get<Rectangle>() && !IsBackdrop(*at); at = at->Parent()) {
    if (ShowsAnything(*at)) return at;
  }
  return nullptr;
}

}  // namespace

void TapAnswer::Install() {
  MakeKept<TapAnswer>("TapAnswer");
}

void TapAnswer::OnCreate() {
  PointerEvents::Current().pressedAnywhere.Add(this, &TapAnswer::OnPress);
  PointerEvents::Current().clickedAnywhere.Add(this, [this] { _clicked = true; });
  Quillon::BackButtonController::OnAnswered().Add(this, [this] { _closed = true; });
}

TapAnswer::Kind TapAnswer::KindOfAnswer(const SceneObject& target) const {
  const auto* control = target.Get<Control>();
  if (!control) {
    const auto* text = target.Get<Label>();
    // Without a control the target accepts, except for a text with no link under the finger.
    return text && text->LinkAt(Pointer::Position()).empty() ? Kind::None : Kind::Accept;
  }
  if (control->IsInteractable()) return Kind::Accept;
  // What is locked only while something moves, or against a double tap, does not scold.
  const Inherited groups = Interface::StateOf(target);
  // Locked by a group that still looks open.
  const bool isMoving = !groups.interactable && groups.looksInteractable;
  const bool isSecondTap = _target == &target && Time::UnscaledNow() - _lastClickAt < DoubleTapSeconds;
  return isMoving || isSecondTap || IsBackdrop(target) ? Kind::None : Kind::Refuse;
}

void TapAnswer::OnPress(SceneObject*) {
  SceneObject* target = PointerEvents::Current().AboutToBeClicked();
  if (!target) return;
  // Judged before _target is replaced, because the test for a second tap compares with the target
  // of the press before.
  _kind = KindOfAnswer(*target);
  _target = target;
  // _moved is kept, so a piece from an earlier press still finishes its way back.
  if (_kind == Kind::None) return;
  // A button with a click animation of its own is not moved here as well, but it still sounds.
  _moved = target->Get<Presentation::ButtonClickScaleAnimation>() ? nullptr : WhatIsSeenOf(*target);
  _sinking = _kind == Kind::Accept;
  _down = _shakeLeft = 0;
}

// After the listeners and what they have started, which have the first choice of a sound.
void TapAnswer::LateUpdate() {
  if (std::exchange(_clicked, false)) Sound(_kind);
  // The flag is cleared before the sounds are looked at, so a closing without audio is not heard
  // later.
  if (const auto sounds = LwkAudioManager::Get(); std::exchange(_closed, false) && sounds)
    sounds->CloseButtonPressed();
  Move();
}

void TapAnswer::Sound(Kind kind) {
  const auto sounds = LwkAudioManager::Get();
  if (kind == Kind::Accept) {
    // Only accepted clicks start the 0.6 seconds anew; tapping on at a locked control doesn't
    // prolong them.
    _lastClickAt = Time::UnscaledNow();
    if (sounds) sounds->ActionButtonPressed();
  } else if (kind == Kind::Refuse) {
    _shakeLeft = 1;
    if (sounds) sounds->TapRefused();
  }
}

void TapAnswer::Move() {
  const float passed = Time::UnscaledDelta();
  const bool isHeld =
      _kind == Kind::Accept && _target && _target == PointerEvents::Current().AboutToBeClicked();
  // At 0.02 seconds a frame it is down after two frames and up again after six.
  _down = Clamp01(_down + (isHeld || _sinking ? passed / SinkSeconds : -passed / RiseSeconds));
  // Lasts until the bottom is reached, even if the finger has left by then.
  _sinking = _sinking && _down < 1;
  _shakeLeft = Clamp01(_shakeLeft - passed / ShakeSeconds);
  if (!_moved || (_down == 0 && _shakeLeft == 0)) return Interface::Current().Displace(nullptr, {});

  const Rect bounds = _moved->Need<Rectangle>().WorldBounds();
  const float width = Screen::Size().x;
  // On a screen 1080 wide, a piece of 600 shrinks by 23.76 / 600, about 4 percent, while one of
  // 100 stops at 8 percent. The 1 keeps an empty piece from dividing by zero.
  const float shrink = std::min(MostShrink, ShrinkWay * width / std::max({bounds.width, bounds.height, 1.f}));
  const float scale = 1 - shrink * _down;
  // Three swings that fade out with _shakeLeft; the sine is 0 at both ends, so nothing jumps.
  const float aside =
      ShakeWay * width * _shakeLeft * std::sin(_shakeLeft * Shakes * 2 * std::numbers::pi_v<float>);
  // Scaling pulls the centre towards the origin, and this puts it back: 500 at scale 0.96 lands on
  // 480, plus 20.
  const Vector2 origin = bounds.Center() * (1 - scale) + Vector2{aside, 0};
  Interface::Current().Displace(_moved, Matrix::Place({origin.x, origin.y, 0}, {}, {scale, scale, 1}));
}

}  // namespace Kit
