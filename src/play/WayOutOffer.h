#pragma once

#include "engine/objects/Component.h"
#include "play/BlockedUserRewardedVideoPopups.h"
#include "play/ILockOutPanel.h"

namespace RUV::Core {
class LevelController;
}

namespace Play {

// Helps a player whose board is stuck: a video opens the gates, or the level begins anew. The game stands
// meanwhile.
class WayOutOffer final : public Engine::Component {
 public:
  Engine::Ref<RUV::Core::LevelController> board;
  Engine::Ref<ILockOutPanel> panel;

  void OnStart() override;
  void Close() { panel->ClosePopup(); }

 private:
  void Offer();

  BlockedUserRewardedVideoPopups _settings{true};
};

}  // namespace Play
