#pragma once

#include "engine/base/Callback.h"
#include "engine/ui/Control.h"
#include "engine/ui/Label.h"

namespace Engine {

// A text that the player writes. A touch gives it the keyboard; a touch elsewhere, Enter or the back key ends
// the edit, Tab goes on to the next field.
class InputField : public Control, public IPointerClick {
 public:
  Ref<Label> label;        // shows the text; it fills its parent, behind which it moves with the caret
  Ref<Label> placeholder;  // seen while there is none
  bool severalLines = false;
  int characterLimit = 0;                     // 0: none
  CallbackList<const std::string&> onChange;  // each edit
  CallbackList<> onEnter;                     // where there is one line, once the edit has ended

  const std::string& Text() const { return _text; }
  void SetText(std::string text);
  void SetTextWithoutNotice(std::string text);

  bool IsFocused() const;
  void Focus();
  void EndEdit();
  // The field that has the keyboard, or nullptr.
  static InputField* Focused();

  void OnDisable() override;
  void BeforeDraw(bool interactable) override;
  void Update() override;
  void OnPointerClick(const PointerEvent& event) override;

 private:
  class Marks;

  void PressedAnywhere(SceneObject* object);
  std::string Composed() const;
  void Insert(std::string text);
  void Press(char key);
  void HandOn(int step);
  void Copy(bool erases);
  void Erase(std::size_t from, std::size_t to);
  void PutCaret(std::size_t byte);
  std::size_t Before(std::size_t byte) const;  // where the character before it begins
  std::size_t After(std::size_t byte) const;
  std::size_t InNextLine(int lines) const;
  std::string Allowed(std::string text, int room) const;
  void DrawMarks(const Brush& brush) const;
  Rect CaretArea() const;
  Rect TextArea() const;
  void FollowCaret();
  void Show();

  std::string _text;
  std::size_t _caret = 0;
  bool _isAllSelected = false;
  double _caretMoved = 0;
  bool _followsCaret = false;  // since it moved, until the next frame is drawn
  Vector2 _window;  // through which the text shows, in pixels: in another one its lines may break anew
};

}  // namespace Engine
