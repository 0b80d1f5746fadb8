#pragma once

#include "engine/storage/Record.h"
#include "engine/ui/Label.h"

namespace Metagame {
struct Collectable;
}

namespace Screens {

// How many of one collectable a step of the streak brings; hidden when it brings none.
class ItemAmountIconStreakView final : public Engine::Component {
 public:
  int streakLevel = 0;
  Engine::Ref<Engine::Label> amountText;

  void Setup(const Engine::Record<Metagame::Collectable>& collectable);
};

}  // namespace Screens
