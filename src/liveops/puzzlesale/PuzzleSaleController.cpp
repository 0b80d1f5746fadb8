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
void PuzzleSaleController::TakePiece(const Metagame::SaleItem& item) {
  ShowPurchase(item.items);
  Count(item.productId);
  PayBonusIfDue();
}

void PuzzleSaleController::PayBonusIfDue() {
  PayWhatIsOwed();
  if (Data().isCompleted) DisableButtonsOnScreen();
}

void PuzzleSaleController::PayWhatIsOwed() {
  if (Data().GetPiecesClaimed() < PieceCount || Data().isCompleted) return;
  PayBonus();
  Data().SetIsCompleted(true);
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
  const auto& items = PuzzleSaleProperties::piecesDetails().SaleItems;
  const int claimed = Data().GetPiecesClaimed();
  const bool isNext =
      claimed < std::ssize(items) && items[static_cast<std::size_t>(claimed)].productId == productId;
  if (isNext) return Data().SetPiecesClaimed(claimed + 1);
  if (PositionOf(productId) > claimed) CountWithoutWindow(productId);
}

// The last piece was sold to somebody who had all others.
void PuzzleSaleController::CountWithoutWindow(const std::string& productId) {
  if (PositionOf(productId) == PieceCount) PayBonus();
}

}  // namespace LiveOps
