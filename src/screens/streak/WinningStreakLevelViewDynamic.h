#pragma once

#include <vector>

#include "engine/ui/Picture.h"
#include "screens/streak/CrownGiftView.h"
#include "screens/streak/ItemAmountIconStreakViewDynamic.h"

namespace Screens {

// Any step of the streak: its crown and its gifts.
class WinningStreakLevelViewDynamic final : public Engine::Component {
 public:
  Engine::Ref<Engine::Picture> crownImage, crownFrontImage;  // a crown is drawn in two layers
  std::vector<Engine::Ref<ItemAmountIconStreakViewDynamic>> streakItems;
  Engine::Ref<CrownGiftView> gift;

  void Setup(int streakLevel, const Engine::Image& crownSprite, const Engine::Image& crownFront) {
    crownImage->image = crownSprite;
    crownFrontImage->image = crownFront;
    StreakQueries::SetupItems(streakItems, streakLevel);
    gift->Setup(streakLevel);
  }
};

}  // namespace Screens
