#pragma once

#include "liveops/contest/ContestButton.h"

namespace LiveOps {

// During a race it shows the player's place.
class CarRaceHomeButton final : public ContestButton {
 public:
  Engine::Ref<Engine::Label> rankText;  // its parent is shown and hidden

  void UpdateRank(int place) { rankText->text = std::to_string(place + 1); }

 protected:
  void ShowMarks(bool waiting, bool racing) override {
    ContestButton::ShowMarks(waiting, racing);
    rankText->Object().Parent()->SetActive(racing);
  }
};

}  // namespace LiveOps
