#pragma once

#include "engine/flow/Task.h"
#include "liveops/race/RaceText.h"
#include "liveops/views/ChallengeEndedPanel.h"

namespace LiveOps {

// Settles a race that a bot has won or that the week has ended, then shows how it went.
class CarRaceViewEnded final : public ChallengeEndedPanel {
 public:
  Engine::Ref<Engine::Label> timerText;
  Engine::Ref<RaceText> bannerLevelText, description;
  Engine::Ref<Engine::SceneObject> boardParent;
  bool restart = false;  // lost while the period still runs

 protected:
  void OnBeforeShow() override;
  void OnAfterShow() override { ShowDrive().Detach(); }
  void OnBeforeClose() override { continueButton->Object().SetActive(false); }

 private:
  Engine::Task<void> ShowDrive();
};

}  // namespace LiveOps
