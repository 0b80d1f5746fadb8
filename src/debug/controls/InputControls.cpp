/*
 * Fills in the rows that take a choice or a typed text. An empty placeholder text leaves the one
 * that the field already has.
 */
#include "debug/controls/InputControls.h"

namespace QuillonCore::DebugSystem::inline Controls {

void DropdownControl::Setup(const std::vector<std::string>& options) {
  dropdown->options.insert(dropdown->options.end(), options.begin(), options.end());
  // The new options stand behind the old ones, so the current value still means the same option;
  // it is set again without telling the listeners.
  dropdown->SetValueWithoutNotice(dropdown->Value());
}

void InputControl::Setup(const std::string& placeholderText) {
  if (!placeholderText.empty()) inputField->placeholder->text = placeholderText;
}

// Accepts every text, the empty one too, and passes it on unchanged.
bool TextWithInput::NoValidation(const std::string& input, std::string& result) {
  result = input;
  return true;
}

void TextWithInput::SetTexts(const std::string& label, const std::string& value,
                             const std::string& placeholder) {
  labelText->text = label + ":";
  valueText->text = value;
  if (!placeholder.empty()) inputField->placeholder->text = placeholder;
}

}  // namespace QuillonCore::DebugSystem::inline Controls
