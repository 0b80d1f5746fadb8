#pragma once

#include "engine/base/Callback.h"
#include "engine/ui/Control.h"

namespace Engine {

class Toggle;

// Of its toggles at most one is on; the player can't switch it off.
class ToggleGroup final : public Widget {
  friend class Toggle;
  std::vector<Ref<Toggle>> _toggles;
};

// A switch with two states.
class Toggle : public Control, public IPointerClick {
 public:
  bool isOn = false;      // as designed; later use SetOn
  Ref<Graphic> check;     // seen while on
  Ref<Graphic> offImage;  // seen while off
  Ref<ToggleGroup> group;
  CallbackList<bool> onChange;

  bool IsOn() const { return isOn; }
  void SetOn(bool on);
  void SetOnWithoutNotice(bool on);

  void OnEnable() override;
  void BeforeDraw(bool interactable) override;
  void OnPointerClick(const PointerEvent& event) override;

 private:
  void Switch(bool on, bool notify);
  void JoinGroup();
  void ShowMarks();
};

}  // namespace Engine
