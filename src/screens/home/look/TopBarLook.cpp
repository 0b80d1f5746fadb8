/*
 * Builds the strip along the top of the home screen and the two counters for coins and lives.
 * AddTopBar makes the panel with an empty line for counters, the settings button and its badge,
 * and gives the panel the counters as templates looked up by name. BuildCoinCounter and
 * BuildLivesCounter each fill a root of their own: both start with the capsule from AddCounter and
 * then hand its parts to their component.
 */
#include "ads/reminder/ReminderIndicator.h"
#include "engine/objects/Templates.h"
#include "kit/Kit.h"
#include "presentation/audio/PopupOpenButtonSound.h"
#include "presentation/themes/LWKColorImage.h"
#include "screens/flights/CoinsTargetAnimation.h"
#include "screens/flights/look/Targets.h"
#include "screens/holidays/look/HolidayLook.h"
#include "screens/home/TopHudPanel.h"
#include "screens/home/look/HomeLook.h"

namespace Screens::Look {

using namespace Engine;
using namespace Kit;
using Loomwick::ColorPaletteCore::LWKColorImage;
using Loomwick::ColorPaletteCore::LwkColorType;

namespace {

// The root takes in what the icon and the plus overhang.
Capsule AddCounter(SceneObject& root, const Icon& icon, const char* buttonName) {
  root.Add<Rectangle>().Put(Place::Center({384, 110}));
  // The capsule reaches from -160 to 180 inside a root from -192 to 192, which leaves 32 on the
  // left for the icon and 12 on the right for the plus.
  const Capsule capsule =
      AddCapsule(root, {.icon = icon, .plus = true, .place = Place::Center({340, 80}, {10, 0})});
  capsule.box->Need<Solid>().SetArt(
      {.color = White, .radius = 40, .side = 7, .sideColor = Color::Hex(0x777b92), .rim = 0});
  capsule.box->Add<LWKColorImage>().color = LwkColorType::HomeTopHudHeartsAndCoinsBackground;
  capsule.plus->Object().SetName(buttonName);
  capsule.plus->Add<Presentation::PopupOpenButtonSound>();
  // Negative insets let the button's box reach past its parent on all four sides.
  capsule.plus->Box().Put(Place::Fill(-30, -20, -10, -20));
  return capsule;
}

}  // namespace

void BuildCoinCounter(SceneObject& root) {
  const Capsule capsule = AddCounter(root, "coin", "CoinsButton");
  auto& coins = root.Add<TopHudCoins>();
  coins.button = capsule.plus;
  coins.amount = capsule.label;
  coins.coinsTargetAnimation = AddCoinsTarget(*capsule.icon);
}

void BuildLivesCounter(SceneObject& root) {
  const Capsule capsule = AddCounter(root, "heart", "LivesButton");
  auto& lives = root.Add<TopHudLives>();
  lives.button = capsule.plus;
  lives.button->colors.disabled = {};
  lives.livesTimerText = capsule.label;
  lives.livesIcon = capsule.icon->Object();
  // The number stands on the heart itself, since the capsule's label is taken by the timer.
  lives.livesAmountText = AddLabel(
      *capsule.icon,
      {.size = 50, .oneLine = true, .outline = 5, .place = Place::Fill(0, 8, 0, 0), .name = "Lives"});
  lives.livesAmountText->outlineColor = Color::Hex(0x9c1634);
  // It copies the place of the plain heart but hangs on the capsule's box, not on that heart. So
  // one can be hidden while the other shows in the same spot.
  lives.unlimitedLivesIcon = AddIcon(*capsule.box, "heart_infinite", capsule.icon->Box().GetPlace()).Object();
  lives.unlimitedLivesIcon->SetActive(false);

  const Tooltip note =
      AddTooltip(root, {.above = false, .width = 560, .height = 130, .position = {-60, -76}});
  note.bubble->Box().SetAnchoredPosition({150, -79});  // clear of the screen's edge
  // The note is there from the start but fully transparent; its canvas group is handed on so that
  // it can be faded in.
  note.group->alpha = 0;
  lives.moreLivesDescriptionCanvasGroup = note.group;
  lives.moreLivesDescriptionText = AddLocalization(*note.label);
}

TopHudPanel& AddTopBar(Parent parent) {
  auto& bar = AddWidget<Rectangle>(parent, "TopBar", Place::Top(TopBarHeight)).Add<TopHudPanel>();
  auto& counters = AddLine(bar, Place::Fill(32, 0, 170, 28), 40);
  counters.alignment = {0, 0.5f};
  bar.horizontalLayoutGroup = counters.Box();
  bar.topHudCoinsPrefab = Templates::Get("TopHudCoins");
  bar.topHudLivesPrefab = Templates::Get("TopHudLives");
  bar.settingsButton = AddButton(bar, {.color = Plain,
                                       .icon = "gear",
                                       .place = Place::At({1, 1}, {104, 104}, {-40, -40}),
                                       .name = "SettingsButton"});
  AddHolidaySpot(*bar.settingsButton->face, HolidaySpot::RoundedSquareButtonFront);
  bar.settingIndicatorIcon = AddBadge(*bar.settingsButton);
  bar.settingIndicatorIcon->Object().SetActive(false);
  // The component sits on the bar and not on the dot, so it stays active while the dot it refers
  // to is switched off.
  bar.Add<Ads::Reminder::ReminderIndicator>().dot = bar.settingIndicatorIcon->Object();
  return bar;
}

}  // namespace Screens::Look
