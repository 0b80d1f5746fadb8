#pragma once

#include "engine/flow/Task.h"
#include "engine/ui/Button.h"

namespace Store {

// The store's way to the VIP offer, for those who don't subscribe yet.
class StoreVipPackage final : public Engine::Component {
 public:
  static constexpr const char* VipOrigin = "store";

  Engine::Ref<Engine::Button> viewButton;

  Engine::Task<void> Setup();

 private:
  void Hide() { Object().SetActive(false); }
};

}  // namespace Store
