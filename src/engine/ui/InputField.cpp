#include "engine/ui/InputField.h"

#include <SDL.h>

#include "engine/base/Run.h"
#include "engine/base/Time.h"
#include "engine/draw/Clipboard.h"
#include "engine/draw/Screen.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/PointerEvents.h"
#include "engine/ui/ScrollView.h"
#include "engine/values/Text.h"

namespace Engine {

namespace {

RunLocal<Ref<InputField>> focused;

// How far a text has to be moved along its window: no further than it takes to show the part from `from` to
// `to`, and never beyond its ends.
float MoveFor(float from, float to, float moved, float window, float hidden) {
  return std::clamp(std::min(std::max(moved, to - window), from), 0.f, hidden);
}

}  // namespace

// The caret, or what is selected. It lies with the text, above whatever the field is made of.
class InputField::Marks final : public Widget {
 public:
  Ref<InputField> field;

  void Draw(const Brush& brush) override {
    if (field && field->IsFocused()) {
      field->DrawMarks(brush);
    }
  }
};

InputField* InputField::Focused() {
  return focused.Get();
}
bool InputField::IsFocused() const {
  return focused.Get() == this;
}

void InputField::BeforeDraw(bool interactable) {
  Control::BeforeDraw(interactable);
  Show();
  if (label) {
    const Vector2 window = label->Box().Parent()->WorldBounds().Size();
    const bool resized = std::exchange(_window, window) != window;
    if (std::exchange(_followsCaret, false) || resized) {
      FollowCaret();
    }
  }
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
  PutCaret(IsFocused() ? _text.size() : 0);
  Show();
}

// Without what the field can't hold: control characters, line breaks, too much.
std::string InputField::Allowed(std::string text, int room) const {
  std::erase_if(text, [&](char c) {
    return (static_cast<unsigned char>(c) < 32 && !(c == '\n' && severalLines)) || c == 127;
  });
  return Text::Left(text, std::max(0, room));
}

void InputField::Show() {
  const std::string shown = std::string(_text).insert(_caret, Composed());
  if (label) {
    label->markup = false;
    _followsCaret |= label->text != shown;
    label->text = shown;
  }
  if (placeholder) {
    placeholder->SetEnabled(shown.empty());
  }
}

std::string InputField::Composed() const {
  return IsFocused() ? Screen::ComposedText() : "";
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
  if (label) {
    label->Object().GetOrAdd<Marks>().field = this;
  }
  SDL_StartTextInput();  // phones show their keyboard
  SDL_PumpEvents();      // an input method may still hand over what the last edit has kept
  SDL_FlushEvents(SDL_TEXTEDITING, SDL_TEXTINPUT);
  PointerEvents::Current().pressedAnywhere.AddOnce(this, &InputField::PressedAnywhere);
}

void InputField::EndEdit() {
  if (!IsFocused()) {
    return;
  }
  focused.Get() = nullptr;
  Insert(Screen::TakeTypedText() + std::exchange(Screen::ComposedText(), {}));
  if (!severalLines) {
    PutCaret(0);  // a long text shows how it begins
  }
  SDL_StopTextInput();
  PointerEvents::Current().pressedAnywhere.Remove(this, &InputField::PressedAnywhere);
}

// What is being composed stays where it is, also when the tap moves the caret: that begins a new edit.
void InputField::PressedAnywhere(SceneObject* object) {
  if (!object || !object->IsChildOf(&Object()) || !Composed().empty()) {
    EndEdit();
  }
}

void InputField::OnPointerClick(const PointerEvent& event) {
  Focus();
  if (IsFocused() && label) {
    PutCaret(label->ByteAt(event.position));
  }
}

// What was typed goes to whoever has the keyboard: Tab hands it on amid a frame, and a listener may end the
// edit, or the field.
void InputField::Update() {
  const std::string typed = IsFocused() ? Screen::TakeTypedText() : "";
  for (std::size_t from = 0; from < typed.size() && Focused();) {
    const Pin pin{LifeOf(Focused())};
    auto isKey = [](char c) { return (c > 0 && c < ' ') || c == Key::Delete; };
    std::size_t key = std::find_if(typed.begin() + std::ptrdiff_t(from), typed.end(), isKey) - typed.begin();
    Focused()->Insert(typed.substr(from, key - from));
    if (key < typed.size() && Focused()) {
      Focused()->Press(typed[key]);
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
      if (severalLines) {
        Insert("\n");
      } else {
        EndEdit();
        onEnter();
      }
      break;
    case Key::Tab:
      HandOn(1);
      break;
    case Key::TabBack:
      HandOn(-1);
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

// To the next field of its canvas, in the order in which they were built, and from the last to the first.
void InputField::HandOn(int step) {
  auto fields = Canvas::RootOf(Object())->Object().GetAllInChildren<InputField>();
  std::erase_if(fields, [this](InputField* field) { return field != this && !field->IsInteractable(); });
  const std::size_t next = std::ranges::find(fields, this) - fields.begin() + fields.size() + step;
  const Ref<InputField> field = fields[next % fields.size()];
  field->Focus();
  for (SceneObject* at = field ? field->Object().Parent() : nullptr; at; at = at->Parent()) {
    if (auto* list = at->Get<ScrollView>()) {
      list->ScrollTo(field->Box(), 0.15f);
    }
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
  _followsCaret = true;
}

std::size_t InputField::Before(std::size_t byte) const {
  while (byte > 0 && (_text[--byte] & 0xC0) == 0x80) {
  }
  return byte;
}

std::size_t InputField::After(std::size_t byte) const {
  return byte + Text::Left(std::string_view(_text).substr(byte), 1).size();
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
  const int kept = _isAllSelected ? 0 : static_cast<int>(Text::Length(_text));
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

void InputField::DrawMarks(const Brush& brush) const {
  const auto mark = [&](const Rect& area, float alpha) {
    const Color color = label->color.WithAlpha(label->color.a * alpha);
    brush.painter.Draw(Image::White(), brush.ToQuad(area), brush.Fade(color));
  };
  if (_isAllSelected) {
    mark(TextArea(), 0.3f);
  } else if (std::fmod(Time::UnscaledNow() - _caretMoved, 1.0) < 0.5) {
    mark(CaretArea(), 1);
  }
}

// In the label's coordinates. Spaces at the end of a full line take it no further than the edge.
Rect InputField::CaretArea() const {
  const float width = label->size * 0.06f;
  const Rect all = label->Box().Area();
  const Vector2 place = label->CaretPlace(_caret + Composed().size());
  return {std::max(all.x, std::min(place.x - width / 2, all.Max().x - width)), place.y, width,
          label->size * 1.25f};
}

// Several lines count as wide as the label.
Rect InputField::TextArea() const {
  const Vector2 first = label->CaretPlace(0), last = label->CaretPlace(_text.size());
  const Rect all = label->Box().Area();
  const bool isOneLine = first.y == last.y;
  const float left = isOneLine ? first.x : all.x, right = isOneLine ? last.x : all.Max().x;
  return {left, last.y, right - left, first.y - last.y + label->size * 1.25f};
}

// The label grows with its text, from its upper left corner.
void InputField::FollowCaret() {
  Rectangle& text = label->Box();
  const Vector2 window = text.Parent()->Size();
  Place place{{0, 0}, {1, 1}, {0, 1}, text.AnchoredPosition(), {}};
  if (severalLines) {
    place.size.y = std::max(0.f, label->PreferredHeight() - window.y);
  } else {
    const float written = label->CaretPlace(label->text.size()).x - label->CaretPlace(0).x;
    place.size.x = std::max(0.f, written + label->size * 0.06f - window.x);
  }
  text.Put(place);
  const Rect caret = CaretArea();
  if (severalLines) {
    place.position.y = MoveFor(-caret.Max().y, -caret.y, place.position.y, window.y, place.size.y);
  } else {
    place.position.x = -MoveFor(caret.x, caret.Max().x, -place.position.x, window.x, place.size.x);
  }
  text.Put(place);
}

}  // namespace Engine
