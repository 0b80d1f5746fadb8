#pragma once

#include "engine/ui/Label.h"
#include "engine/ui/Picture.h"
#include "screens/streak/StreakQueries.h"

namespace Screens {

// How many more tokens of one kind a streak puts into each level; hidden when it's none, also while no
// event takes them.
class AStreakAmountView : public Engine::Component {
 public:
  Engine::Ref<Engine::Picture> iconImage;
  Engine::Ref<Engine::Label> amountText;

 protected:
  void Show(const StreakQueries::Collectable& collectable, int streak) const;
};

}  // namespace Screens
