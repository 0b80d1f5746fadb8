/*
 * Takes the place of a real leaderboard service. Requests other than Setup call their failure
 * callback before they return, with the refusal text where the callback takes one, and their
 * success callback is never used.
 */
#pragma once

#include "services/leaderboard/ILeaderboardController.h"

namespace Quillon::Modules::Leaderboard::Implementations {

// The service of a game without a leaderboard: it refuses everything, and its set-up never answers.
class DisabledLeaderboardController final : public ILeaderboardController {
 public:
  static constexpr const char* Refusal = "Leaderboard disabled";

  // With this controller LeaderboardManager::IsInitialized therefore stays false.
  void Setup(Text, Done) override {}
  bool IsSignedIn() const override { return false; }
  void SignIn(Text onFailure, Done) override { onFailure(Refusal); }
  void SubmitScore(const std::string&, std::int64_t, Done onFailure, Done) override { onFailure(); }
  void ShowNativeLeaderboard(const std::string&, LeaderboardTimeScope, LeaderboardUserScope, Text onFailure,
                             Done) override {
    onFailure(Refusal);
  }
  void GetPlayerDisplayName(Text, Text onFailure) override { onFailure(Refusal); }
  void GetPlayerId(Text, Text onFailure) override { onFailure(Refusal); }
};

}  // namespace Quillon::Modules::Leaderboard::Implementations
