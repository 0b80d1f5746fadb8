/*
 * Declares the rows of a debug page that are clicked, held or switched. Setup reaches the widgets
 * through the public references without checking them, so these have to be filled in before it is
 * called. Apart from the held button, the rows add their actions to the widget's own list, where
 * they join those already there.
 */
#pragma once

#include "debug/controls/Control.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/Toggle.h"

namespace QuillonCore::DebugSystem::inline Controls {

class ButtonControl final : public Control {
 public:
  Engine::Ref<Engine::Button> Button;
  Engine::Ref<Engine::Label> LabelText;

  // Called again, it renames the button and adds a further action.
  void Setup(const std::string& name, Engine::Callback<> onClick);
};

// Runs its action in every frame while it is held down.
class RepeatButtonControl final : public Control, public Engine::IPointerDown, public Engine::IPointerUp {
 public:
  Engine::Ref<Engine::Button> Button;
  Engine::Ref<Engine::Label> LabelText;

  // Called again, it replaces the action, since that is assigned to a field here and not added to
  // the button's list.
  void Setup(const std::string& name, Engine::Callback<> onClick);

  void Update() override;
  void OnDisable() override { _pressed = false; }  // a hidden button never hears of the release
  void OnPointerDown(const Engine::PointerEvent&) override { _pressed = true; }
  void OnPointerUp(const Engine::PointerEvent&) override { _pressed = false; }

 private:
  Engine::Callback<> _pressedAction;
  bool _pressed = false;
};

// Two independent buttons in one row, each with its own caption and action. A second Setup renames
// both and adds a further action to each.
class DualButtonControl final : public Control {
 public:
  Engine::Ref<Engine::Button> leftButton, rightButton;
  Engine::Ref<Engine::Label> leftLabelText, rightLabelText;

  void Setup(const std::string& leftText, Engine::Callback<> leftAction, const std::string& rightText,
             Engine::Callback<> rightAction);
  // For changes to a button beyond what Setup offers; the reference must be filled in, as it is
  // dereferenced here.
  Engine::Button& LeftButton() const { return *leftButton; }
  Engine::Button& RightButton() const { return *rightButton; }
};

// A second Setup replaces the name and the value but adds a further listener.
class ToggleControl final : public Control {
 public:
  Engine::Ref<Engine::Toggle> Toggle;
  Engine::Ref<Engine::Label> LabelText;

  void Setup(const std::string& name, bool value, Engine::Callback<bool> onValueChanged);
};

}  // namespace QuillonCore::DebugSystem::inline Controls
