#pragma once

#include "liveops/livesbank/LivesBankController.h"

namespace LiveOps {

// What the footer's tab opens.
class LivesBankButton final : public Engine::Component {
 public:
  Engine::Ref<LivesBankController> challengeController;

  void OnToggle() { challengeController->ShowMainPanel(); }
};

}  // namespace LiveOps
