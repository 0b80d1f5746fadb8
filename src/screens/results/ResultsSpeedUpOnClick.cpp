/*
 * Speeds up the game's time on a tap and sets it back when the component is disabled. The results
 * sequence also calls it, to slow down for popups and speed up again afterwards.
 */
#include "screens/results/ResultsSpeedUpOnClick.h"

#include "engine/base/Time.h"
#include "metagame/config/GameConfiguration.h"
#include "metagame/flow/ResultsScreenFlow.h"

namespace Screens {

void ResultsSpeedUpOnClick::OnEnable() {
  button->SetInteractable(Metagame::GameConfiguration::Get().ResultsScreenFlow().useTapToSkip);
  button->onClick.AddOnce(this, &ResultsSpeedUpOnClick::SpeedUp);
}

void ResultsSpeedUpOnClick::OnDisable() {
  if (button) button->onClick.Remove(this, &ResultsSpeedUpOnClick::SpeedUp);
  _isSpedUp = false;
  // The time scale belongs to the whole game, so it must not outlast this component.
  RevertToNormalSpeed();
}

void ResultsSpeedUpOnClick::SpeedUp() {
  button->onClick.Remove(this, &ResultsSpeedUpOnClick::SpeedUp);
  _isSpedUp = true;
  Engine::Time::SetScale(timeScaleOnTouch);
}

void ResultsSpeedUpOnClick::RevertToNormalSpeed() {
  Engine::Time::SetScale(1);
}

}  // namespace Screens
