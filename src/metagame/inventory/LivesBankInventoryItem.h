#pragma once

#include "metagame/inventory/GameInventoryItem.h"

namespace Metagame {

struct ReceivedLife {
  std::string sender = "FREE LIVES";
  int amount = 1;
  bool operator==(const ReceivedLife&) const = default;
};
BOOST_DESCRIBE_STRUCT(ReceivedLife, (), (sender, amount))

// The lives that wait in the bank until the player takes them.
class LivesBankInventoryItem final : public GameInventoryItem {
 public:
  using Lives = std::vector<ReceivedLife>;

  // The bank's controller takes new lives while it lives; without it they go straight into the list.
  Engine::Callback<const Lives&> giveToBank;

  Lives& GetHeldLives() { return _livesHeld; }
  void UpdateLivesHeld(Lives lives) { _livesHeld = std::move(lives); }

  void ChangeBy(int delta, bool notify) override;
  void Save() override;
  void Load() override;

 private:
  Lives _livesHeld;
};
BOOST_DESCRIBE_STRUCT(LivesBankInventoryItem, (GameInventoryItem), ())

}  // namespace Metagame
