/*
 * Declares a set of test buttons that act on the objects received through Initialize, which must
 * run before a button is used.
 */
#pragma once

#include "engine/ui/Button.h"
#include "metagame/streak/WinningStreakTierAndTimeBehaviour.h"
#include "metagame/time/BaseTimerController.h"

namespace Screens {

// The testers' buttons on the streak's info panel.
class WinningStreakTierInfoDebug final : public Engine::Component {
 public:
  // Holds the buttons; inactive after Initialize until the tester opens it.
  Engine::Ref<Engine::SceneObject> debugViewParent;
  Engine::Ref<Engine::Button> debugSetTimerTo0, debugDecreaseTimerBy5Mins, debugResetCurrentProgress;
  Engine::Ref<Engine::Button> debugResetAll, debugResetIncludingActivationPopup;

  // Call it once, since each call adds the button handlers again.
  void Initialize(Engine::Button& closeButton, Metagame::BaseTimerController& streakTimer,
                  Metagame::WinningStreakTierAndTimeBehaviour& streakBehaviour);

 private:
  void EndTimer() const;
  // The flag goes on to the rule and is all that tells the two reset buttons apart.
  void ResetAll(bool includeActivation) const;

  Engine::Ref<Engine::Button> _closeButton;
  Engine::Ref<Metagame::BaseTimerController> _timer;
  Engine::Ref<Metagame::WinningStreakTierAndTimeBehaviour> _rule;
};

}  // namespace Screens
