#pragma once

#include <optional>

#include "framework/Module.h"

namespace Quillon {

enum class AiLogType {
  General = 0,
  BidStrategy = 1,
  BidCalculation = 2,
  AnalysisGood = 3,
  AnalysisBad = 4,
  AnalysisNeutral = 5,
  MajorStrategy = 6,
  PlayStrategy = 7,
  PlayCalculation = 8,
};

// The framework's module for games against computer players: what those thought, trick by trick, for its
// debug page. It records on test devices only; elsewhere it stays Initializing.
class AiLogger final : public Module<AiLogger> {
 public:
  static constexpr int SameSeat = -1;

  void Initialize();
  bool UseInternalStatus() const override { return true; }

  static void Log(const std::string& log, AiLogType aiLogType = AiLogType::General, int playerId = SameSeat,
                  const std::optional<std::string>& context = "");
  void UpdateLogString(const std::string& logToAdd) { _currentTrick += logToAdd; }
  void TrickHasFinished();
  void RoundHasStarted();  // an unfinished trick is dropped

  int Rounds() const { return _rounds; }
  std::string CurrentRoundLogs() const { return _currentTrick + "\n \n" + _previousTricks; }  // newest first
  const std::string& LastRoundLogs() const { return _lastRoundLogs; }

 private:
  int _lastID = 0;
  std::string _previousTricks, _currentTrick, _lastRoundLogs;
  int _rounds = 0;
};

}  // namespace Quillon
