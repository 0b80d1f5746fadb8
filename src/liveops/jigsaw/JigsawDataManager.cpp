/*
 * Keeps the saved state of the puzzle. StartPuzzle makes every piece unclaimed, PlaceRandomPiece
 * moves them over one at a time, and ForgetProgress empties the lists. Load repairs what was read
 * before the counts are used.
 */
#include "liveops/jigsaw/JigsawDataManager.h"

#include <algorithm>

#include "engine/base/Random.h"
#include "liveops/SavedFields.h"
#include "liveops/jigsaw/JigsawTiers.h"

namespace LiveOps {

void JigsawDataManager::Describe(SavedFields& fields) {
  DescribePeriod(fields)
      .Add("CompletedRewards", completedRewards)
      .Add("AllPiecesData", allPiecesData)
      .Add("DrawnPieces", claimedPiecesData)
      .Add("RemainingPieces", unclaimedPiecesData)
      .Add("EventActivated", eventActivated)
      .Add("ProperActivationDate", properActivationDate)
      .Add("AmountOfTimesActivated", amountOfTimesActivated)
      .Add("LastEventIndex", lastEventIndex)
      .Add("AvailablePieces", availablePieces);
}

// The counts choose tiers and pieces.
void JigsawDataManager::Load() {
  CycleDataManager::Load();
  for (auto* pieces : {&allPiecesData, &claimedPiecesData, &unclaimedPiecesData})
    KeepFirstOfEach(*pieces, [](const JigsawPieceData& piece) { return std::pair(piece.X, piece.Y); });
  completedRewards = std::clamp(completedRewards, 0, JigsawTiers::Count);
  // Must follow the removal of duplicates, which can lower FreeCount. With 12 available but 5
  // free, 5 are kept.
  availablePieces = std::clamp(availablePieces, 0, FreeCount());
}

void JigsawDataManager::StartPuzzle(std::vector<JigsawPieceData> pieces, int month) {
  allPiecesData = pieces;
  unclaimedPiecesData = std::move(pieces);
  claimedPiecesData.clear();
  availablePieces = 0;
  lastEventIndex = month;
  Save();
}

JigsawPieceData JigsawDataManager::PlaceRandomPiece() {
  const int index = Engine::Random::Range(0, FreeCount());
  // Needs a free piece: with none, at() throws before the record changes. Callers also see to it
  // that one is available.
  claimedPiecesData.push_back(unclaimedPiecesData.at(index));
  unclaimedPiecesData.erase(unclaimedPiecesData.begin() + index);
  --availablePieces;
  SetIsExpired(true);
  return claimedPiecesData.back();
}

void JigsawDataManager::ForgetProgress() {
  allPiecesData.clear();
  claimedPiecesData.clear();
  unclaimedPiecesData.clear();
  availablePieces = completedRewards = 0;
}

}  // namespace LiveOps
