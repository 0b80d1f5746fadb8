/*
 * Builds the widgets of a DevMenu and stores references to them in its fields. The open button
 * hangs on the menu itself, while the close button and the scrolling list hang on the canvas
 * group. The row builders make no rows here: they are handed over in templates, all three of them
 * named "Row".
 */
#include "debug/look/DevMenuLook.h"

#include "debug/look/Plain.h"
#include "kit/Kit.h"

namespace DebugMenu::Look {

using namespace Engine;

namespace {

void BuildDevButtonRow(SceneObject& row) {
  MakeRow(row);
  AddButton(row, "Button");
}

void BuildDevTextRow(SceneObject& row) {
  MakeColumn(row);
  AddText(row);
}

void BuildDevNumberRow(SceneObject& row) {
  MakeRow(row);
  AddField(row, "number");
  AddButton(row, "Button");
}

}  // namespace

void DressDevMenu(DevMenu& menu) {
  menu.Object().GetOrAdd<Rectangle>().Put(Place::Fill());
  menu.openDevMenuButton =
      MakeButton(AddWidget<Rectangle>(menu, "DevOpen", Place::At({0, 0}, {130, 76}, {10, 10})), "DEV");
  menu.canvasGroup = AddWidget<Group>(menu, "Menu", Place::At({0.5f, 0}, {880, 1000}, {0, 10}));
  menu.Close();
  Paint(*menu.canvasGroup, Ground);
  menu.closeDevMenuButton =
      MakeButton(AddWidget<Rectangle>(*menu.canvasGroup, "DevClose", Place::Bottom(RowHeight)), "Close menu");
  // Leaves the lowest RowHeight free, which is the strip that the close button fills.
  auto& list = AddWidget<Rectangle>(*menu.canvasGroup, "List", Place::Fill(0, RowHeight, 0, 0));
  menu.devMenu = MakeList(list).content->Object();
  menu.buttonRow = {"Row", BuildDevButtonRow};
  menu.textRow = {"Row", BuildDevTextRow};
  menu.numberRow = {"Row", BuildDevNumberRow};
}

}  // namespace DebugMenu::Look
