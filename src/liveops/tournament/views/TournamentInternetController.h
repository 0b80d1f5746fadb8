#pragma once

#include "engine/flow/Task.h"
#include "engine/ui/Button.h"

namespace LiveOps::Tournament {

class TournamentController;

// Which of its three tabs the main view shows: loading, no connection, or the leaderboard.
class TournamentInternetController final : public Engine::Component {
 public:
  Engine::Ref<TournamentController> tournamentController;
  Engine::Ref<Engine::SceneObject> spinnerTab, noInternetTab, normalTab;
  Engine::Ref<Engine::Button> tryInternetAgain;

  void OnCreate() override;
  Engine::Task<bool> ShowCorrectScreen();  // false: the view was closed meanwhile
  void Closed() { ShowTab(nullptr); }

 private:
  void ShowTab(const Engine::SceneObject* wanted);

  int _changes = 0;  // of the tab, so that a wait knows when it has been overtaken
};

}  // namespace LiveOps::Tournament
