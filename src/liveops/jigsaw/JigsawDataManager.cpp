#include "liveops/jigsaw/JigsawDataManager.h"

#include "engine/base/Random.h"
#include "liveops/SavedFields.h"

namespace LiveOps {

void JigsawDataManager::Describe(SavedFields& fields) {
  fields.AddTicks("EventEndTime", eventEndTime)
      .Add("FirstTimeShowing", firstTimeShowing)
      .Add("WaitingStart", waitingStart)
      .Add("IsCompleted", isCompleted)
      .Add("FirstTimeOfTheWeek", firstTimeOfTheWeek)
      .Add("ForceOpenView", forceOpenView)
      .Add("ShouldShowExpired", isExpired)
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

Engine::DateTime JigsawDataManager::GetProperActivationDate(Engine::DateTime now) {
  if (!eventActivated) {
    eventActivated = true;
    Set(properActivationDate, now);
  }
  return properActivationDate;
}

void JigsawDataManager::StartPuzzle(std::vector<JigsawPieceData> pieces, int month) {
  allPiecesData = pieces;
  unclaimedPiecesData = std::move(pieces);
  claimedPiecesData.clear();
  availablePieces = 0;
  lastEventIndex = month;
  firstTimeShowing = forceOpenView = waitingStart = false;
  SetIsExpired(true);
}

JigsawPieceData JigsawDataManager::PlaceRandomPiece() {
  const int index = Engine::Random::Range(0, FreeCount());
  claimedPiecesData.push_back(unclaimedPiecesData.at(index));
  unclaimedPiecesData.erase(unclaimedPiecesData.begin() + index);
  --availablePieces;
  SetIsExpired(true);
  return claimedPiecesData.back();
}

void JigsawDataManager::Reset() {
  firstTimeOfTheWeek = firstTimeShowing = waitingStart = true;
  isExpired = isCompleted = forceOpenView = false;
  allPiecesData.clear();
  claimedPiecesData.clear();
  unclaimedPiecesData.clear();
  availablePieces = completedRewards = 0;
  Save();
}

}  // namespace LiveOps
