#pragma once

namespace Analytics {

// The words of the challenges' events and user properties.
struct AnalyticStrings {
  using Name = const char*;

  // How a challenge ended.
  static constexpr Name EXPIRED = "expired", COMPLETED = "completed", LOST = "lost", EXIT = "exit";
  // The values of a family's state.
  static constexpr Name NOT_VISIBLE = "-2", VISIBLE_BUT_INACTIVE = "-1", ACTIVE = "0";

  // Each family's user property and its name in events.
  static constexpr Name TOURNAMENT_STATE = "tournament_state", TOURNAMENT_NAME = "Tournament";
  static constexpr Name GEM_STATE = "gem_state", GEM_NAME = "GemChallenge";
  static constexpr Name RIVER_STATE = "first_try_state", RIVER_NAME = "FirstTryChallenge";
  static constexpr Name CAR_STATE = "no_loss_race_state", CAR_NAME = "NoLossRace";
  static constexpr Name RENOVATE_STATE = "renovate_state", RENOVATE_NAME = "Renovate";
  static constexpr Name JIGSAW_STATE = "jigsaw_state", JIGSAW_NAME = "Jigsaw";
};

}  // namespace Analytics
