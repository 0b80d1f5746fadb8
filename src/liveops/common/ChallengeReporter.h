#pragma once

#include <string>

namespace LiveOps {

struct ChallengeOutcome {
  int state = 0;  // where the player stood
  int result = 0;
  std::string reason;
  std::string resultExtra = {};
  int attempt = 1;
  bool hidesEvent = true;  // false: the period goes on
};

// Tells analytics of an event's state, start and end, and keeps the id of the period that they belong to.
//   const ChallengeReporter report{AnalyticStrings::CAR_STATE, AnalyticStrings::CAR_NAME};
struct ChallengeReporter {
  std::string stateKey;  // the user property, and the preferences key of the period id
  std::string challengeName;
  std::string themeName = {};  // of an event that has themes: goes along with its start and its end

  void SetState(const std::string& state) const;
  void SetState(int state) const { SetState(std::to_string(state)); }
  void SetStateOfNewcomer() const;  // not visible, for a player who has never had a period

  bool HasPeriod() const;  // the key exists, even with an empty text
  std::string Period() const;
  void SetPeriod(const std::string& periodId) const;

  // Both for the stored period, to both services.
  void Start(int attempt = 1) const;
  void End(int attempt, const std::string& result, const std::string& endReason,
           const std::string& resultExtra = {}) const;
  // The last state, then the end. Nothing is told of a player who has never had a period.
  void Conclude(const ChallengeOutcome& outcome) const;
};

}  // namespace LiveOps
