/*
 * Switches the main view's tabs through ShowTab, which leaves at most one of them on. Without
 * online time the offline tab comes at once; otherwise the spinner stays for a fixed time before
 * the leaderboard.
 */
#include "liveops/tournament/views/TournamentInternetController.h"

#include "engine/flow/Waits.h"
#include "liveops/tournament/TournamentController.h"
#include "metagame/time/AppTime.h"

namespace LiveOps::Tournament {

void TournamentInternetController::OnCreate() {
  tryInternetAgain->onClick.Add(this, [this] { ShowCorrectScreen().Detach(); });
  Closed();
}

// With null no tab matches, so all three go off.
void TournamentInternetController::ShowTab(const Engine::SceneObject* wanted) {
  ++_changes;
  for (const auto& tab : {spinnerTab, noInternetTab, normalTab})
    tab->SetActive(tab.Get() == wanted);
}

Engine::Task<bool> TournamentInternetController::ShowCorrectScreen() {
  constexpr double FirstLoadSeconds = 2, LaterLoadSeconds = 0.5;
  if (!Metagame::AppTime::Get().OnlineTimeConnected()) {
    ShowTab(noInternetTab);
    co_return true;
  }
  ShowTab(spinnerTab);
  // If this is 4 and Closed() or a retry makes it 5 during the wait, this call leaves the tabs
  // alone and returns false.
  const int changes = _changes;
  // Reads the old flag and sets it in one step: the first load waits 2 seconds, later ones 0.5.
  const bool loadedBefore = std::exchange(tournamentController->Data().isSecondLoad, true);
  co_await Engine::RealSeconds(loadedBefore ? LaterLoadSeconds : FirstLoadSeconds, DestroyToken());
  if (changes != _changes) co_return false;
  ShowTab(normalTab);
  co_return true;
}

}  // namespace LiveOps::Tournament
