/*
 * Plays a full-screen test ad and reports clicks, the reward and the closing through callbacks.
 * Show builds poster and controls; from then on Update adds up the time watched, and ShowProgress
 * turns it into bar, text and cross. The reward is reported in the frame in which the time runs
 * out, so it comes before onClosed.
 */
#include "platform/ads/TestAdPanel.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/base/Run.h"
#include "engine/base/Time.h"
#include "engine/input/Pointer.h"
#include "engine/motion/Moves.h"
#include "engine/motion/Views.h"
#include "engine/objects/ObjectTemplate.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/SafeArea.h"
#include "engine/values/Format.h"
#include "platform/Say.h"
#include "platform/popups/AlertPanel.h"
#include "platform/popups/SystemLook.h"

namespace Platform {

using namespace Engine;
using namespace SystemLook;

// Nothing here resets it when a panel closes: OnScreen relies on the Ref to give nullptr for a
// destroyed panel.
static RunLocal<Ref<TestAdPanel>> playingTestAd;

TestAdPanel& TestAdPanel::Show(const TestCreative& creative, bool pays) {
  SceneObject& object = SceneObject::Make("TestAd");
  KeepAcrossScenes(object);
  object.Add<Canvas>().order = Order;

  auto& panel = object.Add<TestAdPanel>();
  panel._pays = pays;
  panel.BuildPoster(creative);
  panel.BuildControls();
  // Needs _pays and the widgets from BuildControls, so it comes after both. It sets bar, text and
  // cross before the first Update.
  panel.ShowProgress();
  *playingTestAd = panel;
  return panel;
}

TestAdPanel* TestAdPanel::OnScreen() {
  return playingTestAd->Get();
}

void TestAdPanel::BuildPoster(const TestCreative& creative) {
  creative.AddSky(Object(), Place::Fill());
  creative.AddTitle(Object(), 140, Place::Center({980, 180}, {0, 620}));
  creative.AddSlogan(Object(), 58, Place::Center({940, 90}, {0, 490}));

  Picture& hero = creative.AddHero(Object(), Place::Center({960, 960}, {0, -60}));
  // The hero floats between -60 and -30 for as long as the panel stands.
  MoveAnchoredY(hero.Box(), -30, 1.4f).Ease(Ease::InOutSine).Loops(Endless, Loop::Yoyo).Unscaled();

  Button& install = creative.AddInstallButton(Object(), Place::Center({560, 160}, {0, -680}));
  install.onClick.Add(this, [this] { onClicked(); });
  install.Object().SetLocalScale(0);
  Scale(install.Object(), 1, 0.25f).Ease(Ease::OutBack).Unscaled();
}

void TestAdPanel::BuildControls() {
  SceneObject& safe = AddWidget<SafeArea>(*this, "Safe", Place::Fill()).Object();
  TestCreative::AddTestMark(safe, Place::At({0, 1}, {260, 68}, {40, -66}));
  _countdown = AddText(safe, "", 46, Place::At({1, 1}, {540, 104}, {-170, -48}));
  _countdown->align = TextAlign::Right;
  _countdown->shadow = 3;

  _progress = AddWidget<Picture>(safe, "Progress", Place::Top(16));
  _progress->color = Color::Hex(0xffe226);
  _progress->fill = Picture::Fill::FromLeft;

  auto& cross = AddWidget<Picture>(safe, "CloseAd", Place::At({1, 1}, {104, 104}, {-40, -48}));
  cross.image = Image::Load("testads/close");
  _close = cross.Add<Button>();
  _close->onClick.Add(this, &TestAdPanel::Close);
}

// An interstitial at 0.4 s has its bar at 0.4, says 1 s and hides the cross. A video at 1.2 s also
// has its bar at 0.4, says 2 s and shows the cross, which it does from the start.
void TestAdPanel::ShowProgress() {
  _progress->fillAmount = _watched / Length();
  _close->Object().SetActive(MayClose());
  const char* waiting =
      _pays ? Say("Reward in {0} s", "Belohnung in {0} s") : Say("Close in {0} s", "Schließen in {0} s");
  const char* over = _pays ? Say("Reward earned", "Belohnung erhalten") : "";
  // Rounding up keeps the text from saying 0 s while there is still time to wait. The texts for
  // the end have no {0}, so the number is dropped there.
  _countdown->text =
      Text::Format(IsOver() ? over : waiting, static_cast<int>(std::ceil(Length() - _watched)));
}

void TestAdPanel::Update() {
  // While an alert is up, such as the one from the install button, neither the time nor the back
  // key counts.
  if (_closing || AlertPanel::IsAnyOnScreen()) return;
  if (!IsOver()) {
    constexpr float longestFrame = 0.25f;  // time in another app is not time watched
    // A frame of 10 seconds adds 0.25, so a video needs at least 12 frames. The outer limit ends
    // the sum exactly at Length(), which IsOver() takes as over and which fills the bar to 1.
    _watched = std::min(Length(), _watched + std::min(Time::UnscaledDelta(), longestFrame));
    ShowProgress();
    // Reached once per panel, since the block around it is skipped as soon as the time is over.
    if (IsOver() && _pays) onRewarded();
  }
  if (Pointer::Back()) Close();
}

void TestAdPanel::Close() {
  // MayClose() is asked first, so a refused attempt does not set _closing. After a granted one,
  // exchange turns every further call away, and onClosed is reported once.
  if (!MayClose() || std::exchange(_closing, true)) return;
  // onClosed still belongs to this panel, so the code counts on Destroy leaving it alive until the
  // call returns.
  Destroy(&Object());
  onClosed();
}

}  // namespace Platform
