#include "liveops/puzzlesale/PuzzleSaleController.h"

#include <algorithm>

#include "liveops/puzzlesale/PuzzleSaleJigsawCreator.h"
#include "liveops/puzzlesale/PuzzleSaleMachine.h"
#include "metagame/DataManager.h"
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
  ShowPurchase(item.items);
  if (!WasOrderedInThisWindow(item.productId)) return CountAfterItsWindow(item.productId);
  Data().SetPiecesClaimed(position);
  PayBonusIfDue();
}

void PuzzleSaleController::PayBonusIfDue() {
  if (Data().GetPiecesClaimed() < PieceCount || Data().isCompleted) return;
  PayBonus();
  Data().SetIsCompleted(true);
  DisableButtonsOnScreen();
}

void PuzzleSaleController::PayBonus() {
  const Metagame::Rewards bonus{Metagame::BaseReward::Of(fakeCoins, BonusCoins)};
  Metagame::DataManager::Get()->UpdateUserInventoryFromRewards(bonus);
  ShowPurchase(bonus);
}

int PuzzleSaleController::PositionOf(const std::string& productId) {
  const auto& items = PuzzleSaleProperties::piecesDetails().SaleItems;
  const auto found = std::ranges::find(items, productId, &Metagame::SaleItem::productId);
  return found == items.end() ? 0 : static_cast<int>(found - items.begin()) + 1;
}

// After the last piece the bonus waits for the next opening of the board, or for the end of the window.
void PuzzleSaleController::CountAsTaken(const std::string& productId) {
  const int position = PositionOf(productId), next = Data().GetPiecesClaimed() + 1;
  if (position == next) Data().SetPiecesClaimed(position);
  if (position > next) CountAfterItsWindow(productId);
}

// The last piece was sold to somebody who had all others.
void PuzzleSaleController::CountAfterItsWindow(const std::string& productId) {
  if (PositionOf(productId) == PieceCount) PayBonus();
}

}  // namespace LiveOps
