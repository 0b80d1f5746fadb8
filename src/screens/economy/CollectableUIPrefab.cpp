/*
 * Puts a token's icon and amount on screen; hiding disables the picture and the label but leaves
 * the object active, so Reveal can bring both back with their contents.
 */
#include "screens/economy/CollectableUIPrefab.h"

namespace Screens {

void CollectableUIPrefab::Setup(const Engine::Image& collectableIcon, int amountCollected, bool visible,
                                bool preserveAspect) {
  SetVisible(visible);
  collectableImage->image = collectableIcon;
  collectableImage->preserveAspect = preserveAspect;
  UpdateAmount(amountCollected);
}

void CollectableUIPrefab::UpdateAmount(int amount) {
  collectableAmount->text = amount == 0 ? "" : std::to_string(amount);
}

void CollectableUIPrefab::SetVisible(bool visible) {
  collectableImage->SetEnabled(visible);
  collectableAmount->SetEnabled(visible);
}

}  // namespace Screens
