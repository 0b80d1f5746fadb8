/*
 * Declares the menu whose chosen speed the controller reads for each placed piece; until one is
 * chosen, it is normal.
 */
#pragma once

#include "liveops/jigsaw/JigsawMachine.h"
#include "liveops/views/ChallengeDevMenu.h"

namespace LiveOps {

class JigsawDevMenu final : public ChallengeDevMenu {
 public:
  PlacingSpeed GetValidTiming() const { return _speed; }

 protected:
  void OnInitialize() override;

 private:
  JigsawController& Jigsaw() const;
  void AddSpeeds();
  void ForcePlay();

  PlacingSpeed _speed = PlacingSpeed::Normal;
};

}  // namespace LiveOps
