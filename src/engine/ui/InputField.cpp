#include "engine/ui/InputField.h"

#include <SDL.h>

#include "engine/base/Run.h"
#include "engine/base/Time.h"
#include "engine/draw/Screen.h"
#include "engine/ui/PointerEvents.h"

namespace Engine {

namespace {
RunLocal<Ref<InputField>> focused;
}

InputField* InputField::Focused() {
  return focused.Get();
}
bool InputField::IsFocused() const {
  return focused.Get() == this;
}

void InputField::BeforeDraw(bool interactable) {
  Control::BeforeDraw(interactable);
  Show();
}

void InputField::OnDisable() {
  EndEdit();
  Control::OnDisable();
}

void InputField::SetText(std::string text) {
  std::string before = _text;
  SetTextWithoutNotice(std::move(text));
  if (_text != before) {
    onChange(_text);
  }
}

void InputField::SetTextWithoutNotice(std::string text) {
  _text = Allowed(std::move(text), characterLimit > 0 ? characterLimit : 1 << 30);
  _caret = _text.size();
  Show();
}

// Without what the field can't hold: control characters, line breaks, too much.
std::string InputField::Allowed(std::string text, int room) const {
  std::erase_if(text, [&](char c) {
    return (static_cast<unsigned char>(c) < 32 && !(c == '\n' && severalLines)) || c == 127;
  });
  text.resize(ByteOfCharacter(text, std::max(0, room)));
  return text;
}

void InputField::Show() {
  if (label) {
    label->markup = false;
    label->text = _text;
  }
  if (placeholder) {
    placeholder->SetEnabled(_text.empty());
  }
}

void InputField::Focus() {
  if (IsFocused() || !IsInteractable()) {
    return;
  }
  if (InputField* other = Focused()) {
    other->EndEdit();
  }
  focused.Get() = this;
  _caret = _text.size();
  _caretMoved = Time::UnscaledNow();
  SDL_StartTextInput();  // phones show their keyboard
  PointerEvents::Current().pressedAnywhere.AddOnce(this, &InputField::PressedAnywhere);
}

void InputField::EndEdit() {
  if (!IsFocused()) {
    return;
  }
  focused.Get() = nullptr;
  SDL_StopTextInput();
  PointerEvents::Current().pressedAnywhere.Remove(this, &InputField::PressedAnywhere);
  onEndEdit(_text);
}

void InputField::PressedAnywhere(SceneObject* object) {
  if (!object || !object->IsChildOf(&Object())) {
    EndEdit();
  }
}

void InputField::OnPointerClick(const PointerEvent& event) {
  Focus();
  if (IsFocused() && label) {
    _caret = std::min(label->ByteAt(event.position), _text.size());
    _caretMoved = Time::UnscaledNow();
  }
}

void InputField::Update() {
  std::string typed = IsFocused() ? Screen::TypedText() : "";
  std::size_t from = 0;
  while (from < typed.size() && IsFocused()) {  // a listener may end the edit
    std::size_t key = typed.find_first_of("\b\n", from);
    Insert(typed.substr(from, key - from));
    if (key == std::string::npos) {
      return;
    }
    if (typed[key] == '\b') {
      EraseBeforeCaret();
    } else {
      severalLines ? Insert("\n") : EndEdit();
    }
    from = key + 1;
  }
}

void InputField::Insert(std::string text) {
  text = Allowed(std::move(text), characterLimit > 0 ? characterLimit - CountCharacters(_text) : 1 << 30);
  if (text.empty()) {
    return;
  }
  _text.insert(_caret, text);
  _caret += text.size();
  _caretMoved = Time::UnscaledNow();
  Show();
  onChange(_text);
}

void InputField::EraseBeforeCaret() {
  if (_caret == 0) {
    return;
  }
  std::size_t from = _caret;
  while (--from > 0 && (_text[from] & 0xC0) == 0x80) {
  }
  _text.erase(from, _caret - from);
  _caret = from;
  _caretMoved = Time::UnscaledNow();
  Show();
  onChange(_text);
}

void InputField::Draw(const Brush& brush) {
  bool visible = std::fmod(Time::UnscaledNow() - _caretMoved, 1.0) < 0.5;
  if (!IsFocused() || !label || !visible) {
    return;
  }
  Brush caret{brush.painter, label->Object().WorldMatrix(), brush.alpha, brush.targetHeight};
  Vector2 place = label->CaretPlace(_caret);
  Rect area{place.x - label->size * 0.03f, place.y, label->size * 0.06f, label->size * 1.25f};
  brush.painter.Draw(Image::White(), caret.ToQuad(area), caret.Fade(label->color));
}

}  // namespace Engine
