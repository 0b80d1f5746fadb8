/*
 * Declares the adventure's test menu; River() looks the controller up at each call instead of
 * keeping it.
 */
#pragma once

#include "liveops/views/ChallengeDevMenu.h"

namespace LiveOps {

class RiverAdventureController;

class RiverAdventureDevMenu final : public ChallengeDevMenu {
 protected:
  void OnInitialize() override;

 private:
  RiverAdventureController& River() const;
  void AddPoint();
};

}  // namespace LiveOps
