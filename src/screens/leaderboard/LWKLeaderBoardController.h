#pragma once

#include <string>

#include "presentation/common/SingletonMonoBehaviourWithGet.h"
#include "services/leaderboard/ILeaderboardController.h"

namespace Screens {

// The total of the player's stars, for the platform's leaderboard, and their name, for those of events.
class LWKLeaderBoardController final
    : public Presentation::SingletonMonoBehaviourWithGet<LWKLeaderBoardController> {
 public:
  using TimeScope = Quillon::Modules::Leaderboard::LeaderboardTimeScope;
  using UserScope = Quillon::Modules::Leaderboard::LeaderboardUserScope;

  void OnCreate() override;
  void OnStart() override;

  static std::string LeaderBoardId();
  static int TrackedStars();
  void IncreaseStarsAndAddThemToLeaderBoard(int value);
  void ShowLeaderBoard(TimeScope timeScope, UserScope scope) {
    StartRoutine(SignInAndShow(timeScope, scope));
  }

  static std::string GetPlayerName();
  static std::string GetNameFromLeaderboard();
  static bool HasChosenName();  // false while it is a made-up one
  static std::string DrawPlayerId();
  static std::string GetFakePlayerId();  // made up at the first question, and kept
  static void SetPlayerName(const std::string& playerName);

 private:
  Engine::Routine SignInAndShow(TimeScope timeScope, UserScope scope);
};

}  // namespace Screens
