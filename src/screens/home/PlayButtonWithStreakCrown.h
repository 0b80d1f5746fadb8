/*
 * Declares the play button shared by the home and the results screen. The home drives it through
 * the APlayButton overrides, the results through those of IResultsAppearAnimation, and both work
 * on the same text.
 */
#pragma once

#include <string>
#include <vector>

#include "engine/ui/Picture.h"
#include "presentation/shared/IResultsAppearAnimation.h"
#include "screens/home/APlayButton.h"

namespace Engine {
class ParticleEmitter;
}

namespace Screens {

class CrownAnimation;

// The game's play button. It wears a crown while a streak runs, which flies in once after every change.
class PlayButtonWithStreakCrown final : public APlayButton, public Presentation::IResultsAppearAnimation {
 public:
  std::string resultsPlayLocalizationKey = "lwk_play_button_next_level";
  std::string resultsPlayFallbackValue = "Next Level";
  Engine::Ref<Engine::ParticleEmitter> mediumParticles;
  Engine::Ref<Engine::Picture> streakCrownImage, streakCrownImageBack;
  std::vector<Engine::Ref<CrownAnimation>> crownAnimators;

  void SetupBeforeShow() override;
  Engine::Task<void> AnimationAfterShow() override;
  // Leaves the remembered streak and a due flight as they are, so the next setup can bring the
  // crown back.
  void HideCrown() { ShowCrown(false); }

  int AppearPriority() const override { return -1; }
  int MillisecondsDelayAfterAppear() const override { return 0; }
  void SetupBeforeResultsAppear() override;
  Engine::Task<void> ResultsAppearAnimation() override;

 private:
  void SetupStreakCrown();
  void ShowCrown(bool shown);
  void TurnToLevelText();

  // Starts at 0, so a streak that already runs at the first setup counts as a change and gets its
  // flight.
  int _previousStreak = 0;
  bool _willAnimateCrown = false;
};

}  // namespace Screens
