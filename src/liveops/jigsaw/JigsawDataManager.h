/*
 * Declares the saved record of the puzzle, which the controller, the machine and the board read.
 */
#pragma once

#include <vector>

#include "liveops/cycle/CycleDataManager.h"
#include "liveops/jigsaw/JigsawPieceData.h"

namespace LiveOps {

// Counts of placed and free pieces come from the lists, so they can't drift from them.
class JigsawDataManager final : public CycleDataManager {
 public:
  static constexpr const char* KEY_FOR_SAVE = "JIGSAW_SAVE_KEY";

  int completedRewards = 0;  // tiers that are paid
  int availablePieces = 0;   // collected, but not placed
  // The claimed and unclaimed pieces together make up allPiecesData; placing moves a piece from
  // one list to the other.
  std::vector<JigsawPieceData> allPiecesData, claimedPiecesData, unclaimedPiecesData;
  int lastEventIndex = 1;  // the month of the picture, from 0

  void Load() override;
  void SetCompletedRewards(int tiers) { Set(completedRewards, tiers); }
  void SetAmountOfAvailablePieces(int amount) { Set(availablePieces, amount); }

  int PlacedCount() const { return static_cast<int>(claimedPiecesData.size()); }
  int FreeCount() const { return static_cast<int>(unclaimedPiecesData.size()); }
  // The first test matters before a puzzle starts and after a reset, when no piece is free because
  // there are none.
  bool IsWhole() const { return PlacedCount() > 0 && FreeCount() == 0; }
  bool WantsAttention() const override { return waitingStart || availablePieces > 0; }

  void StartPuzzle(std::vector<JigsawPieceData> pieces, int month);
  JigsawPieceData PlaceRandomPiece();  // uses an available one up

 protected:
  std::string SaveKey() const override { return KEY_FOR_SAVE; }
  void Describe(SavedFields& fields) override;
  void ForgetProgress() override;
};

}  // namespace LiveOps
