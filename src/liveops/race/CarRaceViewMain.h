#pragma once

#include "engine/flow/Task.h"
#include "liveops/race/RaceText.h"
#include "liveops/views/ChallengeMainPanel.h"

namespace LiveOps {

// The running race. It can be closed once the cars have come to a stand.
class CarRaceViewMain final : public ChallengeMainPanel {
 public:
  Engine::Ref<RaceText> bannerLevelText, descriptionText;
  Engine::Ref<Engine::SceneObject> boardParent;
  Engine::Ref<Engine::Button> continueButton;  // the banner's claim takes its place after a victory

 protected:
  void OnBeforeShow() override;
  void OnAfterShow() override { ShowDrive().Detach(); }
  void OnBeforeClose() override;

 private:
  Engine::Task<void> ShowDrive();
};

}  // namespace LiveOps
