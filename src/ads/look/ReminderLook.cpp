/*
 * Builds the popup that asks the player to turn tracking on in the system's settings, with a drawn
 * copy of the settings row and its switch. Two components on the root share the widgets: the view
 * gets the buttons, the icon and the name, and the animation gets the parts that move, with their
 * positions. The view also points to the animation, and the switch is reached along that path.
 */
#include "ads/look/ReminderLook.h"

#include "ads/reminder/DefaultPopupView.h"
#include "kit/BackKey.h"
#include "kit/Kit.h"

namespace Ads::Look {

using namespace Engine;
using namespace Kit;

// A picture of the row that the player will find in the system's settings.
static void AddSettingsPreview(Parent panel, Reminder::DefaultPopupView& view) {
  Solid& card = AddBox(panel, "Settings", {.color = White, .radius = 40, .side = 0, .rim = 0},
                       Place::At({0.5f, 0}, {760, 290}, {0, 270}));
  view.appIconImage = AddIcon(card, "icons/app", Place::At({0, 1}, {104, 104}, {36, -26}));
  view.appName = AddLabel(
      card, {.color = Ink, .align = TextAlign::Left, .place = Place::At({0, 1}, {560, 104}, {164, -26})});
  AddWidget<Picture>(card, "Line", Place::Center({690, 3}, {0, -8})).color = Quiet;
  AddLabel(card, {.key = "qz_reminder_allow_tracking",
                  .size = MiddleSize,
                  .color = Ink,
                  .align = TextAlign::Left,
                  .place = Place::At({0, 0}, {500, 100}, {36, 20})});

  auto& toggle = view.personalizedAdsPopupAnimation->toggleAnimation;
  toggle.toggleBackground = AddBox(card, "Switch", {.color = White, .radius = 42, .side = 0, .rim = 0},
                                   Place::At({1, 0}, {150, 84}, {-36, 28}));
  // The dot is a child of the switch, so its two positions count from the switch's middle.
  toggle.toggleDot = AddBox(*toggle.toggleBackground, "Dot",
                            {.color = White, .radius = 34, .side = 0, .rim = 0}, Place::Center({68, 68}));
  // Half of the switch is 75 and the dot's radius is 34, so at 33 off the middle 75 - 33 - 34 = 8
  // units stay free at the end, the same as (84 - 68) / 2 = 8 above and below.
  toggle.dotPosition1 = {-33, 0};
  toggle.dotPosition2 = {33, 0};
  toggle.backgroundDisableColor = Sleeping;
  toggle.backgroundEnableColor = Go;
}

void BuildReminderPopup(SceneObject& root) {
  auto& view = root.Add<Reminder::DefaultPopupView>();
  auto& animation = root.Add<Reminder::PopupAnimation>();
  // Has to be set before AddSettingsPreview, which finds the toggle through this field.
  view.personalizedAdsPopupAnimation = animation;
  AddCanvas(root, CanvasOrder::Messages);
  animation.background = AddBackdrop(root);
  animation.popupCanvasGroup = AddWidget<Group>(root, "Container", Place::Fill());

  const Panel panel = AddPanel(
      *animation.popupCanvasGroup,
      {.titleKey = "qz_reminder_title", .ribbon = Other, .close = false, .place = Place::Center({880, 960})});
  AddLabel(
      panel,
      {.key = "qz_reminder_text", .size = MiddleSize, .place = Place::At({0.5f, 1}, {740, 250}, {0, -120})});
  AddSettingsPreview(panel, view);
  view.turnItOnButton = AddButton(panel, {.key = "qz_reminder_turn_it_on",
                                          .place = Place::At({0.5f, 0}, {560, 140}, {0, 74}),
                                          .name = "TurnItOn"});
  // A child of the group and not of the panel, so the animation can move it by its own box. That
  // is why the panel is made without a close button.
  view.exitButton = AddCloseButton(*animation.popupCanvasGroup);
  TakeBackKey(*animation.popupCanvasGroup, view.exitButton);

  const Vector2 away{0, -300};
  animation.popup = panel.box->Box();
  animation.backgroundPosition1 = away;
  animation.exitButton = view.exitButton->Box();
  // Counted from the middle, the panel's corner is at {440, 480}, so the button sits 20 inside it
  // both ways. Its other position is 300 lower, {420, 160}, the same shift as the panel's.
  animation.exitButtonPosition2 = {420, 460};
  animation.exitButtonPosition1 = animation.exitButtonPosition2 + away;
}

}  // namespace Ads::Look
