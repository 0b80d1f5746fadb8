#pragma once

#include <string>
#include <vector>

#include "engine/base/Callback.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/Picture.h"

namespace Engine {

// One choice out of a list that opens below it.
class Dropdown : public Control, public IPointerClick {
 public:
  std::vector<std::string> options;
  int value = 0;     // as designed; later use SetValue
  Ref<Label> label;  // shows the choice; the list's texts look like it
  CallbackList<int> onChange;

  Image listImage;  // sliced; a plain area when there is none
  Color listColor = Color::Hex(0x2b3677), chosenColor = Color::Hex(0x5876eb);
  Image rowImage;  // of the chosen row, sliced; a plain area when there is none
  float rowHeight = 90;
  float listMargin = 0;  // around the rows
  int rowsShown = 6;     // more can be scrolled to

  int Value() const { return value; }
  void SetValue(int index);
  void SetValueWithoutNotice(int index);

  bool IsOpen() const { return _list != nullptr; }
  void Open();
  void Close();

  void BeforeDraw(bool interactable) override;
  void OnDisable() override;
  void OnPointerClick(const PointerEvent& event) override;

 private:
  void Show();
  void AddRow(Rectangle& content, int index);
  Ref<SceneObject> _list;
};

}  // namespace Engine
