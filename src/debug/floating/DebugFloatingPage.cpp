/*
 * Runs the life of a floating panel: OnCreate prepares it closed and calls the derived Setup, and
 * OpenClose then switches between Open and Close, which scale the contents in and out.
 */
#include "debug/floating/DebugFloatingPage.h"

#include "engine/draw/Screen.h"
#include "engine/motion/Moves.h"
#include "engine/objects/ObjectTemplate.h"
#include "framework/TestDevice.h"

namespace DebugMenu {

namespace {
constexpr float ScalingSeconds = 0.1f;
}

void DebugFloatingPage::OnCreate() {
  if (!Quillon::TestDevice::Instance().IsEnabled()) return Engine::DestroyNow(&Object());
  Engine::KeepAcrossScenes(Object());
  ParentCanvas->order = 32767;
  ParentCanvas->SetEnabled(true);
  content->Object().SetLocalScale(0);
  content->Object().SetActive(false);
  openCloseButton->Setup(*ParentCanvas);
  openCloseButton->SetOnClick({this, &DebugFloatingPage::OpenClose});
  // Comes last because a Setup may destroy the whole object, as DebugFloatingTheme does.
  Setup();
}

void DebugFloatingPage::OpenClose() {
  _scaling.Kill();  // or the end of a closing would hide what has been opened again
  _isOpen = !_isOpen;
  _isOpen ? Open() : Close();
}

void DebugFloatingPage::Open() {
  // On a screen 1000 wide a button at 700 puts the contents at the right edge, one at 300 at the
  // left.
  const bool onTheRight = openCloseButton->Object().Position().x > Engine::Screen::Size().x / 2;
  content->Put(Engine::Place::At({onTheRight ? 1.f : 0.f, 1}, content->SizeDelta()));
  UpdateView();
  content->Object().SetLocalScale(0);
  content->Object().SetActive(true);
  _scaling = Engine::Scale(content->Object(), 1, ScalingSeconds).Unscaled();
  OnShow();
}

void DebugFloatingPage::Close() {
  // The contents are switched off only after shrinking, or the movement wouldn't be seen.
  _scaling = Engine::Scale(content->Object(), 0, ScalingSeconds).Unscaled().OnComplete(this, [this] {
    content->Object().SetActive(false);
  });
  OnHide();
}

}  // namespace DebugMenu
