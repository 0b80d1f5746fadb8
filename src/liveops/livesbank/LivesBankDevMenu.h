/*
 * Declares the lives bank's developer menu, which extends the common one with a command on the
 * held lives.
 */
#pragma once

#include "liveops/livesbank/LivesBankController.h"
#include "liveops/views/ChallengeDevMenu.h"

namespace LiveOps {

class LivesBankDevMenu final : public ChallengeDevMenu {
 public:
  // Typed as the bank's own controller, to reach what the common base lacks.
  Engine::Ref<LivesBankController> controller;

 protected:
  void OnInitialize() override;

 private:
  void DeleteAllLives();
};

}  // namespace LiveOps
