/*
 * Builds the object tree of the booster panel and fills in the references that BoosterPanel and
 * BoosterTutorial work with. The streak, the boosters and the play button are stacked in a column
 * that sets the height of the panel, while badges, notches and footers are kept out of that
 * layout. The order of the steps matters: edge pieces come before the column, and the tutorial
 * comes last because it needs the toggles.
 */
#include "kit/Kit.h"
#include "screens/booster/BoosterPanel.h"
#include "screens/booster/BoosterTutorial.h"
#include "screens/booster/look/BoosterLook.h"
#include "screens/home/LevelBadgeView.h"
#include "screens/home/look/HomeLook.h"
#include "screens/streak/WinningStreakLevelView.h"
#include "screens/streak/look/StreakLook.h"
#include "screens/tutorial/look/Presenters.h"

namespace Screens::Look {

using namespace Engine;
using namespace Kit;

namespace {

// Leaves 40 on either side of a well.
constexpr float BoosterPanelWidth = 880, BoosterWellWidth = 800;

void AddStreak(Parent column, BoosterPanel& panel) {
  auto& well = AddWell(column, Place::Center({BoosterWellWidth, 330}));
  panel.winningStreakParent = well.Object();
  AddLabel(well, {.key = "lwk_booster_streak_title",
                  .size = 42,
                  .color = Quiet,
                  .oneLine = true,
                  .place = Place::At({0.5f, 1}, {620, 60}, {0, -10})});
  // The views are stored in step order, so index 0 is the first step.
  for (int step = 0; step < 3; ++step)
    panel.streakLevelViews.emplace_back(AddStreakStep(well, step));
  // Only the moving part of the bar is handed to the panel, not its frame.
  panel.winningStreakFillBar =
      AddBar(well, {.color = Gold, .place = Place::At({0.5f, 0}, {708, 32}, {0, 30})}).fill;
  panel.infoButton = AddButton(well, {.color = Other,
                                      .icon = "info",
                                      .place = Place::At({0, 1}, {108, 108}, {-34, 44}),
                                      .name = "StreakInfo"});
}

// The toggle that is taught moves onto a canvas above the dark.
void AddTutorial(const Popup& popup, BoosterPanel& panel) {
  auto& tutorial = panel.Add<BoosterTutorial>();
  panel.tutorial = tutorial;
  tutorial.boosterToggles = panel.boosterToggles;
  tutorial.tutorialBlackBackground = AddBackdrop(*popup.container);
  // Starts clear and inactive; BoosterTutorial switches it on and fades it in, then reverses both
  // when the lesson ends.
  tutorial.tutorialBlackBackground->color.a = 0;
  tutorial.tutorialBlackBackground->Object().SetActive(false);
  // As a child of the toggles that fills them, it gives a toggle moved into it the same
  // coordinates as before.
  tutorial.highlightParent = AddWidget<Rectangle>(*panel.boosterToggles, "Highlight", Place::Fill());
  // One order above the popup, which holds the backdrop. The arrow is added below this object too,
  // so it is also drawn over the dark.
  AddCanvas(tutorial.highlightParent->Object(), CanvasOrder::Boosters + 1);
  tutorial.tutorialBoosterArrow = AddBoosterArrow(*tutorial.highlightParent, 120);
  // Serves as a marker without size: the tutorial reads just its height for the message.
  tutorial.rectMessagePosition =
      AddWidget<Rectangle>(*popup.container, "Message", Place::Center({}, {0, 530}));
}

}  // namespace

void BuildBoosterPanel(SceneObject& root) {
  auto& panel = root.Add<BoosterPanel>();
  const Popup popup = MakePopup(panel, {.order = CanvasOrder::Boosters,
                                        .titleKey = "lwk_play",
                                        .ribbon = Gift,
                                        .closing = Closing::ByOwner,
                                        .size = {BoosterPanelWidth, 1000},
                                        .unreadSeconds = SecondsOfDoubleTap});
  panel.closeWithBackKey = true;
  panel.levelIndexText = AddLocalization(*popup.title);
  panel.closeButton = popup.close;
  panel.levelBadge = AddLevelBadge(popup, {0.5f, 1}, {0, -88});
  Drift(AddIcon(popup, "kit/pal_yellow", Place::At({0, 1}, {136, 136}, {-6, 106})), {0, 4}, 2.2f);

  // The panel is as high as what it shows; what hangs on its edges stays out of the column.
  for (SceneObject* edge : popup.box->Object().Children())
    edge->Add<LayoutItem>().ignoreLayout = true;
  // Added after the edge pieces have been exempted; what is added to the box from here on is
  // stacked unless it opts out as well. With all three blocks the height is 144 + 330 + 32 + 370 +
  // 32 + 160 + 64 = 1132; without the streak it would be 770.
  auto& column = popup.box->Add<VerticalLayout>();
  column.padding = {.top = 144, .bottom = 64};
  column.spacing = 32;
  column.alignment = {0.5f, 0};
  // The height follows the content, while the width stays at BoosterPanelWidth.
  popup.box->Add<Fitter>().width = false;

  AddStreak(column, panel);
  panel.boosterToggles = AddBoosterToggles(column, Place::Center({BoosterWellWidth, 370}));
  panel.playButton =
      AddButton(column, {.key = "lwk_play", .place = Place::Center({560, 160}), .name = "StartLevel"});

  // Hangs above the top edge. Five notches of 150 with gaps of 32 take 878 of the 880.
  auto& notches = AddLine(column, {{0.5f, 1}, {0.5f, 1}, {0.5f, 0}, {0, 96}, {BoosterPanelWidth, 170}}, 32);
  // Two footers just fit on a screen of 9:16.
  auto& footers =
      AddColumn(column, {{0.5f, 0}, {0.5f, 0}, {0.5f, 1}, {0, -22}, {BoosterPanelWidth, 360}}, 12);
  footers.alignment = {0.5f, 0};
  // Both are children of the column but lie outside the panel. Left in the layout, they would make
  // it 170 + 360 + 2 x 32 = 594 higher.
  notches.Add<LayoutItem>().ignoreLayout = footers.Add<LayoutItem>().ignoreLayout = true;
  panel.notchesParent = notches.Object();
  panel.footerParent = footers.Object();
  AddTutorial(popup, panel);
}

}  // namespace Screens::Look
