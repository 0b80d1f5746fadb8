/*
 * Gives the game one shared leaderboard object that passes each request on to the controller it
 * owns. It has the controller's own interface, so callers need not know which one is behind it.
 * The one thing it adds is a note of whether set-up has succeeded.
 */
#pragma once

#include <memory>

#include "engine/base/Run.h"
#include "services/leaderboard/DisabledLeaderboardController.h"

namespace Quillon::Modules::Leaderboard {

// The game's way to the platform's leaderboard.
class LeaderboardManager final : public ILeaderboardController {
 public:
  static LeaderboardManager& Instance() {
    static Engine::RunLocal<LeaderboardManager> instance;
    return *instance;
  }

  bool IsInitialized() const { return _isInitialized; }

  void Setup(Text onFailure, Done onSuccess) override {
    // The flag is set before onSuccess runs, so code in that callback already sees IsInitialized
    // as true. A failure goes straight to the caller and leaves the flag alone.
    _controller->Setup(onFailure, [this, onSuccess] {
      _isInitialized = true;
      onSuccess();
    });
  }
  bool IsSignedIn() const override { return _controller->IsSignedIn(); }
  void SignIn(Text onFailure, Done onSuccess) override { _controller->SignIn(onFailure, onSuccess); }
  void SubmitScore(const std::string& leaderboardId, std::int64_t score, Done onFailure,
                   Done onSuccess) override {
    _controller->SubmitScore(leaderboardId, score, onFailure, onSuccess);
  }
  void ShowNativeLeaderboard(const std::string& leaderboardId, LeaderboardTimeScope timeScope,
                             LeaderboardUserScope userScope, Text onFailure, Done onSuccess) override {
    _controller->ShowNativeLeaderboard(leaderboardId, timeScope, userScope, onFailure, onSuccess);
  }
  void GetPlayerDisplayName(Text onSuccess, Text onFailure) override {
    _controller->GetPlayerDisplayName(onSuccess, onFailure);
  }
  void GetPlayerId(Text onSuccess, Text onFailure) override {
    _controller->GetPlayerId(onSuccess, onFailure);
  }

 private:
  // Filled from the start, so the methods above use it without a null test.
  std::unique_ptr<ILeaderboardController> _controller =
      std::make_unique<Implementations::DisabledLeaderboardController>();
  bool _isInitialized = false;
};

}  // namespace Quillon::Modules::Leaderboard
