/*
 * Shows an alert built from the engine's own UI elements. Alert takes the single dialog, stores
 * the texts, buttons and actions in it and redraws it: the old elements go, the title, message and
 * buttons are made from the skin's templates, and at the end the labels get their font size.
 * Pressing a button closes the dialog and runs the action of the same index.
 */
#include "debug/dialog/EditorUiDialog.h"

#include <cmath>

#include "engine/base/Run.h"
#include "engine/draw/Screen.h"
#include "engine/objects/Templates.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Layout.h"
#include "engine/values/Text.h"

namespace Quillon {

using Engine::Label;
using Engine::SceneObject;

EditorUiDialog& EditorUiDialog::Instance() {
  static Engine::RunLocal<Engine::Ref<EditorUiDialog>> instance;
  // Made at the first use, and again whenever the kept reference is found empty.
  if (!*instance) *instance = Engine::Instantiate<EditorUiDialog>(Engine::Templates::Get(TemplateName));
  return **instance;
}

void EditorUiDialog::Alert(const std::string& title, const std::string& message,
                           std::vector<std::string> buttonList, std::vector<Engine::Callback<>> actionList) {
  EditorUiDialog& dialog = Instance();
  // Close only switches the object off, so each alert has to switch it on again.
  dialog.Object().SetActive(true);
  dialog.Title = title;
  dialog.Message = message;
  dialog.ButtonList = std::move(buttonList);
  dialog.ActionList = std::move(actionList);
  dialog.Draw();
}

float EditorUiDialog::GetWindowWidth() const {
  return Engine::Screen::Size().x;
}

float EditorUiDialog::GetWindowHeight() const {
  return Engine::Screen::Size().y;
}

void EditorUiDialog::Draw() {
  // Goes through a copy, since destroying a child changes the window's own list.
  for (SceneObject* element : std::vector(window->Children())) {
    Engine::DestroyNow(element);
  }
  OnGUIWindow();
  // Has to come last, as it reaches only the labels that exist by then.
  AdjustFontBasedOnScreen();
}

void EditorUiDialog::OnGUIWindow() {
  // On a screen 1000 pixels wide an element gets 750; at 1600 the share would be 1200, so the
  // limit of 900 applies.
  constexpr float WidthFactor = 0.75f, MaxWidth = 900;
  DrawTitle(WidthFactor, MaxWidth);
  DrawMessage(WidthFactor, MaxWidth);
  DrawButtons(WidthFactor, MaxWidth);
}

void EditorUiDialog::AdjustFontBasedOnScreen() {
  for (Label* label : window->GetAllInChildren<Label>()) {
    // Rounded down to whole pixels before the canvas scale is taken out: a width of 1080 gives
    // 32.4, then 32, and at a scale of 2 the size is 16.
    label->size = std::trunc(GetWindowWidth() * 0.03f) / Need<Engine::Canvas>().ScaleFactor();
  }
}

SceneObject& EditorUiDialog::AddElement(const Engine::ObjectTemplate& what, float widthFactor,
                                        float maxWidth) {
  SceneObject& element = Engine::Instantiate(what, window);
  auto& room = element.GetOrAdd<Engine::LayoutItem>();
  // Minimum and preferred width are the same, so the layout is asked for exactly this width. It is
  // worked out in pixels and divided by the canvas scale: 900 pixels at a scale of 2 are 450
  // units.
  room.min.x = room.preferred.x =
      std::min(GetWindowWidth() * widthFactor, maxWidth) / Need<Engine::Canvas>().ScaleFactor();
  return element;
}

void EditorUiDialog::DrawTitle(float widthFactor, float maxWidth) {
  // An empty title adds no element at all. The template must contain a label, because the result
  // of the search is used unchecked.
  if (!Title.empty()) AddElement(guiSkin.title, widthFactor, maxWidth).GetInChildren<Label>()->text = Title;
}

void EditorUiDialog::DrawMessage(float widthFactor, float maxWidth) {
  if (Message.empty()) return;
  AddElement(guiSkin.message, widthFactor, maxWidth).GetInChildren<Label>()->text = Message;
}

void EditorUiDialog::DrawButtons(float widthFactor, float maxWidth) {
  // Up to two buttons stand side by side, three or more below each other.
  SceneObject& group = AddElement(ButtonList.size() < 3 ? guiSkin.horizontalGroup : guiSkin.verticalGroup,
                                  widthFactor, maxWidth);
  // Runs from the last button to the first: of "OK" and "Cancel", Cancel is made first with index
  // 1, then OK with index 0. The test comes before the decrement, so the unsigned index ends the
  // loop properly after 0.
  for (std::size_t index = ButtonList.size(); index-- > 0;) {
    SceneObject& button = Engine::Instantiate(guiSkin.button, &group);
    button.SetName(ButtonList[index]);
    button.GetInChildren<Label>()->text = Engine::Text::ToUpper(ButtonList[index]);
    // The index is captured by value, so each button keeps its place in ActionList whatever the
    // order of creation.
    button.Need<Engine::Button>().onClick.Add(this, [this, index] { Press(index); });
  }
}

// Closed first: the action may show the next alert, or fail.
void EditorUiDialog::Press(std::size_t button) {
  Close();
  // There may be fewer actions than buttons; a button without one just closes the dialog.
  if (button < ActionList.size()) ActionList[button]();
}

}  // namespace Quillon
