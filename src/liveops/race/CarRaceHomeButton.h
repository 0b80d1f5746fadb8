#pragma once

#include "liveops/views/CollectingShowButton.h"

namespace LiveOps {

// On the home and the results screen: the player's place, or a red dot while a race waits for its start.
class CarRaceHomeButton final : public CollectingShowButton {
 public:
  Engine::Ref<Engine::Label> rankText;  // its parent is shown and hidden

  void HasInternetConnection(bool isConnected) override;
  void UpdateRank(int place) { rankText->text = std::to_string(place + 1); }
  void SetWaitingStart(bool waiting);
};

}  // namespace LiveOps
