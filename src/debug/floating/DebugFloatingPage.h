#pragma once

#include "engine/motion/Tween.h"
#include "engine/ui/Canvas.h"
#include "presentation/common/DraggableButton.h"

namespace DebugMenu {

// Base of the testers' floating panels: a round button above everything, which can be pushed aside and opens
// a small panel. On any other device it destroys itself. Look::MakeFloating gives one its parts.
class DebugFloatingPage : public Engine::Component {
 public:
  Engine::Ref<Engine::Canvas> ParentCanvas;
  Engine::Ref<Engine::Rectangle> content;
  Engine::Ref<Presentation::DraggableButton> openCloseButton;

  bool IsOpen() const { return _isOpen; }
  void OpenClose();
  void SetVisible(bool visible) { Object().SetActive(visible); }

  void OnCreate() final;

 protected:
  virtual void Setup() = 0;
  virtual void UpdateView() = 0;  // at every opening
  virtual void OnShow() {}
  virtual void OnHide() {}

 private:
  void Open();
  void Close();

  bool _isOpen = false;
  Engine::Tween _scaling;
};

}  // namespace DebugMenu
