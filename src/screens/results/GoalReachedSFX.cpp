/*
 * Plays the letters' animation as a task that others can await. A flag is raised at the start and
 * lowered by the animator's end event or by OnDisable, and the task waits for it to fall.
 */
#include "screens/results/GoalReachedSFX.h"

#include "engine/flow/Waits.h"
#include "metagame/config/GameConfiguration.h"
#include "metagame/flow/GoalReachedBehaviours.h"
#include "presentation/audio/LwkAudioManager.h"

namespace Screens {

using namespace Engine;

Animator* GoalReachedSFX::LettersAnimator() const {
  return goalReachedLettersController ? goalReachedLettersController->goalReachedLettersAnimator.Get()
                                      : nullptr;
}

void GoalReachedSFX::OnCreate() {
  if (Animator* letters = LettersAnimator())
    letters->onEnd.Add(this, [this](const std::string&) { AnimationFinished(); });
}

Task<void> GoalReachedSFX::PlayAnimation() {
  // Nothing would ever report an end here, so the task finishes at once.
  if (!LettersAnimator() || LettersAnimator()->states.empty()) co_return;
  const auto& rule = Metagame::GameConfiguration::Get().AGoalReachedBehaviour;
  // Has to precede the activation, because the controller hands the value to the animator in its
  // OnEnable.
  goalReachedLettersController->SetIsFirstTry(rule && rule->ShouldShowFirstTry());
  _animationIsPlaying = true;
  Object().SetActive(true);
  co_await Until([this] { return !_animationIsPlaying; }, DestroyToken());
  Object().SetActive(false);
}

void GoalReachedSFX::PlayFirstSFX() {
  Presentation::LwkAudioManager::Get()->LevelClearFirstTrySfx1();
}

void GoalReachedSFX::PlaySecondSFX() {
  Presentation::LwkAudioManager::Get()->LevelClearFirstTrySfx2();
}

}  // namespace Screens
