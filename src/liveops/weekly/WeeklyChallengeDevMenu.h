/*
 * Declares the testers' menu for the weekly challenge, whose week buttons start a detached task
 * and are switched off while it runs.
 */
#pragma once

#include "engine/flow/Task.h"
#include "liveops/views/ChallengeDevMenu.h"

namespace LiveOps {

class WeeklyChallengeController;

class WeeklyChallengeDevMenu final : public ChallengeDevMenu {
 public:
  void LowerWeekIndex() { UpdateWeekIndex(-1).Detach(); }
  void HigherWeekIndex() { UpdateWeekIndex(1).Detach(); }
  // Needs both buttons, so OnInitialize must have run first.
  void EnableDisable(bool enable) { _minus->interactable = _plus->interactable = enable; }

 protected:
  void OnInitialize() override;

 private:
  WeeklyChallengeController& Weekly() const;
  Engine::Task<void> AddTokens(int amount);
  Engine::Task<void> UpdateWeekIndex(int change);  // only the theme: the ladder stays

  Engine::Ref<Engine::Button> _minus, _plus;
};

}  // namespace LiveOps
