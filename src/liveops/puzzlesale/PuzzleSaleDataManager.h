/*
 * Keeps the puzzle sale's progress under its own save key, adding claimed pieces and a week index
 * to the inherited fields.
 */
#pragma once

#include "liveops/ChallengeDataManager.h"

namespace LiveOps {

class PuzzleSaleDataManager final : public ChallengeDataManager {
 public:
  static constexpr const char* KEY_FOR_SAVE = "PUZZLE_SALE_SAVE_KEY";

  int GetPiecesClaimed() const { return _piecesClaimed; }
  int GetWeekIndex() const { return _weekIndex; }  // whose picture is shown; 0 until the first reset
  // Checks no range; CountAsTaken keeps the count within the list by adding one only while a next
  // item exists.
  void SetPiecesClaimed(int pieces) { Set(_piecesClaimed, pieces); }
  void SetWeekIndex(int week) { Set(_weekIndex, week); }

 protected:
  std::string SaveKey() const override { return KEY_FOR_SAVE; }
  void Describe(SavedFields& fields) override;

 private:
  int _piecesClaimed = 0, _weekIndex = 0;
};

}  // namespace LiveOps
