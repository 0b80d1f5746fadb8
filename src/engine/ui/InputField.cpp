#include "engine/ui/InputField.h"

#include <SDL.h>

#include "engine/base/Run.h"
#include "engine/base/Time.h"
#include "engine/draw/Clipboard.h"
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
  PutCaret(_text.size());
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
    PutCaret(label->ByteAt(event.position));
  }
}

void InputField::Update() {
  std::string typed = IsFocused() ? Screen::TypedText() : "";
  std::size_t from = 0;
  while (from < typed.size() && IsFocused()) {  // a listener may end the edit, or the field
    auto isKey = [](char c) { return (c > 0 && c < ' ') || c == Key::Delete; };
    std::size_t key = std::find_if(typed.begin() + std::ptrdiff_t(from), typed.end(), isKey) - typed.begin();
    Insert(typed.substr(from, key - from));
    if (key < typed.size() && IsFocused()) {
      Press(typed[key]);
    }
    from = key + 1;
  }
}

void InputField::Press(char key) {
  if (_isAllSelected && (key == Key::Erase || key == Key::Delete)) {
    Erase(0, _text.size());
    return;
  }
  std::size_t lineEnd = std::min(_text.find('\n', _caret), _text.size());
  std::size_t lineStart = _caret == 0 ? 0 : _text.rfind('\n', _caret - 1) + 1;
  switch (key) {
    case Key::Enter:
      severalLines ? Insert("\n") : EndEdit();
      break;
    case Key::Erase:
      Erase(Before(_caret), _caret);
      break;
    case Key::Delete:
      Erase(_caret, After(_caret));
      break;
    case Key::Left:
      PutCaret(Before(_caret));
      break;
    case Key::Right:
      PutCaret(After(_caret));
      break;
    case Key::Home:
      PutCaret(lineStart);
      break;
    case Key::End:
      PutCaret(lineEnd);
      break;
    case Key::Up:
      PutCaret(InNextLine(-1));
      break;
    case Key::Down:
      PutCaret(InNextLine(1));
      break;
    case Key::SelectAll:
      PutCaret(_text.size());
      _isAllSelected = !_text.empty();
      break;
    case Key::Copy:
    case Key::Cut:
      Copy(key == Key::Cut);
      break;
    case Key::Paste:
      Insert(Clipboard::Text());
      break;
    default:
      break;
  }
}

void InputField::Copy(bool erases) {
  if (!_isAllSelected) {
    return;
  }
  Clipboard::SetText(_text);
  if (erases) {
    Erase(0, _text.size());
  }
}

void InputField::PutCaret(std::size_t byte) {
  _isAllSelected = false;
  _caret = std::min(byte, _text.size());
  _caretMoved = Time::UnscaledNow();
}

std::size_t InputField::Before(std::size_t byte) const {
  while (byte > 0 && (_text[--byte] & 0xC0) == 0x80) {
  }
  return byte;
}

std::size_t InputField::After(std::size_t byte) const {
  return byte + ByteOfCharacter(std::string_view(_text).substr(byte), 1);
}

// Straight above or below the caret, as the text is shown.
std::size_t InputField::InNextLine(int lines) const {
  if (!label) {
    return _caret;
  }
  float height = label->size * 1.25f;
  Vector2 there = label->CaretPlace(_caret) + Vector2{0, height * (0.5f - float(lines))};
  return label->ByteAt(label->Object().ToWorld(there).XY());
}

void InputField::Insert(std::string text) {
  const int kept = _isAllSelected ? 0 : CountCharacters(_text);
  text = Allowed(std::move(text), characterLimit > 0 ? characterLimit - kept : 1 << 30);
  if (text.empty()) {
    return;
  }
  if (_isAllSelected) {
    _text.clear();
    _caret = 0;
  }
  _text.insert(_caret, text);
  PutCaret(_caret + text.size());
  Show();
  onChange(_text);
}

void InputField::Erase(std::size_t from, std::size_t to) {
  if (from == to) {
    return;
  }
  _text.erase(from, to - from);
  PutCaret(from);
  Show();
  onChange(_text);
}

void InputField::Draw(const Brush& brush) {
  if (!IsFocused() || !label) {
    return;
  }
  const Brush marker{brush.painter, label->Object().WorldMatrix(), brush.alpha, brush.targetHeight};
  const auto mark = [&](const Rect& area, float alpha) {
    const Color color = label->color.WithAlpha(label->color.a * alpha);
    marker.painter.Draw(Image::White(), marker.ToQuad(area), marker.Fade(color));
  };
  if (_isAllSelected) {
    mark(TextArea(), 0.3f);
  } else if (std::fmod(Time::UnscaledNow() - _caretMoved, 1.0) < 0.5) {
    const Vector2 place = label->CaretPlace(_caret);
    mark({place.x - label->size * 0.03f, place.y, label->size * 0.06f, label->size * 1.25f}, 1);
  }
}

// Several lines count as wide as the label.
Rect InputField::TextArea() const {
  const Vector2 first = label->CaretPlace(0), last = label->CaretPlace(_text.size());
  const Rect all = label->Box().Area();
  const bool isOneLine = first.y == last.y;
  const float left = isOneLine ? first.x : all.x, right = isOneLine ? last.x : all.Max().x;
  return {left, last.y, right - left, first.y - last.y + label->size * 1.25f};
}

}  // namespace Engine
