/*
 * Builds the splash out of boxes, labels and icons and wires the parts into SplashscreenManager,
 * which later switches them. Three copies of the logo are made, one for each kind of screen, and
 * the logo and the loading bar both start hidden. AddLogoToTerms builds a single copy for the
 * terms, chosen by the same tests for tablets and tall phones.
 */
#include "screens/startup/look/Splash.h"

#include "framework/native/Native.h"
#include "kit/Kit.h"
#include "kit/World.h"
#include "screens/startup/SplashscreenManager.h"

namespace Screens::Look {

using namespace Engine;
using namespace Kit;

namespace {

constexpr float LogoCell = 196;
constexpr Color Ivory = Color::Hex(0xf8e2c4), IvorySide = Color::Hex(0xc4956e);

// The letters pop up one after the other when the logo is first shown.
class LogoEntrance final : public Component {
 public:
  // Filled by AddLogo after the component is added; it must be complete when OnCreate runs, as
  // letters added later would not pop up.
  std::vector<Ref<Solid>> blocks;

  void OnCreate() override {
    float delay = 0;
    // The delay grows before it is used: 0.05 for the first block, 0.4 for the eighth.
    for (const auto& block : blocks)
      Appear(*block, delay += 0.05f);
  }
};

Solid& AddLetterBlock(Parent parent, char letter, Color color, Vector2 position) {
  // Smaller than its cell, 182 by 170 in 196, so that neighbours stay apart.
  auto& block = AddBox(parent, "Block", {.color = color, .radius = 42, .side = 18, .rim = 10},
                       Place::Center({LogoCell - 14, LogoCell - 26}, position + Vector2{0, 9}));
  AddBox(block, "Gloss", {.color = Mix(color, White, 0.6f), .radius = 7, .side = 0, .rim = 0},
         Place::At({0, 1}, {40, 14}, {24, -20}));
  AddLabel(
      block,
      {.text = {letter}, .size = 140, .oneLine = true, .shadow = 8, .place = Place::Fill(-20, -20, -20, -20)})
      .shadowColor = Mix(color, Night, 0.48f);
  return block;
}

struct LogoPlace {
  float fromTop, scale;
};
// fromTop runs from the top edge down to the tray's centre, and so is negated in the tray's
// position.
constexpr LogoPlace OnPhone{370, 1}, OnTallPhone{460, 1}, OnTablet{270, 0.85f};

// Two words in a tray; the last letter is on its way out.
SceneObject& AddLogo(Parent parent, const std::string& name, LogoPlace place) {
  // Four cells by two with a margin: 804 by 412, and the tray around it 876 by 484.
  const Vector2 floor{4 * LogoCell + 20, 2 * LogoCell + 20};
  auto& tray = AddBox(parent, name, {.color = Ivory, .radius = 84, .side = 26, .sideColor = IvorySide},
                      {{0.5f, 1}, {0.5f, 1}, {0.5f, 0.5f}, {-8, -place.fromTop}, floor + Vector2{72, 72}});
  tray.Object().SetLocalScale(place.scale);
  AddBox(tray, "Floor", {.color = Color::Hex(0x2b2350), .radius = 52, .side = 0, .rim = 0},
         Place::Center(floor));
  // Centred at x 436 while the tray ends at 438, so about half of it juts out beside the lower
  // row.
  auto& exit = AddBox(tray, "Exit", {.color = Go, .radius = 22, .side = 8, .rim = 6},
                      Place::Center({64, LogoCell - 20}, {floor.x / 2 + 34, 6 - LogoCell / 2}));
  AddIcon(exit, "chevron", Place::Center({56, 56}));

  auto& entrance = tray.Add<LogoEntrance>();
  const std::string letters = "TRAYAWAY";
  const Color colors[] = {Danger, Gold, Cool, Gift, Other, Color::Hex(0xf868b0), Warm, Go};
  for (int i = 0; i < 8; ++i) {
    // The first four letters fill the upper row: i = 0 gives (-1.5, 0.5), or (-294, 98) in the
    // tray, and i = 7 gives (1.5, -0.5), pushed 10 further right.
    const Vector2 cell{static_cast<float>(i % 4) - 1.5f, i < 4 ? 0.5f : -0.5f};
    const bool leaves = i == 7;
    auto& block =
        AddLetterBlock(tray, letters[i], colors[i], cell * LogoCell + Vector2{leaves ? 10.f : 0, 0});
    entrance.blocks.emplace_back(block);
    if (leaves) {
      block.Object().SetAngle(-5);
      Drift(block, {8, 0}, 1.6f);
    }
  }
  return tray.Object();
}

}  // namespace

void BuildSplash(SceneObject& root) {
  root.GetOrAdd<Rectangle>().Put(Place::Fill());
  auto& splash = root.Add<SplashscreenManager>();
  AddDuskWorld(root, 1.42f);  // in a wide window the castle stands between the sign and the terms

  auto& logo = AddWidget<Rectangle>(root, "Logo", Place::Fill());
  splash.logoParent = logo.Object();
  splash.iPhoneBoard = AddLogo(logo, "Phone", OnPhone);
  splash.iPhoneXBoard = AddLogo(logo, "Tall phone", OnTallPhone);
  splash.iPadBoard = AddLogo(logo, "Tablet", OnTablet);
  // The boards stay switched on beneath it until ShowLogo chooses one and then shows this parent.
  logo.Object().SetActive(false);

  auto& loading = AddWidget<Rectangle>(root, "Loading", Place::At({0.5f, 0}, {780, 200}, {0, 150}));
  auto& frame = AddBox(loading, "Frame", {.color = Ivory, .radius = 40, .side = 12, .sideColor = IvorySide},
                       Place::Bottom(80));
  splash.progressBarImage = AddBar(frame, {.place = Place::Center({748, 48})}).fill;
  AddLabel(loading, {.key = "lwk_splash_loading", .shadow = 4, .place = Place::Top(90, 20)});
  splash.progressBarParent = loading.Object();
  loading.Object().SetActive(false);
}

void AddLogoToTerms(SceneObject& terms, const Camera& sceneCamera) {
  const LogoPlace onPhone = SplashscreenManager::IsTall(sceneCamera) ? OnTallPhone : OnPhone;
  AddLogo(terms, "Logo", Quillon::Native::IsTablet() ? OnTablet : onPhone).MoveFirst();
}

}  // namespace Screens::Look
