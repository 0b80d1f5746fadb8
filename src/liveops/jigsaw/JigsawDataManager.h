#pragma once

#include <vector>

#include "engine/values/DateTime.h"
#include "liveops/ChallengeDataManager.h"
#include "liveops/jigsaw/JigsawPieceData.h"

namespace LiveOps {

class JigsawDataManager final : public ChallengeDataManager {
 public:
  static constexpr const char* KEY_FOR_SAVE = "JIGSAW_SAVE_KEY";

  bool isExpired = false;           // a puzzle is in progress: the period's end will have to be reported
  bool waitingStart = false;        // the puzzle has not been started
  bool firstTimeOfTheWeek = false;  // the main view has still to explain the event
  bool forceOpenView = false;       // the main view opens by itself at its next turn
  int completedRewards = 0;         // tiers that are paid
  int availablePieces = 0;          // collected, but not placed
  std::vector<JigsawPieceData> allPiecesData, claimedPiecesData, unclaimedPiecesData;
  Engine::DateTime properActivationDate;  // the cycle counts from it
  bool eventActivated = false;
  int amountOfTimesActivated = 0;
  int lastEventIndex = 1;  // the month of the picture, from 0

  void SetIsExpired(bool value) { Set(isExpired, value); }
  void SetWaitingStart(bool value) { Set(waitingStart, value); }
  void SetFirstTimeOfTheWeek(bool value) { Set(firstTimeOfTheWeek, value); }
  void SetForceOpenView(bool value) { Set(forceOpenView, value); }
  void SetCompletedRewards(int tiers) { Set(completedRewards, tiers); }
  void SetAmountOfAvailablePieces(int amount) { Set(availablePieces, amount); }
  Engine::DateTime GetProperActivationDate(Engine::DateTime now);  // the first call settles it

  int PlacedCount() const { return static_cast<int>(claimedPiecesData.size()); }
  int FreeCount() const { return static_cast<int>(unclaimedPiecesData.size()); }
  bool IsWhole() const { return PlacedCount() > 0 && FreeCount() == 0; }
  bool WantsAttention() const { return waitingStart || availablePieces > 0; }

  void StartPuzzle(std::vector<JigsawPieceData> pieces, int month);
  JigsawPieceData PlaceRandomPiece();  // uses an available one up
  void Reset();                        // the cycle and the stored end stay

 protected:
  std::string SaveKey() const override { return KEY_FOR_SAVE; }
  void Describe(SavedFields& fields) override;
};

}  // namespace LiveOps
