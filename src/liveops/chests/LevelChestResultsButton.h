#pragma once

#include "liveops/chests/BaseChestHomeButton.h"
#include "presentation/shared/IHomeAsynchronousAnimation.h"
#include "presentation/shared/IResultsAppearAnimation.h"

namespace LiveOps {

// A chest's bar on the results screen. The star chest has one too: from there a player need never go home.
class LevelChestResultsButton final : public BaseChestHomeButton,
                                      public Presentation::IHomeAsynchronousAnimation,
                                      public Presentation::IResultsAppearAnimation {
 public:
  int appearPriority = 1, asynchronousPriority = 1;
  float appearAnimationDuration = 0.2f;
  Engine::Easing appearAnimationCurve = Engine::Ease::OutBack;
  int millisecondsDelayAfterAppear = 50;

  int AsynchronousPriority() const override { return asynchronousPriority; }
  Engine::Task<void> AnimateAsynchronous() override { return FillBarIfPending(); }

  int AppearPriority() const override { return appearPriority; }
  int MillisecondsDelayAfterAppear() const override { return millisecondsDelayAfterAppear; }
  void SetupBeforeResultsAppear() override;
  Engine::Task<void> ResultsAppearAnimation() override;

 private:
  Engine::Vector3 _initialScale;  // zero until the first results
};

}  // namespace LiveOps
