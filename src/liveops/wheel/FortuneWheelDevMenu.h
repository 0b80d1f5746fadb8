/*
 * Declares the testers' menu for spinning, speeding up and resetting the wheel.
 */
#pragma once
#include "liveops/views/ChallengeDevMenu.h"

namespace LiveOps {

class FortuneWheelDevMenu final : public ChallengeDevMenu {
 public:
  // Used both as seconds and as full turns: 0 leaves no full turn.
  static constexpr float DefaultSpeed = 6, FastSpeed = 0;

 protected:
  void OnInitialize() override;

 private:
  void ToggleFastSpin();
  void Spin(int slot);

  bool _fast = false;
};

}  // namespace LiveOps
