#include "liveops/views/ChallengeDevMenu.h"

#include "engine/ui/InputField.h"
#include "engine/values/Text.h"
#include "liveops/BaseChallengeController.h"

namespace LiveOps {

void ChallengeDevMenu::Initialise(BaseChallengeController& controller, BaseChallengeProperties& properties) {
  Controller = controller;
  ChallengeProperties = &properties;
  Initialise(true);
}

void ChallengeDevMenu::Initialise(bool activate) {
  Object().SetActive(activate);
  if (!activate) return;
  openDevMenuButton->onClick.AddOnce(this, &ChallengeDevMenu::Open);
  closeDevMenuButton->onClick.AddOnce(this, &ChallengeDevMenu::Close);
  OnInitialize();
}

void ChallengeDevMenu::Open() {
  OnBeforeOpen();
  SetOpen(true);
  OnOpen();
}

void ChallengeDevMenu::SetOpen(bool open) {
  canvasGroup->alpha = open ? 1 : 0;
  canvasGroup->interactable = canvasGroup->blocksTouches = open;
  openDevMenuButton->Object().SetActive(!open);
}

void ChallengeDevMenu::Update() {
  if (!canvasGroup->interactable) return;
  for (const LiveText& line : _texts)
    line.label->text = line.text();
}

Engine::Button& ChallengeDevMenu::AddRow(const Engine::ObjectTemplate& row, const std::string& text) {
  Engine::Button& button = *Engine::Instantiate(row, devMenu).GetInChildren<Engine::Button>(true);
  button.Object().SetName(text);
  button.Object().GetInChildren<Engine::Label>(true)->text = text;
  return button;
}

Engine::Button& ChallengeDevMenu::AddButton(const std::string& text, std::function<void()> action) {
  Engine::Button& button = AddRow(buttonRow, text);
  button.onClick.Add(this, [action = std::move(action)] { action(); });
  return button;
}

void ChallengeDevMenu::AddResetButton() {
  AddButton("Reset", [this] {
    Controller->CloseAllPanels(false);
    Controller->DevelopmentReset();
    Close();
  });
}

void ChallengeDevMenu::AddText(std::function<std::string()> text) {
  _texts.push_back(
      {Engine::Instantiate(textRow, devMenu).GetInChildren<Engine::Label>(true), std::move(text)});
}

void ChallengeDevMenu::AddNumber(const std::string& text, std::function<void(int)> action) {
  Engine::Button& button = AddRow(numberRow, text);
  const Engine::Ref<Engine::InputField> field =
      button.Object().Parent()->GetInChildren<Engine::InputField>(true);
  button.onClick.Add(this, [field, action = std::move(action)] {
    if (const auto number = Engine::Text::TryParseInt(field->Text())) action(*number);
  });
}

}  // namespace LiveOps
