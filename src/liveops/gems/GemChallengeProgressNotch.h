#pragma once

#include "engine/ui/Label.h"
#include "liveops/gems/GemChallengeController.h"
#include "liveops/views/BaseChallengeProgressNotch.h"
#include "metagame/collectables/Collectable.h"

namespace LiveOps {

class GemChallengeProgressNotch final : public BaseChallengeProgressNotch<GemChallengeController> {
 public:
  Engine::Ref<Engine::Label> timeRemainingText;

  void Initialize(GemChallengeController& controller) override {
    BaseChallengeProgressNotch::Initialize(controller);
    for (auto* event : {&controller.OnEventInitialise, &controller.OnEventReset})
      event->Add(this, [this] { ForceUpdate(); });
  }
  void Update() override {
    if (ChallengeController) timeRemainingText->text = ChallengeController->TimeRemainingString;
  }

 protected:
  bool IsChallengeActive() const override { return ChallengeController && ChallengeController->IsActive(); }
  Engine::Image GetChallengeCollectableSprite() const override {
    return ChallengeController ? ChallengeController->GetCollectable()->Icon(0) : Engine::Image();
  }
  int CurrentValue() const override {
    return ChallengeController ? static_cast<int>(ChallengeController->GetFillAmount() * 100) : 0;
  }
  int RequiredValue() const override { return 100; }
};

}  // namespace LiveOps
