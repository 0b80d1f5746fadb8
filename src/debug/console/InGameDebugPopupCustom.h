#pragma once

#include <array>

#include "debug/console/ConsoleLine.h"
#include "engine/ui/Label.h"
#include "presentation/common/DraggableButton.h"

namespace Quillon {

// The folded console: a small button with the counts of messages, which can be pushed aside or closed.
class InGameDebugPopupCustom final : public Engine::Component {
 public:
  Engine::Ref<Presentation::DraggableButton> myButton;  // all that is seen of it
  Engine::Ref<Engine::Button> closeButton;
  std::array<Engine::Ref<Engine::Label>, ConsoleLine::KindCount> counts;

  void ShowIfHidden();  // unless the log window is open
  // The window has closed. The first time is the console's start: the popup stays away until it is needed.
  void Show();
  void Hide() { myButton->Object().SetActive(false); }
  bool IsVisible() const { return myButton->Object().ActiveSelf(); }

  void OnCreate() override;

 private:
  void PressedButton();

  bool firstShow = true;
  bool isActive = false;  // the log window is open
};

}  // namespace Quillon
