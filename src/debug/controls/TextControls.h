#pragma once

#include "debug/controls/Control.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/Picture.h"

namespace QuillonCore::DebugSystem::inline Controls {

// A name and a value side by side.
class TextControl : public Control {
 public:
  Engine::Ref<Engine::Label> LabelText, ValueText;

  void Setup(const std::string& name, const std::string& value);
  void Setup(const std::string& name, TextSource getValue, float secBetweenUpdates);
  void Update() override;

 private:
  void SetName(const std::string& name);

  TextSource _getValueFunc;
};

// The value stands below the name.
class LongTextControl final : public TextControl {};

// A name and a coloured light.
class StateControl final : public Control {
 public:
  Engine::Ref<Engine::Label> labelText;
  Engine::Ref<Engine::Picture> state;

  void Setup(const std::string& name, Engine::Color color);
  void Setup(const std::string& name, std::function<Engine::Color()> getValue, float secBetweenUpdates);
  void Update() override;

 private:
  std::function<Engine::Color()> _getValueFunc;
};

// A value with a button beside it. Without a callback the button copies the value as it was at the set-up.
class TextWithButton final : public Control {
 public:
  Engine::Ref<Engine::Label> valueText, btnText;
  Engine::Ref<Engine::Button> button;

  void Setup(const std::string& label, const std::string& buttonText, Engine::Callback<> callback);
  void Setup(TextSource getValue, const std::string& buttonText, Engine::Callback<> callback,
             float secBetweenUpdates);
  void Update() override;

 private:
  TextSource _getValueFunc;
};

}  // namespace QuillonCore::DebugSystem::inline Controls
