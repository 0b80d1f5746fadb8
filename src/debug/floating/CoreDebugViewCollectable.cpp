/*
 * Fills in a row for choosing an amount of one collectable. The three buttons all go through
 * Select, which keeps the number and its text in step.
 */
#include "debug/floating/CoreDebugViewCollectable.h"

namespace DebugMenu {

void CoreDebugViewCollectable::Setup(const Metagame::CollectableData& collectable) {
  _collectable = collectable;
  img->image = collectable.Icon();
  txtStartingAmount->text = std::to_string(collectable.startingAmount);
  // Shows 0 from the outset, before a button is pressed.
  Select(0);
  btnRemove->onClick.Add(this, [this] { Select(_amountSelected - 1); });
  btnAdd->onClick.Add(this, [this] { Select(_amountSelected + 1); });
  btnAll->onClick.Add(this, [this] { Select(_collectable->startingAmount); });
}

void CoreDebugViewCollectable::Select(int amount) {
  // Only the lower end is limited: Remove at 0 asks for -1 and gets 0, while Add can go past the
  // starting amount.
  _amountSelected = std::max(amount, 0);
  txtAmountSelected->text = std::to_string(_amountSelected);
}

}  // namespace DebugMenu
