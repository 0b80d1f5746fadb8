/*
 * Gives testers ways to shorten the streak's time and to undo its progress. Initialize hides the
 * buttons, keeps the references it gets and binds each button to the timer or the rule.
 */
#include "screens/streak/WinningStreakTierInfoDebug.h"

#include "metagame/streak/WinningStreakTierAndTimeBehaviour.h"
#include "metagame/time/BaseTimerController.h"

namespace Screens {

using Engine::TimeSpan;

void WinningStreakTierInfoDebug::Initialize(Engine::Button& closeButton,
                                            Metagame::BaseTimerController& streakTimer,
                                            Metagame::WinningStreakTierAndTimeBehaviour& streakBehaviour) {
  _closeButton = closeButton;
  _timer = streakTimer;
  _rule = streakBehaviour;
  debugViewParent->SetActive(false);

  debugSetTimerTo0->onClick.Add(this, [this] {
    // Closing first takes the info panel's handlers off the timer, so the jump to the end doesn't
    // redraw it.
    _closeButton->Click();
    EndTimer();
  });
  debugDecreaseTimerBy5Mins->onClick.Add(this,
                                         [this] { _timer->IncreaseCurrentTimer(TimeSpan::FromMinutes(-5)); });
  debugResetCurrentProgress->onClick.Add(this, [this] {
    _closeButton->Click();
    _rule->DebugResetLevelsProgress();
  });
  debugResetAll->onClick.Add(this, [this] { ResetAll(false); });
  debugResetIncludingActivationPopup->onClick.Add(this, [this] { ResetAll(true); });
}

void WinningStreakTierInfoDebug::EndTimer() const {
  // With 300 seconds left this adds -310, which aims ten seconds past the end rather than exactly
  // at it.
  _timer->IncreaseCurrentTimer(TimeSpan::FromSeconds(-10) - _timer->TimeRemaining());
}

void WinningStreakTierInfoDebug::ResetAll(bool includeActivation) const {
  _closeButton->Click();
  _rule->DebugResetCompletely(includeActivation);
  EndTimer();
}

}  // namespace Screens
