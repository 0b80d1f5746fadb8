/*
 * Drives a cycle event's button on the screen: its text is the remaining time, or the required
 * level while the event is locked, and an attention marker shows when the saved period wants it.
 */
#include "liveops/cycle/CycleShowButton.h"

#include "engine/values/Format.h"
#include "liveops/BaseChallengeProperties.h"
#include "liveops/cycle/CycleController.h"
#include "metagame/time/AppTime.h"
#include "presentation/localization/LocalizationController.h"

namespace LiveOps {

// The marker depends on the connection, so it is worked out anew on each report.
void CycleShowButton::HasInternetConnection(bool isConnected) {
  CollectingShowButton::HasInternetConnection(isConnected);
  SetWaitingStart(Controller<CycleController>().Period().WantsAttention());
}

// A locked event has no period that could have ended.
void CycleShowButton::UpdateTimeRemaining(const std::string& text) {
  if (!ChallengeController->IsLocked()) return CollectingShowButton::UpdateTimeRemaining(text);
  // With a minimum level of 20, the fallback text gives "Level 20".
  const std::string level =
      Brisoka::Localization::Core::LocalizationController::Get("lwk_renovate_locked", "Level {0}");
  CollectingShowButton::UpdateTimeRemaining(
      Engine::Text::Format(level, ChallengeController->Properties().minimumLevel));
}

void CycleShowButton::SetWaitingStart(bool show) {
  attentionIcon->SetActive(show && Metagame::AppTime::Get().OnlineTimeConnected() &&
                           !ChallengeController->IsLocked());
}

}  // namespace LiveOps
