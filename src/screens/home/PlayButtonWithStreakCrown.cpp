/*
 * Decides before the button is shown whether its crown is hidden, shown at once or still has to
 * fly in, and plays that flight afterwards. SetupBeforeShow compares the streak with the one it
 * saw last, and AnimationAfterShow uses up the flag which that leaves. On the results,
 * SetupBeforeResultsAppear has to run before ResultsAppearAnimation, which grows the button from
 * nothing and swaps its text midway.
 */
#include "screens/home/PlayButtonWithStreakCrown.h"

#include <utility>

#include "engine/draw/ParticleEmitter.h"
#include "engine/motion/Moves.h"
#include "metagame/DataManager.h"
#include "metagame/streak/WinningStreakController.h"
#include "presentation/audio/LwkAudioManager.h"
#include "screens/home/CrownAnimation.h"
#include "screens/home/PlayButtonText.h"

namespace Screens {

using namespace Engine;
using Presentation::LwkAudioManager;

void PlayButtonWithStreakCrown::SetupBeforeShow() {
  APlayButton::SetupBeforeShow();
  SetupStreakCrown();
}

void PlayButtonWithStreakCrown::SetupStreakCrown() {
  const auto data = Metagame::DataManager::Get();
  const auto& streak = data->WinningStreakController();
  // With a last streak of 2 and a current one of 3, the crown stays hidden and a flight is due.
  // The next setup after that flight finds 3 and 3 and shows the crown at once.
  const int current = streak.CurrentWinningStreak();
  const bool crowned = data->IsWinningStreakActive() && current > 0;
  const bool changed = std::exchange(_previousStreak, current) != current;
  // A flight that never took place is still owed.
  _willAnimateCrown = crowned && (changed || _willAnimateCrown);
  ShowCrown(crowned && !_willAnimateCrown);
  if (!crowned) return;
  streakCrownImage->image = streak.CurrentCrownSpriteFront();
  streakCrownImageBack->image = streak.CurrentCrownSpriteBack();
}

void PlayButtonWithStreakCrown::ShowCrown(bool shown) {
  streakCrownImage->Object().SetActive(shown);
  streakCrownImageBack->Object().SetActive(shown);
}

Task<void> PlayButtonWithStreakCrown::AnimationAfterShow() {
  // The exchange stands first, so the flag is cleared even when there is nothing to animate.
  if (!std::exchange(_willAnimateCrown, false) || crownAnimators.empty()) co_return;
  const Tween flight = Sequence();
  // Both parts start at 0, so that front and back fly as one crown.
  for (const auto& part : crownAnimators)
    flight.Insert(0, part->AnimateCrownSequence());
  co_await flight.Ended();
}

void PlayButtonWithStreakCrown::SetupBeforeResultsAppear() {
  playButtonText->UpdateLocalizedTextMeshPro(resultsPlayLocalizationKey, resultsPlayFallbackValue);
  Object().SetLocalScale(0);
}

Task<void> PlayButtonWithStreakCrown::ResultsAppearAnimation() {
  LwkAudioManager::Get()->ResultsPlayButtonAppears();
  // The text changes at 0.8 s (0.3 + 0.25 + 0.25), when the button is at its largest, and the
  // whole takes 1.05 s.
  co_await Sequence()
      .Append(Scale(Object(), 1, 0.3f).Ease(Ease::OutBack))
      .AppendInterval(0.25f)
      .Append(Scale(Object(), 1.2f, 0.25f).Ease(Ease::InBack))
      .AppendCallback(this, &PlayButtonWithStreakCrown::TurnToLevelText)
      .Append(Scale(Object(), 1, 0.25f).Ease(Ease::OutBack))
      .Ended();
}

void PlayButtonWithStreakCrown::TurnToLevelText() {
  mediumParticles->Play();
  // Brings back the usual key first; UpdateText then fills in its number.
  playButtonText->SetDefaultLocalizedTextMeshPro();
  playButtonText->UpdateText();
  LwkAudioManager::Get()->ResultsPlayButtonTextChanges();
}

}  // namespace Screens
