/*
 * Moves pieces from earned to placed. EarnAPiece only raises the count and may ask for the view to
 * open; PlaceAPiece starts a run that drops the available pieces one by one and stops for each
 * gift. The record changes before the board and header show it, so an interrupted run loses no
 * progress. The blocker object is both the shield over the view and the sign that a run is under
 * way.
 */
#include "liveops/jigsaw/JigsawMachine.h"

#include <algorithm>

#include "engine/base/Log.h"
#include "engine/flow/Waits.h"
#include "liveops/jigsaw/JigsawBoard.h"
#include "liveops/jigsaw/JigsawController.h"
#include "liveops/jigsaw/JigsawCut.h"
#include "liveops/jigsaw/JigsawHeader.h"

namespace LiveOps {

void JigsawMachine::Initialise() {
  placingPiecesBlocker->SetActive(false);
  board->SetVisible(false);
}

void JigsawMachine::LoadData() {
  board->Build(jigsawController->Data(), jigsawController->GetCastProperties());
  header->SetUpView(jigsawController->Data().PlacedCount());
}

void JigsawMachine::GenerateNewPieces(int size) {
  // The month is stored from 0, so March is 2. The puzzle must be in the record before LoadData
  // reads it.
  jigsawController->Data().StartPuzzle(JigsawCut::Pieces(size), JigsawController::Now().Month() - 1);
  LoadData();
}

void JigsawMachine::EarnAPiece(int amount) {
  JigsawDataManager& record = jigsawController->Data();
  const JigsawTiers tiers = jigsawController->Tiers();
  int available = record.availablePieces + amount;
  if (tiers.GetCurrentMaxDifference() < available)
    available = record.availablePieces + tiers.GetDifferenceToMax();
  // No more pieces are available than have a free place: with 5 free, at most 5.
  record.availablePieces = std::min(available, record.FreeCount());
  // The tiers are asked again, because the snapshot above was taken before the new pieces counted.
  if (jigsawController->Tiers().ShouldBreakForReward()) record.forceOpenView = true;
  record.Save();
  jigsawController->SetButtonsWaitingStart(record.WantsAttention());
}

void JigsawMachine::PlaceAPiece() {
  if (!IsPlacing()) StartRoutine(PlacingRun());
}

bool JigsawMachine::IsPlacing() const {
  return placingPiecesBlocker->ActiveSelf();
}

// Seconds for one piece to drop. At normal speed, up to ten available pieces take 0.4 each, 20
// take 0.2 and 40 take 0.1, so a long run slows down towards its end. Fewer than three take 0.4 at
// any speed.
float JigsawMachine::GetAnimSpeeds(PlacingSpeed mode, int available, int piecesInRun) {
  if (available < 3) return 0.4f;
  if (mode == PlacingSpeed::Normal) return 2 * std::min(2 / static_cast<float>(available), 0.2f);
  return mode == PlacingSpeed::TwoSeconds ? 2 / static_cast<float>(piecesInRun) : 0.1f;
}

// The record is asked anew for every piece: it may be reset while the run waits.
Engine::Routine JigsawMachine::PlacingRun() {
  const Engine::Ref<JigsawDataManager> record = jigsawController->Data();
  // Fixed at the start; pieces earned during the run wait for the next one.
  const int piecesInRun = record->availablePieces;
  placingPiecesBlocker->SetActive(true);
  try {
    co_await CheckForReward();  // what an interrupted run still owes
    for (int done = 0; done < piecesInRun && record->availablePieces > 0 && record->FreeCount() > 0; ++done) {
      const float seconds =
          GetAnimSpeeds(jigsawController->GetAnimTimingType(), record->availablePieces, piecesInRun);
      PlaceOne(seconds);
      // The next piece sets out half-way, but a chest lets this one land.
      co_await Engine::RealSeconds(jigsawController->OwedTier() ? seconds + 0.3 : seconds / 2 + 0.05);
      header->ToggleGiftButtons(record->PlacedCount());
      co_await CheckForReward();
    }
  } catch (const std::exception& error) {
    Engine::Log::Exception(error, "Jigsaw");
  }
  // Reached after an exception too; a blocker left on would keep IsPlacing true and stop later
  // runs.
  placingPiecesBlocker->SetActive(false);
}

void JigsawMachine::PlaceOne(float seconds) {
  JigsawDataManager& record = jigsawController->Data();
  // PlaceRandomPiece updates the record first, so the lines below already show the new count.
  board->AddPiece(record.PlaceRandomPiece()).Drop(seconds);
  header->ShowProgress(record.PlacedCount());
  jigsawController->Report().SetState(record.PlacedCount());
  jigsawController->SetButtonsWaitingStart(record.WantsAttention());
}

// The last gift and the completion are of one frame; only the show takes longer.
Engine::Task<void> JigsawMachine::CheckForReward() {
  // Gifts are granted and recorded before the first chest opens, so breaking off the show can't
  // lose one.
  const std::vector<int> paid = jigsawController->PayOwedTiers();
  // Kept in a variable for the celebration, which waits until the last chest has been shown.
  const bool completes = jigsawController->Data().IsWhole() && !jigsawController->Data().isCompleted;
  if (completes) jigsawController->OnComplete();
  for (const int tier : paid)
    co_await jigsawController->ShowVisualReward(tier);
  if (completes) celebration->Play();
}

}  // namespace LiveOps
