/*
 * Builds the in-game console from code: a small popup with the counts of messages and a window
 * with the log itself. RegisterConsole stores BuildConsole under the console's template name, and
 * nothing is built until that template is used. The builder then creates the canvas and the
 * console component, and the two Add functions create the widgets and hand them to the component's
 * fields.
 */
#include "debug/console/DebugConsoleManager.h"
#include "debug/console/InGameDebugLogItemCustom.h"
#include "debug/console/InGameDebugLogManagerCustom.h"
#include "debug/console/InGameDebugPopupCustom.h"
#include "debug/look/Plain.h"
#include "debug/look/ToolLooks.h"
#include "debug/menu/DebugMenuContentsResizer.h"
#include "engine/objects/Templates.h"
#include "kit/BackKey.h"
#include "kit/Panels.h"

namespace DebugMenu::Look {

using namespace Engine;
using Console = Quillon::InGameDebugLogManagerCustom;

namespace {

// The index is the kind of message. Filters, their labels, the popup's counts and the text of the
// rows share this order, so it can't be changed for one of them alone.
constexpr std::array KindColors = {Ink, Color::Hex(0xffd54f), Color::Hex(0xff7862)};

void BuildLogRow(SceneObject& root) {
  auto& row = root.Add<Quillon::InGameDebugLogItemCustom>();
  Paint(root, Bar);
  MakeColumn(root, Gap);
  row.button = root.Add<Button>();
  row.colors = KindColors;
  row.message = AddText(root);
  row.message->size = TextSize - 4;
  // Logged text may hold anything, so tags in it are shown as they are and not taken for
  // formatting.
  row.message->markup = false;
  row.actions = AddRow(root, "Actions").Object();
  row.copyButton = AddButton(*row.actions, "Copy");
  row.emailButton = AddButton(*row.actions, "Email");
  row.suppressPopupTransform = AddButton(*row.actions, "Suppress Popup");
  // The row gets the caption as well as the button, so that it can reach the text without
  // searching for it.
  row.suppressPopupText = Kit::LabelOf(*row.suppressPopupTransform);
}

SceneObject& AddBar(Parent frame, const std::string& name, const Place& place) {
  auto& bar = AddWidget<Picture>(frame, name, place);
  bar.color = Bar;
  MakeRow(bar, 18);
  return bar.Object();
}

void AddLogWindow(SceneObject& root, Console& console) {
  constexpr float BarHeight = 112;
  auto& window = AddWidget<Picture>(root, "Log window", Place::Fill());
  window.color = Ground;
  // The window starts hidden, and only the popup is there to be seen at first.
  window.Object().SetActive(false);
  console.window = window.Object();
  auto& frame = AddWidget<Rectangle>(window, "Frame", Place::Fill());
  frame.Add<QuillonCore::DebugSystem::DebugMenuContentsResizer>().parentCanvas = root.Need<Canvas>();
  console.list =
      MakeList(AddWidget<Rectangle>(frame, "Lines", Place::Fill(ListIndent, BarHeight, 0, BarHeight)));
  console.rowTemplate = {"Line", BuildLogRow};

  SceneObject& filters = AddBar(frame, "Filters", Place::Top(BarHeight));
  // One check box for each kind, coloured like its messages and ticked, so that nothing is
  // filtered out at first.
  for (std::size_t kind = 0; kind < KindColors.size(); ++kind) {
    console.filters[kind] = AddCheckBox(filters, "Filter");
    console.filters[kind]->isOn = true;
    console.filterLabels[kind] = Kit::LabelOf(*console.filters[kind]);
    console.filterLabels[kind]->color = KindColors[kind];
  }
  SceneObject& buttons = AddBar(frame, "Buttons", Place::Bottom(BarHeight));
  console.clearButton = AddButton(buttons, "Clear");
  console.newerButton = AddButton(buttons, "Newer");
  console.olderButton = AddButton(buttons, "Older");
  console.closeButton = AddButton(buttons, "Close");
  // Ties the back key to the Close button, so both ways out of the window do the same.
  Kit::TakeBackKey(window, console.closeButton);
}

void AddLogPopup(SceneObject& root, Console& console) {
  auto& popup = AddWidget<Rectangle>(root, "Popup", Place::Fill()).Add<Quillon::InGameDebugPopupCustom>();
  console.popup = popup;
  auto& face = AddWidget<Picture>(popup, "Console popup", Place::Center({130, 230}));
  // Moves the anchor from the centre of the screen to the middle of its right edge. The offset
  // below is half the width of 130, so the face ends flush with that edge.
  face.Box().SetAnchors({1, 0.5f}, {1, 0.5f});
  face.Box().SetAnchoredPosition({-65, 0});
  face.color = Ground.WithAlpha(0.92f);
  MakeColumn(face, Gap).spacing = 0;
  popup.myButton = face.Add<Presentation::DraggableButton>();
  popup.myButton->button = face.Add<Button>();
  popup.myButton->AutoSetup = true;
  popup.closeButton = AddButton(face, "x");
  for (std::size_t kind = 0; kind < KindColors.size(); ++kind) {
    popup.counts[kind] = AddText(face, "0", "Count");
    popup.counts[kind]->align = TextAlign::Center;
    popup.counts[kind]->color = KindColors[kind];
    // Equal shares let the three counts divide the height left over by the close button.
    popup.counts[kind]->Add<LayoutItem>().flexible.y = 1;
  }
}

void BuildConsole(SceneObject& root) {
  // The canvas has to come first, as AddLogWindow asks the root for it.
  Kit::AddCanvas(root, ConsoleOrder);
  auto& console = root.Add<Console>();
  AddLogPopup(root, console);
  AddLogWindow(root, console);
}

}  // namespace

void RegisterConsole() {
  Templates::Register(Quillon::DebugConsoleManager::TemplateName, BuildConsole);
}

}  // namespace DebugMenu::Look
