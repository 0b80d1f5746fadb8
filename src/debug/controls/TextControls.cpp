/*
 * Fills in and refreshes the rows that show a text, a coloured light, or a text with a button.
 * Each has a fixed set-up and a live one. The live one stores a getter and an interval, and Update
 * asks the getter for a new value whenever the base class says that a refresh is due. Without a
 * getter, Update does nothing.
 */
#include "debug/controls/TextControls.h"

#include "core/utilities/StringExtensions.h"
#include "engine/ui/Layout.h"

namespace QuillonCore::DebugSystem::inline Controls {

void TextControl::Setup(const std::string& name, const std::string& value) {
  SetName(name);
  ValueText->text = value;
}

// The getter isn't called here; the first due Update does that. With an interval of 0.5 the timer
// also starts at 0.5, so the first frame's time takes it past the limit; after that it counts from
// 0 again.
void TextControl::Setup(const std::string& name, TextSource getValue, float secBetweenUpdates) {
  RefreshEvery(secBetweenUpdates);
  _getValueFunc = std::move(getValue);
  SetName(name);
  LabelText->italic = true;
}

void TextControl::SetName(const std::string& name) {
  LabelText->text = name;
  LabelText->Object().SetActive(!name.empty());  // or it would take up a line
}

void TextControl::Update() {
  if (!_getValueFunc || !IsRefreshDue()) return;
  ValueText->text = _getValueFunc();
  // The new text may need a different size, so the layout is rebuilt in the same frame.
  Engine::RebuildLayoutNow(Need<Engine::Rectangle>());
}

void StateControl::Setup(const std::string& name, Engine::Color color) {
  labelText->text = name;
  state->color = color;
}

void StateControl::Setup(const std::string& name, std::function<Engine::Color()> getValue,
                         float secBetweenUpdates) {
  RefreshEvery(secBetweenUpdates);
  // Asked at once, so the light has its colour before the first Update. The getter must therefore
  // not be empty: calling an empty std::function throws.
  Setup(name, getValue());
  // Moved only after the call above, which still needs it.
  _getValueFunc = std::move(getValue);
  labelText->italic = true;
}

void StateControl::Update() {
  if (_getValueFunc && IsRefreshDue()) state->color = _getValueFunc();
}

void TextWithButton::Setup(const std::string& label, const std::string& buttonText,
                           Engine::Callback<> callback) {
  valueText->text = label;
  // "Copy" appears only if both the callback and the button's text are empty; with a callback, an
  // empty text stays empty.
  btnText->text = !callback && buttonText.empty() ? "Copy" : buttonText;
  // The lambda holds its own copy of the label, as the parameter may refer to a temporary, which
  // it does in the live set-up below.
  if (!callback) callback = [label] { Utilities::Extensions::StringExtensions::CopyToClipboard(label); };
  button->onClick.Add(std::move(callback));
}

void TextWithButton::Setup(TextSource getValue, const std::string& buttonText, Engine::Callback<> callback,
                           float secBetweenUpdates) {
  RefreshEvery(secBetweenUpdates);
  // An empty getter is allowed: the text is then empty and the row is never refreshed.
  Setup(getValue ? getValue() : "", buttonText, std::move(callback));
  _getValueFunc = std::move(getValue);
}

void TextWithButton::Update() {
  if (!_getValueFunc || !IsRefreshDue()) return;
  valueText->text = _getValueFunc();
  Engine::RebuildLayoutNow(Need<Engine::Rectangle>());
}

}  // namespace QuillonCore::DebugSystem::inline Controls
