/*
 * Declares the rows for choosing from a list and for typing a text. The dropdown and the plain
 * input give callers the widget's own change list. The third row puts a validation between the
 * field and the callback: a text that passes becomes a value of type T, is shown beside the field
 * and only then handed on.
 */
#pragma once

#include "core/utilities/ValueText.h"
#include "debug/controls/Control.h"
#include "engine/ui/Dropdown.h"
#include "engine/ui/InputField.h"

namespace QuillonCore::DebugSystem::inline Controls {

class DropdownControl final : public Control {
 public:
  Engine::Ref<Engine::Dropdown> dropdown;

  void Setup(const std::vector<std::string>& options);  // after those that it has
  Engine::CallbackList<int>& OnValueSelected() const { return dropdown->onChange; }
  // The index counts the options that were there before Setup as well.
  void SelectOptionWithoutNotifying(int index) { dropdown->SetValueWithoutNotice(index); }
};

class InputControl final : public Control {
 public:
  Engine::Ref<Engine::InputField> inputField;

  void Setup(const std::string& placeholderText);
  Engine::CallbackList<const std::string&>& OnValueChanged() const { return inputField->onChange; }
};

// Whether a text is accepted; what it means then goes to `result`.
template <class T>
using InputValidation = std::function<bool(const std::string& valueToCheck, T& result)>;

// A field, and beside it the last value that was accepted from it.
class TextWithInput final : public Control {
 public:
  Engine::Ref<Engine::Label> labelText, valueText;
  Engine::Ref<Engine::InputField> inputField;

  template <class T>
  void Setup(const std::string& label, InputValidation<T> inputValidation, Engine::Callback<T> callback,
             const std::string& placeholderText) {
    // A class type such as std::string starts with an empty value text, any other type with the
    // text of its zero value, for an int that of 0. Both branches are compiled, so ValueText must
    // accept T either way.
    SetTexts(label, std::is_class_v<T> ? "" : Utilities::ValueText(T{}), placeholderText);
    // The two functions are captured by value because the listener outlives this call.
    inputField->onChange.Add(this, [this, inputValidation, callback](const std::string& text) {
      T value{};
      // A rejected text changes neither the shown value nor anything outside; whatever the
      // validation wrote to `value` is dropped.
      if (!inputValidation(text, value)) return;
      // Shown before the callback runs, so a callback that calls ForceTextValue itself has the
      // last word.
      ForceTextValue(Utilities::ValueText(value));
      callback(value);
    });
  }
  // Changes only what is shown: the field keeps its text and the callback isn't run.
  void ForceTextValue(const std::string& value) { valueText->text = value; }

  static bool NoValidation(const std::string& input, std::string& result);

 private:
  void SetTexts(const std::string& label, const std::string& value, const std::string& placeholder);
};

}  // namespace QuillonCore::DebugSystem::inline Controls
