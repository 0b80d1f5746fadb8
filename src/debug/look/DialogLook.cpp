/*
 * Registers the template of EditorUiDialog and a gallery entry that raises a sample alert.
 * BuildDialog makes a canvas at DialogOrder, a translucent black picture over all of it and a
 * window in the middle, then hands the dialog that window and a skin of templates for its parts.
 */
#include "debug/dialog/EditorUiDialog.h"
#include "debug/look/Plain.h"
#include "debug/look/ToolLooks.h"
#include "engine/objects/Templates.h"
#include "kit/Gallery.h"
#include "kit/Panels.h"

namespace DebugMenu::Look {

using namespace Engine;
using Quillon::EditorUiDialog;

namespace {

// Returns the label, not the root, so that the title's template can make it bold.
Label& MakeTextBox(SceneObject& root) {
  MakeColumn(root, Gap);
  return AddText(root);
}

void BuildDialog(SceneObject& root) {
  Kit::AddCanvas(root, DialogOrder);
  AddWidget<Picture>(root, "QZLibGUIDialogBackground", Place::Fill()).color = {0, 0, 0, 0.25f};
  auto& window = AddWidget<Picture>(root, "Window", Place::Center({}));
  window.color = Bar;
  MakeColumn(window, 3 * Gap);
  // The window is placed without a size, so the Fitter takes it from the column's contents.
  window.Add<Fitter>();

  auto& dialog = root.Add<EditorUiDialog>();
  dialog.window = window.Object();
  dialog.guiSkin = {.title = {"Title", [](SceneObject& title) { MakeTextBox(title).bold = true; }},
                    .message = {"Message", MakeTextBox},
                    .button = {"Button", [](SceneObject& button) { MakeButton(button); }},
                    .horizontalGroup = {"Buttons", [](SceneObject& row) { MakeRow(row); }},
                    .verticalGroup = {"Buttons", [](SceneObject& column) { MakeColumn(column); }}};
}

}  // namespace

void RegisterDialog() {
  Templates::Register(EditorUiDialog::TemplateName, BuildDialog);
  Kit::Gallery::Add("EditorUiDialog", [](Canvas&) {
    EditorUiDialog::Alert("A plain alert", "For platforms without dialogs of their own.", {"OK", "Cancel"});
  });
}

}  // namespace DebugMenu::Look
