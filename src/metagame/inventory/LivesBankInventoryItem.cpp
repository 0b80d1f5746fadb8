/*
 * Keeps the list of lives waiting in the bank and derives the item's amount from its length. A
 * change goes to giveToBank or, failing that, to the end of the list, and is then saved. The
 * amount is refreshed in Save and Load only, so edits through GetHeldLives or UpdateLivesHeld need
 * a Save after them.
 */
#include "metagame/inventory/LivesBankInventoryItem.h"

#include <algorithm>

#include "metagame/progress/SavedRecords.h"

namespace Metagame {
namespace {

constexpr int MostLivesRead =
    100;  // far above any bank's limit; a damaged record would fill the page for minutes

struct LivesBankInventorySaveData {
  LivesBankInventoryItem::Lives LivesHeld;
};
BOOST_DESCRIBE_STRUCT(LivesBankInventorySaveData, (), (LivesHeld))

LivesBankInventoryItem::Lives FreeLives(int count) {
  // A negative count gives an empty list; cast unclamped, it would become a huge size.
  return LivesBankInventoryItem::Lives(static_cast<std::size_t>(std::max(0, count)));
}

}  // namespace

void LivesBankInventoryItem::ChangeBy(int delta, bool /*notify*/) {
  const Lives lives = FreeLives(delta);
  if (giveToBank.Lives()) {
    giveToBank(lives);
  } else {
    _livesHeld.insert(_livesHeld.end(), lives.begin(), lives.end());
  }
  Save();
}

void LivesBankInventoryItem::Save() {
  SetToAmount(static_cast<int>(_livesHeld.size()));
  SavedRecords::Write(SaveKey(), LivesBankInventorySaveData{_livesHeld});
}

void LivesBankInventoryItem::Load() {
  if (auto saved = SavedRecords::Read<LivesBankInventorySaveData>(SaveKey())) {
    _livesHeld = std::move(saved->LivesHeld);
    if (std::ssize(_livesHeld) > MostLivesRead) _livesHeld.resize(MostLivesRead);
  } else {
    _livesHeld = FreeLives(StartingAmount);
    Save();
  }
  SetToAmount(static_cast<int>(_livesHeld.size()));
}

}  // namespace Metagame
