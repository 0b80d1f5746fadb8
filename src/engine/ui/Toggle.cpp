/*
 * Keeps a switch, its marks and its group in step. State changes from clicks and setters run
 * through Switch, which updates the marks, turns the group's other toggles off and then notifies,
 * so their callbacks run before this one's.
 */
#include "engine/ui/Toggle.h"

namespace Engine {

void Toggle::OnEnable() {
  Control::OnEnable();
  JoinGroup();
  ShowMarks();
}

// Fields may have been set after the control woke.
void Toggle::BeforeDraw(bool interactable) {
  Control::BeforeDraw(interactable);
  JoinGroup();
  ShowMarks();
}

void Toggle::JoinGroup() {
  if (group && std::find(group->_toggles.begin(), group->_toggles.end(), this) == group->_toggles.end()) {
    group->_toggles.emplace_back(this);
  }
}

void Toggle::SetOn(bool on) {
  Switch(on, true);
}
void Toggle::SetOnWithoutNotice(bool on) {
  Switch(on, false);
}

void Toggle::OnPointerClick(const PointerEvent&) {
  if (!IsInteractable() || (isOn && group)) {
    return;
  }
  SetOn(!isOn);
}

void Toggle::Switch(bool on, bool notify) {
  if (isOn == on) {
    return;
  }
  isOn = on;
  ShowMarks();
  JoinGroup();
  if (on && group) {
    // A copy, because the calls below can add toggles to the group's list and invalidate its
    // iterators.
    auto others = group->_toggles;
    for (const Ref<Toggle>& other : others) {
      if (other && other.Get() != this) {
        other->Switch(false, notify);
      }
    }
  }
  if (notify) {
    onChange(on);
  }
}

void Toggle::ShowMarks() {
  if (check) {
    check->SetEnabled(isOn);
  }
  if (offImage) {
    offImage->SetEnabled(!isOn);
  }
}

}  // namespace Engine
