/*
 * Builds the pause and restart panels and hands their widgets to the components that run them. The
 * pause popup is filled as a single page first; its pieces are then gathered under a page object,
 * and the quit page is added beside it, so that PausePanel can switch between the two. The restart
 * panel needs no such pages: its scene and its box share the well.
 */
#include "screens/pause/look/PauseLook.h"

#include "kit/Kit.h"
#include "screens/home/LevelBadgeView.h"
#include "screens/home/look/HomeLook.h"
#include "screens/losses/WhatYouWillLoseBox.h"
#include "screens/losses/look/LossesLook.h"
#include "screens/pause/PausePanel.h"
#include "screens/pause/RestartPanel.h"

namespace Screens::Look {

using namespace Engine;
using namespace Kit;

namespace {

// Shared by the quit page's box and the restart popup, which both hold the loss well above one row
// of buttons.
constexpr Vector2 OneRowPanelSize{880, 870};

void FillPausePage(const Popup& popup, PausePanel& panel) {
  // The rows start at -140, -336 and -532. A step of 196 with a height of 150 leaves gaps of 46.
  const auto row = [](int index) { return Place::At({0.5f, 1}, {680, 150}, {0, -140 - 196 * float(index)}); };
  panel.pauseCloseButton = popup.close;
  panel.resumeGameButton =
      AddButton(popup, {.key = "lwk_pause_resume", .icon = "play", .place = row(0), .name = "Resume"});
  panel.settingsButton = AddButton(popup, {.key = "qn_settings_modal_title",
                                           .color = Other,
                                           .icon = "gear",
                                           .place = row(1),
                                           .name = "Settings"});
  panel.settingIndicatorIcon = AddBadge(*panel.settingsButton);
  panel.quitButton = AddButton(
      popup, {.key = "lwk_pause_quit", .color = Danger, .icon = "home", .place = row(2), .name = "Quit"});
}

void AddQuitPage(Parent page, PausePanel& panel) {
  AddIcon(page, "pause/leaving", Place::Center({520, 320}, {0, 470}));
  const Panel box = AddPanel(
      page,
      {.titleKey = "lwk_quit_title", .tails = true, .place = Place::Center(OneRowPanelSize, {0, -170})});
  panel.quitCloseButton = box.close;
  AddWell(box, LossWell);
  panel.whatYouWillLoseBox = AddWhatYouWillLoseBox(box);
  const auto buttons = AddButtons(box, {{.key = "lwk_pause_quit", .color = Danger, .name = "QuitLevel"},
                                        {.key = "lwk_quit_stay", .name = "Stay"}});
  // The indices follow the order of the list above; swapping the entries would swap quitting and
  // staying.
  panel.quitLevelButton = buttons[0];
  panel.stayButton = buttons[1];
}

}  // namespace

void BuildPausePanel(SceneObject& root) {
  auto& panel = root.Add<PausePanel>();
  const Popup popup = MakePopup(panel, {.order = CanvasOrder::Pause,
                                        .titleKey = "lwk_pause_title",
                                        .ribbon = Gift,
                                        .picture = "pause/nap",
                                        .closing = Closing::ByOwner,
                                        .size = {880, 760}});
  panel.closeWithBackKey = true;
  FillPausePage(popup, panel);

  // Taken after the menu is complete and before the page objects exist, so it holds the whole
  // first page and neither of the new parents. It is also a copy, so moving the children does not
  // disturb the loop.
  const std::vector<SceneObject*> firstPage = popup.container->Object().Children();
  panel.pausePanel = AddWidget<Rectangle>(*popup.container, "PausePage", Place::Fill()).Object();
  for (SceneObject* piece : firstPage)
    piece->SetParent(panel.pausePanel, false);

  // Added after the move, and therefore a sibling of the pause page: hiding one leaves the other
  // alone.
  panel.quitLevelPanel = AddWidget<Rectangle>(*popup.container, "QuitPage", Place::Fill()).Object();
  AddQuitPage(*panel.quitLevelPanel, panel);
}

void BuildRestartPanel(SceneObject& root) {
  auto& panel = root.Add<RestartPanel>();
  const Popup popup = MakePopupAboveAd(panel, {.order = CanvasOrder::Restart,
                                               .titleKey = "lwk_restart_title",
                                               .ribbon = Warm,
                                               .size = OneRowPanelSize});
  panel.closeWithBackKey = true;
  panel.closeButton = popup.close;
  // The scene and the box occupy the same well. RestartPanel::SwitchData keeps exactly one of them
  // active, so both must be handed over.
  panel.restartIcon = AddWellScene(popup, "pause/restart", "lwk_restart_description");
  panel.whatYouWillLoseBox = AddWhatYouWillLoseBox(popup, true);
  panel.levelBadge = AddLevelBadge(popup, {0.5f, 1}, {0, -92});
  panel.restartButton =
      AddButtons(popup, {{.key = "lwk_restart_button", .icon = "restart", .name = "Restart"}})[0];
}

}  // namespace Screens::Look
