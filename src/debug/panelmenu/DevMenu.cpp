/*
 * Drives a developer menu: it wires the open and close buttons, shows or hides the menu, and fills
 * it with rows cloned from templates. Initialise must run with true first, since it connects the
 * buttons and lets the derived class add its rows. Live text rows are stored with their functions,
 * which Update calls again each frame while the menu is open.
 */
#include "debug/panelmenu/DevMenu.h"

#include "engine/ui/InputField.h"
#include "engine/values/Text.h"

namespace DebugMenu {

void DevMenu::Initialise(bool activate) {
  Object().SetActive(activate);
  // A menu left inactive connects no listener and builds no rows.
  if (!activate) return;
  openDevMenuButton->onClick.AddOnce(this, &DevMenu::Open);
  closeDevMenuButton->onClick.AddOnce(this, &DevMenu::Close);
  OnInitialize();
}

void DevMenu::Open() {
  OnBeforeOpen();
  SetOpen(true);
  OnOpen();
}

void DevMenu::SetOpen(bool open) {
  canvasGroup->alpha = open ? 1 : 0;
  // Closing only hides the group and does not deactivate it, so interactable doubles as the open
  // flag that Update checks.
  canvasGroup->interactable = canvasGroup->blocksTouches = open;
  openDevMenuButton->Object().SetActive(!open);
}

void DevMenu::Update() {
  if (!canvasGroup->interactable) return;
  for (const LiveText& line : _texts)
    line.label->text = line.text();
}

Engine::Button& DevMenu::AddRow(const Engine::ObjectTemplate& row, const std::string& text) {
  Engine::Button& button = *Engine::Instantiate(row, devMenu).GetInChildren<Engine::Button>(true);
  button.Object().SetName(text);
  button.Object().GetInChildren<Engine::Label>(true)->text = text;
  return button;
}

Engine::Button& DevMenu::AddButton(const std::string& text, std::function<void()> action) {
  Engine::Button& button = AddRow(buttonRow, text);
  button.onClick.Add(this, std::move(action));
  return button;
}

void DevMenu::AddText(std::function<std::string()> text) {
  _texts.push_back(
      {Engine::Instantiate(textRow, devMenu).GetInChildren<Engine::Label>(true), std::move(text)});
}

void DevMenu::AddNumber(const std::string& text, std::function<void(int)> action) {
  Engine::Button& button = AddRow(numberRow, text);
  // The field sits beside the button in the row, not under it, so the search starts at the parent.
  const Engine::Ref<Engine::InputField> field =
      button.Object().Parent()->GetInChildren<Engine::InputField>(true);
  button.onClick.Add(this, [field, action = std::move(action)] {
    if (const auto number = Engine::Text::TryParseInt(field->Text())) action(*number);
  });
}

}  // namespace DebugMenu
