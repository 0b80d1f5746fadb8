/*
 * Runs a circular chain of offers, of which the saved position marks the one for sale. IndexAt
 * turns that position into a valid index, and the other methods read or advance the chain through
 * it. Offers without a product id are gifts.
 */
#include "liveops/endless/EndlessSaleController.h"

#include <algorithm>

#include "engine/base/Errors.h"
#include "metagame/DataManager.h"

namespace LiveOps {

void EndlessSaleController::DevelopmentReset() {
  SaleController::DevelopmentReset();
  Data().SetPiecesClaimed(0);
}

int EndlessSaleController::IndexAt(int ahead) const {
  const int length = static_cast<int>(EndlessSaleProperties::piecesDetails().SaleItems.size());
  if (length == 0) throw Engine::InvalidOperationError("The endless sale has no offers.");
  const int position = Data().GetPiecesClaimed();
  const bool inChain = position >= 0 && position < length;  // an update may have made it shorter
  // In a chain of 5 at position 4, one ahead is (4 + 1) % 5 = 0, the start again.
  return ((inChain ? position : 0) + ahead) % length;
}

const Metagame::SaleItem& EndlessSaleController::OfferAt(int ahead) const {
  return EndlessSaleProperties::piecesDetails().SaleItems[static_cast<std::size_t>(IndexAt(ahead))];
}

void EndlessSaleController::TakeOffer(const Metagame::SaleItem& item) {
  ShowPurchase(item.items);
  Count(item.productId);
}

bool EndlessSaleController::Sells(const std::string& productId) const {
  return std::ranges::count(EndlessSaleProperties::piecesDetails().SaleItems, productId,
                            &Metagame::SaleItem::productId) > 0;
}

void EndlessSaleController::CountAsTaken(const std::string& productId) {
  // A product that is not the current offer leaves the position alone.
  if (OfferAt(0).productId == productId) Data().SetPiecesClaimed(IndexAt(1));
}

// The gifts that the last offer has unlocked.
void EndlessSaleController::PayWhatIsOwed() {
  // Stops at position 0, so a gift that opens the chain is not paid out here and a chain of gifts
  // cannot loop forever.
  while (Data().GetPiecesClaimed() > 0 && OfferAt(0).productId.empty()) {
    const Metagame::Rewards& gift = OfferAt(0).items;
    Metagame::DataManager::Get()->UpdateUserInventoryFromRewards(gift);
    ShowPurchase(gift);
    Data().SetPiecesClaimed(IndexAt(1));
  }
}

}  // namespace LiveOps
