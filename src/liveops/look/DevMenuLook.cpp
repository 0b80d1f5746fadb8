/*
 * Builds the widgets of a developer menu and stores them in the ChallengeDevMenu that drives them,
 * along with three row templates, each of which wraps one of the build functions above the main
 * one.
 */
#include "liveops/look/DevMenuLook.h"

#include "debug/look/Plain.h"
#include "kit/Kit.h"

namespace LiveOps::Look {

using namespace Engine;
namespace Tools = DebugMenu::Look;

namespace {

void BuildDevButtonRow(SceneObject& row) {
  Tools::MakeRow(row);
  Tools::AddButton(row, "Button");
}

void BuildDevTextRow(SceneObject& row) {
  Tools::MakeColumn(row);
  Tools::AddText(row);
}

void BuildDevNumberRow(SceneObject& row) {
  Tools::MakeRow(row);
  Tools::AddField(row, "number");
  Tools::AddButton(row, "Button");
}

}  // namespace

void DressDevMenu(ChallengeDevMenu& menu) {
  menu.Object().GetOrAdd<Rectangle>().Put(Place::Fill());
  // Made on the menu's own object and not in canvasGroup, so what is done to the group as a whole
  // leaves this button alone.
  menu.openDevMenuButton =
      Tools::MakeButton(AddWidget<Rectangle>(menu, "DevOpen", Place::At({0, 0}, {130, 76}, {10, 10})), "DEV");
  menu.canvasGroup = AddWidget<Group>(menu, "Menu", Place::At({0.5f, 0}, {880, 1000}, {0, 10}));
  menu.Close();
  Tools::Paint(*menu.canvasGroup, Tools::Ground);
  menu.closeDevMenuButton = Tools::MakeButton(
      AddWidget<Rectangle>(*menu.canvasGroup, "DevClose", Place::Bottom(Tools::RowHeight)), "Close menu");
  // Leaves RowHeight free at the bottom, which is where the closing button lies.
  auto& list = AddWidget<Rectangle>(*menu.canvasGroup, "List", Place::Fill(0, Tools::RowHeight, 0, 0));
  menu.devMenu = Tools::MakeList(list).content->Object();
  menu.buttonRow = {"Row", BuildDevButtonRow};
  menu.textRow = {"Row", BuildDevTextRow};
  menu.numberRow = {"Row", BuildDevNumberRow};
}

}  // namespace LiveOps::Look
