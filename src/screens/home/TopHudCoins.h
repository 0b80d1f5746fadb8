#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "store/StoreOpenOrigin.h"

namespace Screens {

class CoinsTargetAnimation;

// The coin counter of the home and the results screen; it leads to the store.
class TopHudCoins final : public Engine::Component {
 public:
  Engine::Ref<Engine::Button> button;
  Engine::Ref<Engine::Label> amount;
  Engine::Ref<Screens::CoinsTargetAnimation> coinsTargetAnimation;

  Screens::CoinsTargetAnimation& CoinsTargetAnimation() const { return *coinsTargetAnimation; }
  void Initialize(Store::StoreOpenOrigin storeOpenOrigin);
  void UpdateAmount(int value) { amount->SetText(std::to_string(value)); }
  void OpenStore();

 private:
  Store::StoreOpenOrigin _storeOpenOrigin = Store::StoreOpenOrigin::Menu;
};

}  // namespace Screens
