/*
 * Defines what the game can ask of a leaderboard: set-up, sign-in, scores, the native board and
 * the player's name and id. Outcomes arrive through callbacks; IsSignedIn alone answers directly.
 */
#pragma once

#include <cstdint>
#include <string>

#include "engine/base/Callback.h"

namespace Quillon::Modules::Leaderboard {

enum class LeaderboardTimeScope { Daily = 0, Weekly = 1, AllTime = 2 };
enum class LeaderboardUserScope { Friends = 0, Public = 1 };

// A platform's leaderboard service. Any callback may be empty.
class ILeaderboardController {
 public:
  using Done = Engine::Callback<>;
  using Text = Engine::Callback<const std::string&>;

  virtual ~ILeaderboardController() = default;
  virtual void Setup(Text onFailure, Done onSuccess) = 0;
  virtual bool IsSignedIn() const = 0;
  virtual void SignIn(Text onFailure, Done onSuccess) = 0;
  virtual void SubmitScore(const std::string& leaderboardId, std::int64_t score, Done onFailure,
                           Done onSuccess) = 0;
  virtual void ShowNativeLeaderboard(const std::string& leaderboardId, LeaderboardTimeScope timeScope,
                                     LeaderboardUserScope userScope, Text onFailure, Done onSuccess) = 0;
  // Success comes first here, while the methods above take failure first. Both callbacks have the
  // same type, so a swapped pair still compiles.
  virtual void GetPlayerDisplayName(Text onSuccess, Text onFailure) = 0;
  virtual void GetPlayerId(Text onSuccess, Text onFailure) = 0;
};

}  // namespace Quillon::Modules::Leaderboard
