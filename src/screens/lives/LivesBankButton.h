#pragma once

#include "screens/lives/LivesBankController.h"

namespace Screens {

// What the footer's tab opens.
class LivesBankButton final : public Engine::Component {
 public:
  Engine::Ref<LivesBankController> challengeController;

  void OnToggle() { challengeController->ShowMainPanel(); }
};

}  // namespace Screens
