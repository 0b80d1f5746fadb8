#pragma once

#include "engine/objects/Ref.h"
#include "engine/ui/Button.h"

namespace Quillon::Modules::DeleteAccount {

// The last scene of a deleted account: it wipes the device and offers to quit.
class QuitAppHelper final : public Engine::Component {
 public:
  static constexpr const char* SceneName = "QuitApp";

  Engine::Ref<Engine::Button> quitAppButton;

  void OnStart() override;
};

}  // namespace Quillon::Modules::DeleteAccount
