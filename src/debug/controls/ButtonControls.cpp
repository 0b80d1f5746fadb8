/*
 * Fills in the button and toggle rows of a debug page with an object name, a caption and what to
 * run. Three of the rows hand their action to the engine's widget, while the repeat row keeps it
 * and runs it from its own Update.
 */
#include "debug/controls/ButtonControls.h"

namespace QuillonCore::DebugSystem::inline Controls {

void ButtonControl::Setup(const std::string& name, Engine::Callback<> onClick) {
  Object().SetName(name);
  LabelText->text = name;
  Button->onClick.Add(std::move(onClick));
}

void RepeatButtonControl::Setup(const std::string& name, Engine::Callback<> onClick) {
  Object().SetName(name);
  LabelText->text = name;
  _pressedAction = std::move(onClick);
}

void RepeatButtonControl::Update() {
  // The pointer handlers only set the flag; the action runs here, once an update, until the
  // release or OnDisable clears it.
  if (_pressed) _pressedAction();
}

void DualButtonControl::Setup(const std::string& leftText, Engine::Callback<> leftAction,
                              const std::string& rightText, Engine::Callback<> rightAction) {
  leftButton->Object().SetName(leftText);
  leftLabelText->text = leftText;
  leftButton->onClick.Add(std::move(leftAction));
  rightButton->Object().SetName(rightText);
  rightLabelText->text = rightText;
  rightButton->onClick.Add(std::move(rightAction));
}

void ToggleControl::Setup(const std::string& name, bool value, Engine::Callback<bool> onValueChanged) {
  Object().SetName(name);
  LabelText->text = name;
  // Set without notice and before the listener is added, so building the row doesn't run the
  // callback with the initial value.
  Toggle->SetOnWithoutNotice(value);
  Toggle->onChange.Add(std::move(onValueChanged));
}

}  // namespace QuillonCore::DebugSystem::inline Controls
