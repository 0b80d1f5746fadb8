/*
 * Spreads one count of claimed pieces over the check points, the bar and the board, and once all
 * are claimed has the bonus paid and shown.
 */
#include "liveops/puzzlesale/PuzzleSaleMachine.h"

#include "engine/motion/Views.h"
#include "liveops/puzzlesale/PuzzleSaleController.h"
#include "liveops/puzzlesale/PuzzleSaleJigsawCreator.h"

namespace LiveOps {

void PuzzleSaleMachine::SetCheckPoints(int piecesClaimed) {
  for (int index = 0; const PuzzleSaleCheckPoint& point : checkPoints)
    point.SetClaimed(index++ < piecesClaimed);
  // A fill still running would otherwise pull against the new one.
  Engine::KillTweens(sliderFill);
  Engine::Fill(*sliderFill, static_cast<float>(piecesClaimed) / PuzzleSaleController::PieceCount, 0.2f)
      .Unscaled();
  controller->jigsawCreator->PlacePieces(piecesClaimed);
  if (piecesClaimed < PuzzleSaleController::PieceCount) return;
  controller->PayBonusIfDue();
  coinsReward->ShowReward();
}

}  // namespace LiveOps
