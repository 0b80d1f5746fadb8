#include "liveops/puzzlesale/PuzzleSaleController.h"

#include <algorithm>

#include "liveops/puzzlesale/PuzzleSaleJigsawCreator.h"
#include "liveops/puzzlesale/PuzzleSaleMachine.h"
#include "metagame/time/AppTime.h"

namespace LiveOps {

void PuzzleSaleController::DevelopmentReset() {
  SaleController::DevelopmentReset();
  Data().SetPiecesClaimed(0);
  Data().SetWeekIndex(GetAppTime().GetCurrentWeekIndex());
  machine->SetCheckPoints(0);
}

void PuzzleSaleController::SetView() {
  jigsawCreator->CreateNewJigsawBoard(PuzzleSaleProperties::piecesDetails().SaleItems, *this);
  machine->coinsReward->Hide();
  machine->SetCheckPoints(Data().GetPiecesClaimed());
}

// The bonus is paid with the last piece: the window may end before the player sees the board again.
void PuzzleSaleController::TakePiece(int position, const Metagame::SaleItem& item) {
  Data().SetPiecesClaimed(position);
  ShowPurchase(item.items);
  PayBonusIfDue();
}

void PuzzleSaleController::PayBonusIfDue() {
  if (Data().GetPiecesClaimed() < PieceCount || Data().isCompleted) return;
  GrantRewards({Metagame::BaseReward::Of(fakeCoins, BonusCoins)});
  Data().SetIsCompleted(true);
  DisableButtonsOnScreen();
}

int PuzzleSaleController::PositionOf(const std::string& productId) {
  const auto& items = PuzzleSaleProperties::piecesDetails().SaleItems;
  const auto found = std::ranges::find(items, productId, &Metagame::SaleItem::productId);
  return found == items.end() ? 0 : static_cast<int>(found - items.begin()) + 1;
}

// After the last piece the bonus waits for the next opening of the board.
void PuzzleSaleController::CountAsTaken(const std::string& productId) {
  const int position = PositionOf(productId);
  if (position == Data().GetPiecesClaimed() + 1) Data().SetPiecesClaimed(position);
}

}  // namespace LiveOps
