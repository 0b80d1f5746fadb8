/*
 * Builds two debugging tools for the renovation event: a developer menu with a row for each step
 * and a theme list, and a preview that plays the step animations of a given place. Both builders
 * only lay out widgets and hand them to a component on the root, which does the work. The menu is
 * offered as a template, while ShowRenovationSteps puts the preview on screen at once.
 */
#include "debug/look/Plain.h"
#include "kit/Kit.h"
#include "liveops/look/DevMenuLook.h"
#include "liveops/renovation/RenovateDevMenu.h"
#include "liveops/renovation/RenovateEventView.h"
#include "liveops/renovation/RenovateTemporaryDebug.h"
#include "liveops/renovation/look/RenovationLook.h"

namespace LiveOps::Look {

using namespace Engine;
namespace Tools = DebugMenu::Look;

namespace {

constexpr int StepsOfATier = 3;

RenovateStepDevButton& AddStepDevRow(Kit::Parent list, int number) {
  auto& row = Tools::AddRow(list, "StepRow" + std::to_string(number)).Add<RenovateStepDevButton>();
  auto& frame = AddWidget<LayoutItem>(row, "Frame", Place::Center({}));
  // The row's layout sizes its items by their minimum, so this keeps a square free for the icon.
  frame.min = {Tools::RowHeight, Tools::RowHeight};
  row.collectableImage = Kit::AddIcon(frame, "items/roller", Place::Fill());
  row.stepTitle = Tools::AddText(row);
  row.activeStep = Tools::AddText(row);
  row.decreaseButton = Tools::AddButton(row, "-1");
  row.increaseButton = Tools::AddButton(row, "+1");
  return row;
}

void BuildRenovateDevMenu(SceneObject& root) {
  auto& menu = root.Add<RenovateDevMenu>();
  // Dressing comes first because the rows and the theme list below are hung under menu.devMenu.
  Tools::DressDevMenu(menu);
  for (int number = 1; number <= StepsOfATier; ++number)
    menu.steps.emplace_back(AddStepDevRow(*menu.devMenu, number));
  auto& themes = AddWidget<LayoutItem>(*menu.devMenu, "Themes", Place::Center({}));
  themes.min.y = 120;
  menu.themeDropdown = Kit::AddDropdown(themes, {"Theme"}, 0);
}

void BuildRenovationSteps(SceneObject& root, const ObjectTemplate& place) {
  Kit::AddCanvas(root, Kit::CanvasOrder::Popups);
  auto& preview = root.Add<RenovateTemporaryDebug>();
  // The preview drives the step objects of a real event view, created under the same root. The
  // controls are added after it so that they lie on top.
  preview.steps = Instantiate<RenovateEventView>(place, &root).stepAnimationObjects;
  auto& row = AddWidget<Rectangle>(root, "Controls", Place::Top(Tools::RowHeight + 2 * Tools::Gap, 100));
  Tools::Paint(row, Tools::Ground);
  Tools::MakeRow(row, Tools::Gap);
  preview.previous = Tools::AddButton(row, "Previous");
  preview.step = Tools::AddText(row);
  preview.next = Tools::AddButton(row, "Next");
  preview.unlock = Tools::AddButton(row, "Unlock");
  preview.show = Tools::AddButton(row, "Show");
  preview.hide = Tools::AddButton(row, "Hide");
  preview.reset = Tools::AddButton(row, "Reset");
}

}  // namespace

const ObjectTemplate RenovateDevMenuTemplate("DevMenu", BuildRenovateDevMenu);

void ShowRenovationSteps(const ObjectTemplate& place) {
  // The builder captures the place by value, so it does not depend on the caller's template
  // staying alive.
  Instantiate(
      ObjectTemplate("RenovationSteps", [place](SceneObject& root) { BuildRenovationSteps(root, place); }));
}

}  // namespace LiveOps::Look
