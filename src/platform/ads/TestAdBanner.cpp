/*
 * Draws a test banner or medium rectangle on a canvas of its own. Show builds the widgets and fits
 * them once; LateUpdate then repeats Fit, so a changed spot or window size takes effect without
 * another call. Sizes start in dp and are turned into canvas units, in which both layouts are
 * written.
 */
#include "platform/ads/TestAdBanner.h"

#include <algorithm>
#include <optional>

#include "engine/base/Device.h"
#include "engine/base/Run.h"
#include "engine/draw/Screen.h"
#include "engine/motion/Views.h"
#include "engine/objects/ObjectTemplate.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Group.h"
#include "engine/ui/SafeArea.h"

namespace Platform {

using namespace Engine;

// At three units per dp the rectangle of 300 x 250 dp is 900 x 750 units, and a strip of 360 x 50
// dp is 1080 x 150.
static constexpr float BannerUnitsPerDp = 3;
static constexpr Vector2 PhoneInDp{360, 640};

TestAdBanner& TestAdBanner::Show(const TestCreative& creative, AdFormat format, const AdSpot& spot) {
  const bool isStrip = format == AdFormat::Banner;
  SceneObject& object = SceneObject::Make(isStrip ? "TestBanner" : "TestRectangle");
  KeepAcrossScenes(object);
  object.Add<Canvas>().order = Order;

  auto& banner = object.Add<TestAdBanner>();
  banner.spot = spot;
  banner._format = format;
  // The sky is the background and the parent of all other pieces. Its place is left empty because
  // Fit sets it.
  banner._view = creative.AddSky(AddWidget<SafeArea>(object, "Safe", Place::Fill()).Object(), {}).Box();
  Button& install = isStrip ? banner.BuildStrip(creative) : banner.BuildRectangle(creative);
  // Fit reads spot, _format, _view and, for a banner, _strip, so it must come after all of them
  // are set.
  banner.Fit();
  // This comes on top of the handler from AddInstallButton, which opens the dialog.
  install.onClick.Add(&banner, [&banner] { banner.onClicked(); });
  return banner;
}

// The fade takes 0.2 seconds after the delay, and touches are blocked only when it completes: with
// a delay of 1 that is after about 1.2 seconds. Each call adds a Group, so call it once per
// banner.
void TestAdBanner::FadeInAfter(float seconds) {
  auto& group = Object().Add<Group>();
  group.alpha = 0;
  group.blocksTouches = false;
  Fade(group, 1, 0.2f).Delay(seconds).Unscaled().OnComplete(&group, [&group] { group.blocksTouches = true; });
}

Vector2 TestAdBanner::SizeInDp(AdFormat format) {
  if (format == AdFormat::MediumRectangle) return {300, 250};
  const Vector2 screen = Screen::Size() / Device::Current().pixelsPerDp;
  // The game makes room for it once, so a window that is enlarged must not turn into a tablet.
  static RunLocal<std::optional<float>> height;
  // The shorter side decides, so turning the device makes no difference: 800 x 1280 dp gives 90,
  // 360 x 640 gives 50, and exactly 600 still gives 50. The width is not kept and follows the
  // window.
  if (!*height) *height = std::min(screen.x, screen.y) > 600 ? 90.f : 50.f;
  return {screen.x, **height};
}

// Laid out for a phone, and larger as a whole on a tablet.
Button& TestAdBanner::BuildStrip(const TestCreative& creative) {
  // The pieces hang on the strip and not on the view, so that Fit can scale them together while
  // the sky fills the whole width.
  _strip = AddWidget<Rectangle>(*_view, "Strip", Place::Center({1080, 150}));
  SceneObject& strip = _strip->Object();
  creative.AddHero(strip, Place::At({0, 0.5f}, {146, 146}, {16, 0}));
  creative.AddTitle(strip, 56, Place::At({0, 0.5f}, {410, 72}, {180, 28})).align = TextAlign::Left;
  creative.AddSlogan(strip, 36, Place::At({0, 0.5f}, {580, 50}, {180, -34})).align = TextAlign::Left;
  TestCreative::AddTestMark(strip, Place::At({0, 0.5f}, {170, 44}, {600, 28}));
  return creative.AddInstallButton(strip, Place::At({1, 0.5f}, {250, 96}, {-30, 8}));
}

// The pieces hang directly on the view, in its 900 x 750 units. _strip stays empty, which makes
// Fit skip the strip's scaling.
Button& TestAdBanner::BuildRectangle(const TestCreative& creative) {
  SceneObject& view = _view->Object();
  creative.AddHero(view, Place::At({0, 0}, {540, 540}, {10, 20}));
  creative.AddTitle(view, 104, Place::At({0.5f, 1}, {840, 130}, {0, -66}));
  creative.AddSlogan(view, 50, Place::At({1, 0}, {320, 260}, {-30, 240}));
  TestCreative::AddTestMark(view, Place::At({0, 1}, {190, 48}, {18, -18}));
  return creative.AddInstallButton(view, Place::At({1, 0}, {300, 120}, {-40, 80}));
}

// Its size is in dp. Only in a window that is smaller than a phone does the rectangle shrink as the game
// does: it would lie on the buttons.
void TestAdBanner::Fit() {
  auto& canvas = Need<Canvas>();
  const Vector2 screen = Screen::Size() / Device::Current().pixelsPerDp;
  canvas.referenceSize = screen * BannerUnitsPerDp;
  canvas.Fit();
  // The factor is at most 1: a window of 270 x 640 dp gives 0.75, a tablet leaves the rectangle at
  // its size.
  if (_format == AdFormat::MediumRectangle)
    _view->Object().SetLocalScale(std::min({1.f, screen.x / PhoneInDp.x, screen.y / PhoneInDp.y}));
  const Vector2 size = SizeInDp(_format) * BannerUnitsPerDp;
  if (spot.edge == AdSpot::Edge::None) {
    // The spot counts y downwards and the canvas upwards, hence the minus: a corner at (10, 20) dp
    // lies at (30, -60) units from the top left.
    _view->Put(Place::At({0, 1}, size, Vector2(spot.corner.x, -spot.corner.y) * BannerUnitsPerDp));
  } else {
    _view->Put(Place::At({0.5f, spot.edge == AdSpot::Edge::Top ? 1.f : 0.f}, size));
  }
  // The smaller ratio wins, so nothing sticks out. At 800 x 90 dp the view is 2400 x 270 units,
  // the ratios are 2.22 and 1.8, and the strip grows by 1.8 in the middle of the sky.
  if (_strip) _strip->Object().SetLocalScale(std::min(size.x / _strip->Width(), size.y / _strip->Height()));
}

}  // namespace Platform
