#pragma once

#include "engine/ui/Label.h"
#include "liveops/views/BaseChallengeProgressNotch.h"
#include "liveops/weekly/WeeklyChallengeController.h"
#include "metagame/collectables/Collectable.h"

namespace LiveOps {

class WeeklyChallengeProgressNotch final : public BaseChallengeProgressNotch<WeeklyChallengeController> {
 public:
  Engine::Ref<Engine::Label> timeRemainingText;

  void Update() override {
    if (isVisible) timeRemainingText->text = ChallengeController->TimeRemainingString;
  }

 protected:
  bool IsChallengeActive() const override { return ChallengeController->IsActive(); }
  Engine::Image GetChallengeCollectableSprite() const override {
    return ChallengeController->GetCollectable()->Icon(0);
  }
  int CurrentValue() const override { return ChallengeController->Standing().collected; }
  int RequiredValue() const override { return ChallengeController->Standing().required; }
};

}  // namespace LiveOps
